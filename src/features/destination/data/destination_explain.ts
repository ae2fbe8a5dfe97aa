import { family } from '../../../utils/notifier';
import { ExplainListNotifier } from '../../audio_player/data/explain_list';
import { destinationApiProvider } from './destination_api';

/** The explanations of a destination, with the user's search in them. Kept until the app ends. */
export const destinationExplainProvider = family(
  (countryUid: string) =>
    new ExplainListNotifier(async () =>
      countryUid ? destinationApiProvider().getCountryExplain(countryUid) : { data: [] },
    ),
);
