import { useEffect, useState } from 'react';
import { useOwnState } from '../../../../navigation/own_state';
import { useIsOnTop } from '../../../../navigation/page_hooks';
import { hasLogin } from '../../../../services/stored_login';
import { useValue } from '../../../../utils/notifier';
import { useNewDay } from '../../../../widgets/use_today';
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
    // Saving a note may give the trip a new uid. While a trip loads, it may be the trip of another page.
    onChange: ({ status, detail, tripUid }) => {
      if (isOnTop && status !== 'loading' && detail.tripUid === tripUid) own.tripUid = tripUid;
    },
  });
  useNewDay(() => notifier.init(own.tripUid));
  // After a login the user may have more rights, so the trip is loaded again.
  const owner = useValue(loginOwner);
  const isOfAnother = state !== undefined && state.status !== 'loading' && state.owner !== owner;
  useEffect(() => {
    if (isOnTop && isOfAnother && hasLogin()) notifier.init(own.tripUid);
  }, [notifier, own, isOnTop, isOfAnother]);
  return state;
}
