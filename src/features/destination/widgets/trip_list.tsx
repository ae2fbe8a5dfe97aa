import { useValue } from '../../../utils/notifier';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { ListEnd, StateView } from '../../../widgets/state_view';
import { destinationProvider } from '../data/destination_notifier';
import { TripCards } from './trip_cards';

/** The destination's trips that fit the filter. */
export function TripList() {
  const destination = destinationProvider();
  const { trips, isLoading, isLoadingMore, hasMore, error } = useValue(destination, state => ({
    trips: state.itineraryList,
    isLoading: state.itineraryLoading || state.status === 'loading',
    isLoadingMore: state.itineraryGettingMore,
    hasMore: state.itineraryList.length < state.itineraryTotal,
    error: state.itineraryError,
  }));
  if (!trips.length && isLoading) return <CardSkeletons />;
  if (!trips.length)
    return (
      // Directly below the filter, because the place of the list is as high as the page.
      <div>
        {error ? (
          <OfflineNoCacheView
            error={error}
            text="加载路书失败"
            action="重新加载"
            onRefresh={() => destination.getItinerary()}
          />
        ) : (
          <StateView image="/images/search_empty.svg" text="暂无信息" />
        )}
      </div>
    );
  return (
    <>
      <TripCards trips={trips} />
      <ListEnd isLoading={isLoadingMore} hasMore={hasMore} />
    </>
  );
}
