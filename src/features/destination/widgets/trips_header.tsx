import { ChevronDown } from 'lucide-react';
import { useValue } from '../../../utils/notifier';
import { destinationProvider } from '../data/destination_notifier';
import styles from './trips_header.module.css';

/** The heading of the trips. It stays at the top while they scroll. Each of its buttons opens all filters. */
export function TripsHeader({ isPinned }: { isPinned: boolean }) {
  const destination = destinationProvider();
  const filters = useValue(destination, state => ({
    天数: state.itineraryFilterDayNum > 0,
    区域: state.itineraryFilterArea.length > 0,
    起止: state.itineraryFilterCity.length > 0,
    玩法: state.itineraryFilterPlay.length > 0,
  }));
  return (
    <header className={`${styles.header} ${isPinned ? styles.pinned : ''}`}>
      <h2>路书</h2>
      <div className={styles.filters}>
        {Object.entries(filters).map(([label, isActive]) => (
          <button
            key={label}
            type="button"
            className={isActive ? styles.active : undefined}
            aria-pressed={isActive}
            onClick={() => destination.toggleItineraryFilter()}
          >
            {label}
            <ChevronDown size={14} strokeWidth={2.4} />
          </button>
        ))}
      </div>
    </header>
  );
}
