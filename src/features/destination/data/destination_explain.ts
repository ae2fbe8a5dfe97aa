import { family } from '../../../utils/notifier';
import { ExplainListNotifier } from '../../audio_player/data/explain_list';
import { destinationApiProvider } from './destination_api';

/** What can be heard about a destination. It stays for the run of the app, with what was searched for. */
export const destinationExplainProvider = family(
  (countryUid: string) =>
    new ExplainListNotifier(async () =>
      countryUid ? destinationApiProvider().getCountryExplain(countryUid) : { data: [] },
    ),
);
