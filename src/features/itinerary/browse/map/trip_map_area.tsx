import { overview, useTripPage } from '../widgets/trip_page';
import styles from './trip_map_area.module.css';

/** The map above the content of each tab. It stays while the tabs change. */
export function TripMapArea() {
  const { tab } = useTripPage();
  return <div className={styles.area} data-day={tab === overview ? undefined : tab} />;
}
