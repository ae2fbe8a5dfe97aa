import { nav } from '../../../navigation/navigator';
import { keptOwnerKey } from '../../../services/stored_login';
import { StateView } from '../../../widgets/state_view';
import { WithLogin } from '../../auth/widgets/with_login';
import styles from './no_trips.module.css';

/** In place of the user's own trips. They are not said to be none when only the login has ended. */
export const NoTrips = () =>
  keptOwnerKey() === undefined ? (
    <WayHome />
  ) : (
    <div className={styles.empty}>
      <WithLogin>
        <WayHome />
      </WithLogin>
    </div>
  );

/** In place of trips that belong to nobody. */
export const WayHome = ({ missing = '暂无路书' }: { missing?: string }) => (
  <div className={styles.empty}>
    <StateView
      image="/images/no_trips.svg"
      text={
        <button type="button" className={styles.way} onClick={() => nav.go('/home')}>
          {missing}，<em>去首页</em>看看吧~
        </button>
      }
    />
  </div>
);
