import { nav } from '../../../navigation/navigator';
import { keptOwnerKey } from '../../../services/stored_login';
import { StateView } from '../../../widgets/state_view';
import { WithLogin } from '../../auth/widgets/with_login';
import styles from './no_trips.module.css';

/** Shown when the list is empty. After the login has ended, it asks for a login instead of calling the list empty. */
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

/** A hint that leads to the home page. */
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
