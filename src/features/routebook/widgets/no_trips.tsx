import { nav } from '../../../navigation/navigator';
import { StateView } from '../../../widgets/state_view';
import styles from './no_trips.module.css';

/** In place of a list without trips. */
export const NoTrips = ({ missing = '暂无路书' }: { missing?: string }) => (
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
