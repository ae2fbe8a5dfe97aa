import { useState } from 'react';
import { useOwnState } from '../../../../navigation/own_state';
import { useIsOnTop } from '../../../../navigation/page_hooks';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';

/** The trip of the calling page. */
export function useOwnTrip(tripUid: string) {
  const notifier = itineraryDetailProvider();
  const isOnTop = useIsOnTop();
  const [own] = useState(() => ({ tripUid }));
  return useOwnState(notifier, {
    isOwn: state => state.tripUid === own.tripUid,
    isForgotten: state => !state.tripUid,
    load: () => notifier.init(own.tripUid),
    // A note that was saved may have made it another trip; one that is loading belongs to another page.
    onChange: ({ loading, detail, tripUid }) => {
      if (isOnTop && !loading && detail.tripUid === tripUid) own.tripUid = tripUid;
    },
  });
}
