import { listParser } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import { sendOnce } from '../../../services/send_once';
import { ItineraryItem } from './my_trip_models';

type Trip = Pick<ItineraryItem, 'tripUid' | 'dayNumber' | 'isCollaborativeTrip'>;

interface Making<A> {
  words: string;
  draftId?: string | undefined;
  /** A text that identifies a new trip by its content. */
  wordsOf: (trip: Trip) => string | Promise<string>;
  known?: readonly Trip[];
  send: () => Promise<A>;
}

/**
 * Creates a trip for the user. If the first answer is lost, a second try does not create another trip. All ways to
 * create a trip share this function, so that one does not mistake the trip of another for its own.
 */
export const makeTrip = <A>(api: ApiService, making: Making<A>) =>
  sendOnce<Trip, A>({
    place: 'trip',
    idOf: ({ tripUid = '' }) => tripUid,
    list: async () => {
      const { data } = await api.get('/app/trip/getMyTrip', { parse: listParser(ItineraryItem) });
      return data.filter(({ isCollaborativeTrip }) => !isCollaborativeTrip);
    },
    ...making,
  });

/** Creates a copy of a trip. The server may change everything in the copy, except the number of days. */
export function copyTrip<A>(
  api: ApiService,
  { tripUid, dayNumber }: Pick<Trip, 'tripUid' | 'dayNumber'>,
  { known, send }: Pick<Making<A>, 'known' | 'send'>,
) {
  const wordsOf = (copy: Pick<Trip, 'dayNumber'>) => `${tripUid} ${copy.dayNumber}`;
  return makeTrip(api, { words: wordsOf({ dayNumber }), wordsOf, known, send });
}
