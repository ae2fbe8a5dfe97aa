import { listParser } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import { sendOnce } from '../../../services/send_once';
import { ItineraryItem } from './my_trip_models';

type Trip = Pick<ItineraryItem, 'tripUid' | 'dayNumber' | 'isCollaborativeTrip'>;

interface Making<A> {
  words: string;
  /** What a new trip of the user's own says, to know it by. */
  wordsOf: (trip: Trip) => string | Promise<string>;
  known?: readonly Trip[];
  send: () => Promise<A>;
}

/**
 * Makes a trip of the user's own, and only one when the answer to the first try is lost. All ways to a new trip share
 * one note, else what one of them has made would pass for the lost trip of another.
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

/** The same for a copy, of which the server may change everything but the number of days. */
export function copyTrip<A>(
  api: ApiService,
  { tripUid, dayNumber }: Pick<Trip, 'tripUid' | 'dayNumber'>,
  { known, send }: Pick<Making<A>, 'known' | 'send'>,
) {
  const wordsOf = (copy: Pick<Trip, 'dayNumber'>) => `${tripUid} ${copy.dayNumber}`;
  return makeTrip(api, { words: wordsOf({ dayNumber }), wordsOf, known, send });
}
