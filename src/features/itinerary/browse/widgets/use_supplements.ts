import { useEffect } from 'react';
import { useIsOnTop } from '../../../../navigation/page_hooks';
import { overview } from '../../../../widgets/journey_tabs';
import { itineraryFeedProvider } from '../../feed/data/itinerary_feed';
import { type ItineraryDetailState, itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { tripArticleListProvider } from '../../trip/data/trip_articles';

/** Loads what the page shows beside its trip: articles, messages, and what belongs to the places of the open day. */
export function useSupplements(askedUid: string, state: ItineraryDetailState | undefined, tab: number) {
  const tripUid = state?.tripUid ?? askedUid;
  const isFresh = state?.status === 'loaded' && !state.useOfflineCache;
  const isOnTop = useIsOnTop();
  const articles = tripArticleListProvider(tripUid);
  const messages = itineraryFeedProvider(tripUid);
  useEffect(() => {
    articles.init();
  }, [articles]);
  // What failed before is asked for again as soon as the trip comes from the server.
  useEffect(() => {
    if (isFresh && articles.state.isNetworkPoor) articles.init();
    if (isFresh && messages.state.status === 'failed') messages.refresh();
  }, [articles, messages, isFresh]);

  // Each load of the trip drops what belongs to its places, so the open day loads this again.
  useEffect(() => {
    if (isOnTop && isFresh && tab !== overview) itineraryDetailProvider().loadBindInfoForDay(tab);
  }, [isOnTop, isFresh, tab]);
}
