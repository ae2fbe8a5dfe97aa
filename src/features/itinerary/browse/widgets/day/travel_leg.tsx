import { Search } from 'lucide-react';
import { longDuration, shortDistance } from '../../../../../utils/way_texts';
import { Button } from '../../../../../widgets/button';
import type { TripPoiItem } from '../../../trip/data/trip_models';
import { TravelModeIcon } from '../../../trip/widgets/travel_mode_icon';
import { openAlongTheWay } from '../trip_links';
import { useTripPage } from '../trip_page';
import styles from './travel_leg.module.css';

/** The way from a stop to the next. */
export function TravelLeg({ stop, next }: { stop: TripPoiItem; next: TripPoiItem }) {
  const { trip } = useTripPage();
  return (
    <div className={styles.leg}>
      <TravelModeIcon mode={stop.travelMode} size={18} />
      <span className={styles.way}>
        {longDuration(stop.duration)}（{shortDistance(stop.distance)}）
      </span>
      <Button look="secondary" size="s" onClick={() => openAlongTheWay(trip, stop, next)}>
        <Search size={13} />
        沿途设施
      </Button>
    </div>
  );
}
