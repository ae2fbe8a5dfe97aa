import { isLoginRefused } from '../../../network/api_exception';
import { apiResponseFromJson, listParser } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import { cachedGet } from '../../../services/cached_request';
import { forUserOfNow } from '../../../services/same_user';
import { sendOnce } from '../../../services/send_once';
import { myTripsKey } from '../../../services/stored_login';
import { attempt, within } from '../../../utils/promises';
import { ItineraryItem } from './my_trip_models';
import { ownedCopies } from './owned_copies';

type Trip = Pick<ItineraryItem, 'tripUid' | 'dayNumber' | 'isCollaborativeTrip'>;

interface Making<A> {
  words: string;
  draftId?: string | undefined;
  /** A text that identifies a new trip by its content. */
  wordsOf: (trip: Trip) => string | Promise<string>;
  /** The trips that the page shows. */
  known?: readonly Trip[] | undefined;
  send: () => Promise<A>;
}

const parseTrips = listParser(ItineraryItem);
const path = '/app/trip/getMyTrip';

/** Asks for the user's trips and keeps the answer. */
export const loadTrips = (api: ApiService) =>
  cachedGet(api, path, { key: myTripsKey, parse: parseTrips, store: ownedCopies, isFinal: isLoginRefused });
/** The user's trips as the server listed them last. */
export const listedTrips = () => apiResponseFromJson(ownedCopies.readJson(myTripsKey), parseTrips).data;

/** Creates a trip for the user. If the first answer is lost, a second try does not create another trip. */
export async function makeTrip<A>(api: ApiService, { known, ...making }: Making<A>) {
  const asSameUser = forUserOfNow();
  // Without a list, a second try would take each trip for a possible new one, and look into it.
  if (!known && !ownedCopies.readJson(myTripsKey))
    await attempt('The trips are not known', () => within(5000, loadTrips(api)));
  asSameUser();
  return sendOnce<Trip, A>({
    place: 'trip',
    idOf: ({ tripUid = '' }) => tripUid,
    known: known ?? listedTrips(),
    seen: known ?? [], // the kept list may be newer than what the user has seen
    list: async () => {
      const { data } = await api.get(path, { parse: parseTrips });
      return data.filter(({ isCollaborativeTrip }) => !isCollaborativeTrip);
    },
    ...making,
  });
}
