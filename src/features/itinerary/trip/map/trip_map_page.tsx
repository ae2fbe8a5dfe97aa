/*
 * Holds what the user has chosen to see and shares it between the map, the buttons and the day
 * tabs. Each of these reports a partial change, which is merged into one view and handed back
 * down. The buttons and tabs get the new view at once, while the map gets a deferred copy.
 */
import { useDeferredValue, useState } from 'react';
import { MapSizeButton } from '../../../../widgets/map/map_size_button';
import { PageNav } from '../../../../widgets/page_nav';
import type { ItineraryMapData } from '../data/trip_map';
import { MapButtons, MapDaySelector, PrecisionPromptBar } from './map_controls';
import { TripMap, type TripMapView } from './trip_map';
import styles from './trip_map_page.module.css';
import type { MapLook } from './trip_markers';

interface Props {
  title: string;
  /** Missing for a roadbook. */
  tripUid?: string;
  data: ItineraryMapData;
  days: number;
  start: TripMapView;
  look: MapLook;
  className?: string;
  onClose: () => void;
}

/** A trip on a map that fills the screen. */
export function TripMapPage({ title, tripUid, data, days, start, look, className = '', onClose }: Props) {
  // `start` counts only at the first render; a later change of this prop leaves the view as it is.
  const [view, setView] = useState(start);
  // Merges into the latest view, so that changes made in quick succession don't undo each other.
  const change = (part: Partial<TripMapView>) => setView(last => ({ ...last, ...part }));
  const mapView = useDeferredValue(view); // the tapped button responds before the map
  const isTrip = tripUid !== undefined;
  // Days take the indexes from 0 to days - 1, so unplanned places sit at `days`: with 3 days, at
  // index 3.
  const hasUnplanned = Boolean(data.dayPoints[days]?.length);
  return (
    <div className={`${styles.page} ${className}`}>
      <PageNav title={title} onBack={onClose} />
      <div className={styles.body}>
        <TripMap {...{ tripUid, data, look }} view={mapView} onOpenDay={index => change({ index })} />
        <div className={styles.top}>
          <PrecisionPromptBar />
        </div>
        <MapButtons view={view} onChange={change} fitsNames={isTrip}>
          {isTrip && <MapSizeButton isExpanded onTap={onClose} />}
        </MapButtons>
        <div className={styles.bottom} data-over-map="bar">
          <MapDaySelector
            days={days}
            hasUnplanned={hasUnplanned}
            selected={view.index}
            onSelect={index => change({ index })}
          />
        </div>
      </div>
    </div>
  );
}
