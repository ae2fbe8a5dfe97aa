import { pageResponse } from '../../../../network/page_response';
import { type ApiService, apiServiceProvider } from '../../../../services/api_service';
import { provider } from '../../../../utils/notifier';
import { tripFeedItemFromJson } from '../../feed/data/trip_feed_models';

/** The calls about trips. */
export class ItineraryApi {
  constructor(private readonly api: ApiService) {}

  async getTripFeedScrollList(tripUid: string) {
    const answer = await this.api.get('/app/trip/getTripIndexFeedsList', { query: { tripUid } });
    return pageResponse(answer, tripFeedItemFromJson);
  }
}

export const itineraryApiProvider = provider(() => new ItineraryApi(apiServiceProvider()));
