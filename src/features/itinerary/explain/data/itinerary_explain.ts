import { family } from '../../../../utils/notifier';
import { ExplainListNotifier } from '../../../audio_player/data/explain_list';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';

/** The explanations of a trip, with the user's search in them. Kept until the app ends. */
export const itineraryExplainProvider = family(
  (tripUid: string) =>
    new ExplainListNotifier(async () => (tripUid ? itineraryApiProvider().getTripExplainList(tripUid) : { data: [] })),
);
