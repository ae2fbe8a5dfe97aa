import { pageResponse } from '../../../../network/page_response';
import { type ApiService, apiServiceProvider } from '../../../../services/api_service';
import { isObject, JsonNumber } from '../../../../utils/json';
import { provider } from '../../../../utils/notifier';
import { TripFeedDetailItem, TripFeedItem, TripFeedReplyItem } from './trip_feed_models';

export const feedPageSize = 10;

/** The server calls for the messages on a trip. */
export class TripFeedApi {
  constructor(private readonly api: ApiService) {}

  async getTripFeedScrollList(tripUid: string) {
    const answer = await this.api.get('/app/trip/getTripIndexFeedsList', { query: { tripUid } });
    return pageResponse(answer, TripFeedItem);
  }
  async getTripFeedFullList(tripUid: string, pageNum: number) {
    const query = { tripUid, pageNum, pageSize: feedPageSize };
    return pageResponse(await this.api.get('/app/trip/getTripFeedsList', { query }), TripFeedDetailItem);
  }
  async getFeedCommentList(feedsId: string, pageNum: number, tripUid: string) {
    const query = { tripUid, feedsId, pageNum, pageSize: feedPageSize };
    return pageResponse(await this.api.get('/app/trip/getFeedsCommentList', { query }), TripFeedReplyItem);
  }

  async postTripFeed(content: string, tripUid: string) {
    await this.api.post('/app/trip/addFeeds', { data: { tripUid, content } });
  }
  /** Answers a message or a reply. Returns the new reply if the server sends it. */
  async postTripFeedDetail(content: string, feedsId: string, tripUid: string): Promise<TripFeedReplyItem | undefined> {
    const { data } = await this.api.post('/app/trip/addFeeds', { data: { tripUid, content, feedsId } });
    return isObject(data) ? TripFeedReplyItem.fromJson(data) : undefined;
  }
  async deleteTripFeed(feedsId: string) {
    await this.api.delete('/app/trip/deleteFeeds', { feedsId });
  }
  async reportTripFeed(feedsId: string, reason: string) {
    // An id has more digits than a JavaScript number can hold.
    const id = /^\d+$/.test(feedsId) ? new JsonNumber(String(BigInt(feedsId))) : feedsId;
    await this.api.post('/app/trip/reportFeeds', { data: { feedsId: id, reason, platform: 'Android' } });
  }
}

export const tripFeedApiProvider = provider(() => new TripFeedApi(apiServiceProvider()));
