import { useEffect, useState } from 'react';
import { useOwnState } from '../../../../navigation/own_state';
import { useIsOnTop } from '../../../../navigation/page_hooks';
import { hasLogin } from '../../../../services/stored_login';
import { useValue } from '../../../../utils/notifier';
import { loginOwner } from '../../../auth/data/user_session';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';

/** The trip of the calling page. */
export function useOwnTrip(tripUid: string) {
  const notifier = itineraryDetailProvider();
  const isOnTop = useIsOnTop();
  const [own] = useState(() => ({ tripUid }));
  const state = useOwnState(notifier, {
    isOwn: state => state.tripUid === own.tripUid,
    isForgotten: state => !state.tripUid,
    load: () => notifier.init(own.tripUid),
    // A note that was saved may have made it another trip; one that is loading belongs to another page.
    onChange: ({ loading, detail, tripUid }) => {
      if (isOnTop && !loading && detail.tripUid === tripUid) own.tripUid = tripUid;
    },
  });
  // Who logs in meanwhile may do more with it.
  const owner = useValue(loginOwner);
  const isOfAnother = state !== undefined && !state.loading && state.owner !== owner;
  useEffect(() => {
    if (isOnTop && isOfAnother && hasLogin()) notifier.init(own.tripUid);
  }, [notifier, own, isOnTop, isOfAnother]);
  return state;
}
