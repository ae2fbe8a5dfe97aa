import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { ListEnd, StateView } from '../../../widgets/state_view';
import { TripCard } from '../../../widgets/trip_card';
import type { DestinationItinerary } from '../data/destination_models';
import { destinationProvider } from '../data/destination_notifier';
import styles from './trip_list.module.css';

/** The destination's trips that fit the filter. */
export function TripList() {
  const { trips, isLoading, isLoadingMore, hasMore } = useValue(destinationProvider(), state => ({
    trips: state.itineraryList,
    isLoading: state.itineraryLoading || state.loading,
    isLoadingMore: state.itineraryGettingMore,
    hasMore: state.itineraryList.length < state.itineraryTotal,
  }));
  if (!trips.length && isLoading) return <CardSkeletons />;
  if (!trips.length) return <StateView image="/images/search_empty.svg" text="暂无信息" />;
  return (
    <div className={styles.trips}>
      {trips.map((trip, i) => (
        <TripCard key={trip.tripUid || i} trip={cardOf(trip)} onTap={() => openTrip(trip)} />
      ))}
      <ListEnd isLoading={isLoadingMore} hasMore={hasMore} />
    </div>
  );
}

const cardOf = ({ thumbnailUrl, labelText, ...trip }: DestinationItinerary) => ({
  ...trip,
  coverImage: thumbnailUrl,
  label: labelText,
});

function openTrip({ tripUid }: DestinationItinerary) {
  if (tripUid) nav.push('/trip/detail/browse', { tripUid, isCollaborativeTrip: false });
  else toast.text('路书信息缺失');
}
