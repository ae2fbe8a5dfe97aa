import { stopsOf } from '../data/stop_changes';
import styles from './day_content.module.css';
import { useTripEditor } from './trip_editor';

/** What the sheet shows below the tabs. `openDay` finds a stop by its `data-stop`, which is its `editId`. */
export function DayContent() {
  const { trip, day } = useTripEditor();
  return (
    <ol className={styles.list}>
      {stopsOf(trip, day)?.map(stop => (
        <li key={stop.editId} data-stop={stop.editId} className={styles.stop}>
          {stop.cnName}
        </li>
      ))}
    </ol>
  );
}
