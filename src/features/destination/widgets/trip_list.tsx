import { useValue } from '../../../utils/notifier';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { ListEnd, StateView } from '../../../widgets/state_view';
import { destinationProvider } from '../data/destination_notifier';
import { TripCards } from './trip_cards';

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
    <>
      <TripCards trips={trips} />
      <ListEnd isLoading={isLoadingMore} hasMore={hasMore} />
    </>
  );
}
