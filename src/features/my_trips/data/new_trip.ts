import { apiResponseFromJson, listParser } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import { sendOnce } from '../../../services/send_once';
import { myTripsKey } from '../../../services/stored_login';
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

export const parseTrips = listParser(ItineraryItem);
/** The user's trips as the server listed them last. */
export const listedTrips = () => apiResponseFromJson(ownedCopies.readJson(myTripsKey), parseTrips).data;

/** Creates a trip for the user. If the first answer is lost, a second try does not create another trip. */
export const makeTrip = <A>(api: ApiService, { known = listedTrips(), ...making }: Making<A>) =>
  sendOnce<Trip, A>({
    place: 'trip',
    idOf: ({ tripUid = '' }) => tripUid,
    known,
    list: async () => {
      const { data } = await api.get('/app/trip/getMyTrip', { parse: parseTrips });
      return data.filter(({ isCollaborativeTrip }) => !isCollaborativeTrip);
    },
    ...making,
  });
