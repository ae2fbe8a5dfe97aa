import { family } from '../../../../utils/notifier';
import { ExplainListNotifier } from '../../../audio_player/data/explain_list';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';

/** What can be heard on a trip. It stays for the run of the app, with what was searched for. */
export const itineraryExplainProvider = family(
  (tripUid: string) =>
    new ExplainListNotifier(async () => (tripUid ? itineraryApiProvider().getTripExplainList(tripUid) : { data: [] })),
);
