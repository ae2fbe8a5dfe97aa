import { useEffect, useRef } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useValue } from '../../../utils/notifier';
import { rpx } from '../../../utils/rpx';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { ScrollArea } from '../../../widgets/scroll_area';
import { ListEnd } from '../../../widgets/state_view';
import { TripCard } from '../../../widgets/trip_card';
import { likedTripPagedListProvider } from '../data/liked_trip_list';
import styles from './liked_trips.module.css';
import { LikedTripsSkeleton } from './list_skeletons';
import { openLikedTrip } from './my_trip_actions';
import { NoTrips } from './no_trips';

/** The trips that the user likes, page by page. */
export function LikedTrips() {
  const list = likedTripPagedListProvider();
  const { status, value, isNetworkPoor, error } = useValue(list);
  const { items = [], total = 0, hasMore = true, loadingMore = false, resetScrollToken = 0 } = value ?? {};
  const area = useRef<HTMLDivElement>(null);
  useErrorToasts(list, state => state.value?.errorMessage);
  useEffect(() => {
    area.current?.scrollTo({ top: 0 });
  }, [resetScrollToken]);

  if (!items.length && status === 'loading') return <LikedTripsSkeleton />;
  if (!items.length)
    return isNetworkPoor ? <OfflineNoCacheView error={error} onRefresh={() => list.refresh()} /> : <NoTrips />;
  return (
    <ScrollArea ref={area} className={styles.list} nearEnd={rpx(480)} onNearEnd={() => list.loadMore()}>
      {items.map((trip, i) => (
        <TripCard
          key={trip.tripUid ?? i}
          trip={{ ...trip, coverImage: thumbnailUrl(trip.coverImage) }}
          onTap={() => openLikedTrip(trip)}
        />
      ))}
      <ListEnd isLoading={loadingMore} hasMore={hasMore || items.length < total} text="到底啦！没有更多了！" />
    </ScrollArea>
  );
}
