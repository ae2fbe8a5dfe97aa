import { pageResponse } from '../../../../network/page_response';
import { type ApiService, apiServiceProvider } from '../../../../services/api_service';
import { provider } from '../../../../utils/notifier';
import { TripFeedItem } from './trip_feed_models';

/** The calls about what travellers write to each other on a trip. */
export class TripFeedApi {
  constructor(private readonly api: ApiService) {}

  async getTripFeedScrollList(tripUid: string) {
    const answer = await this.api.get('/app/trip/getTripIndexFeedsList', { query: { tripUid } });
    return pageResponse(answer, TripFeedItem);
  }
}

export const tripFeedApiProvider = provider(() => new TripFeedApi(apiServiceProvider()));
