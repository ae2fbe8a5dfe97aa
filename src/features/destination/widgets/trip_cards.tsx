import { TripCard } from '../../../widgets/trip_card';
import type { DestinationItinerary } from '../data/destination_models';
import { openTrip } from './destination_links';
import styles from './trip_cards.module.css';

interface Props {
  trips: readonly DestinationItinerary[];
  /** The message for a trip that cannot be opened. */
  missing?: string;
  /** Stands before what others say about a trip. Two lines show then, else all. */
  adviceTitle?: string;
}

export const TripCards = ({ trips, missing, adviceTitle }: Props) => (
  <div className={styles.trips}>
    {trips.map((trip, i) => (
      <TripCard
        key={trip.tripUid || i}
        trip={cardOf(trip)}
        adviceTitle={adviceTitle}
        onTap={() => openTrip(trip.tripUid, missing)}
      />
    ))}
  </div>
);

const cardOf = ({ thumbnailUrl, labelText, ...trip }: DestinationItinerary) => ({
  ...trip,
  coverImage: thumbnailUrl,
  label: labelText,
});
