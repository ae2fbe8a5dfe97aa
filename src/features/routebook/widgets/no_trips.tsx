import { nav } from '../../../navigation/navigator';
import { keptOwnerKey } from '../../../services/stored_login';
import { StateView } from '../../../widgets/state_view';
import { WithLogin } from '../../auth/widgets/with_login';
import styles from './no_trips.module.css';

/** In place of a list without trips. They are not said to be none when only the login has ended. */
export const NoTrips = () => (
  <div className={styles.empty}>
    {keptOwnerKey() === undefined ? (
      <WayHome />
    ) : (
      <WithLogin>
        <WayHome />
      </WithLogin>
    )}
  </div>
);

const WayHome = () => (
  <StateView
    image="/images/no_trips.svg"
    text={
      <button type="button" className={styles.way} onClick={() => nav.go('/home')}>
        暂无路书，<em>去首页</em>看看吧~
      </button>
    }
  />
);
