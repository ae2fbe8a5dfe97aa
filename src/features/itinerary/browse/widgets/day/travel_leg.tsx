import { Bike, Bus, CableCar, Car, Footprints, type LucideIcon, Plane, Search, Ship, TrainFront } from 'lucide-react';
import { Button } from '../../../../../widgets/button';
import type { TripPoiItem } from '../../../trip/data/trip_models';
import { shortDistance } from '../../data/day_header_texts';
import { stayTime } from '../../data/timeline_texts';
import { openAlongTheWay } from '../trip_links';
import { useTripPage } from '../trip_page';
import styles from './travel_leg.module.css';

/** By the mode of travel; 1 and what is unknown is a car. */
const icons: Readonly<Record<number, LucideIcon>> = {
  2: Bus,
  3: Footprints,
  4: Bike,
  5: Plane,
  6: Ship,
  7: TrainFront,
  8: CableCar,
};

/** The way from a stop to the next. */
export function TravelLeg({ stop, next }: { stop: TripPoiItem; next: TripPoiItem }) {
  const { trip } = useTripPage();
  const Icon = icons[stop.travelMode ?? 1] ?? Car;
  return (
    <div className={styles.leg}>
      <Icon size={18} />
      <span className={styles.way}>
        {stayTime(stop.duration)}（{shortDistance(stop.distance)}）
      </span>
      <Button look="secondary" size="s" onClick={() => openAlongTheWay(trip, stop, next)}>
        <Search size={13} />
        沿途设施
      </Button>
    </div>
  );
}
