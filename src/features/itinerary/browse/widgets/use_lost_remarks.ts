import { useEffect, useRef } from 'react';
import { useIsOnTop } from '../../../../navigation/page_hooks';
import { hasLogin } from '../../../../services/stored_login';
import type { ItineraryDetailState } from '../../trip/data/itinerary_detail_notifier';
import { offerLostRemarks } from './remark_editing';

/** Once the server's trip shows, offers the unsaved notes that have no place in it. Asks only once for each page. */
export function useLostRemarks(state: ItineraryDetailState | undefined) {
  const trip = state?.status === 'loaded' && !state.useOfflineCache ? state.detail : undefined;
  const isOnTop = useIsOnTop();
  const hasOffered = useRef(false);
  useEffect(() => {
    if (!trip || !isOnTop || hasOffered.current || !hasLogin()) return;
    hasOffered.current = true;
    offerLostRemarks(trip);
  }, [trip, isOnTop]);
}
