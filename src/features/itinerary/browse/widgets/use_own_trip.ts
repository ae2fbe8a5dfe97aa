import { useEffectEvent, useState, useSyncExternalStore } from 'react';
import { useIsOnTop, useWhenOnTop } from '../../../../navigation/page_hooks';
import { type ItineraryDetailState, itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';

/**
 * The trip of the calling page. All trip pages share one state, so each keeps what it last showed while others cover it,
 * and takes the state back when it shows again.
 */
export function useOwnTrip(tripUid: string): ItineraryDetailState | undefined {
  const notifier = itineraryDetailProvider();
  const isOnTop = useIsOnTop();
  const [own] = useState(() => ({ uid: tripUid, state: undefined as ItineraryDetailState | undefined }));

  const follow = useEffectEvent(() => {
    const { state } = notifier;
    // A note that was saved may have made it another trip; one that is loading belongs to another page.
    if (isOnTop && own.state && !state.loading && state.detail.tripUid === state.tripUid) own.uid = state.tripUid;
    if (state.tripUid === own.uid) own.state = state;
  });
  const [subscribe] = useState(
    () => (listener: () => void) =>
      notifier.subscribe(() => {
        follow();
        listener();
      }),
  );
  useWhenOnTop(() => {
    if (notifier.state.tripUid === own.uid && own.state) return;
    if (own.state) notifier.resume(own.state);
    notifier.init(own.uid);
  });
  return useSyncExternalStore(subscribe, () => own.state);
}
