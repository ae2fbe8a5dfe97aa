/*
 * Turns questions about destinations, cities, places, comments and chat groups into server
 * requests with their parsers, and keeps copies of some answers for when the network fails.
 * Requests made through `cachedGet` store their answer under a key and fall back to it; those sent
 * through `api` directly leave no copy here. `copies` builds the keys for these requests as well
 * as for the methods that read without a request, so both must pass the same uid to meet. Places
 * are the exception: their copies lie in the offline store, next to downloaded ones.
 */
import { apiResponseFromJson, listParser, offlineCode, recordParser } from '../../../network/api_response';
import { pageResponse } from '../../../network/page_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { cachedAnswer, cachedGet, type SlowAnswer } from '../../../services/cached_request';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { uploadForm } from '../../../services/upload_form';
import { base64Url } from '../../../utils/base64_url';
import { decimalText, integerOf, type Json, textOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import {
  DestinationPoiCommentItem,
  DestinationPoiCommentPreviewItem,
  DestinationPoiCommentReply,
  parseHasCommented,
} from '../../poi/data/comment_models';
import { DestinationPoiAroundItem, parsePathPoints } from '../../poi/data/poi_around_models';
import { DestinationPoiDetail } from '../../poi/data/poi_models';
import {
  DestinationChatMessage,
  DestinationChatRecord,
  DestinationChatStickyItem,
  DestinationGroup,
  joinableGroups,
} from './chat_group_models';
import {
  DestinationCityDetail,
  DestinationCityExplain,
  DestinationCityPoi,
  DestinationCitySearchItem,
  DestinationExplainItem,
} from './city_models';
import {
  DestinationArticle,
  DestinationDetail,
  DestinationItinerary,
  DestinationSelectItem,
  emptyDestinationDetail,
  ItineraryLabelTags,
  noLabelTags,
} from './destination_models';
import { DestinationStrategyResponse, parseStrategyPayload } from './strategy_models';

/**
 * Belongs to the key of stored trips: `loadCachedSnapshot` finds a first page only if it was asked
 * for with this size.
 */
export const itineraryPageSize = 10;

/**
 * One page of a destination's trips under a filter. The whole query makes up the key of the stored
 * copy, so the same labels in another order count as another query.
 */
export interface DestinationItineraryQuery {
  countryUid: string;
  /** From 1. */
  pageNum: number;
  pageSize: number;
  /**
   * Undefined where the range is open: a filter for long trips has `minDay` 16 and no `maxDay`.
   */
  minDay?: number;
  maxDay?: number;
  labelList: readonly string[];
}

export interface DestinationCityPoiQuery {
  cityUid: string;
  pageNum: number;
  pageSize: number;
  type?: number;
}

/** The stored data of a destination. */
export interface DestinationSnapshot {
  /**
   * The empty detail, with '' as its `countryUid`, if only articles or trips are stored.
   */
  detail: DestinationDetail;
  topArticles: readonly DestinationArticle[];
  itineraryList: readonly DestinationItinerary[];
  /**
   * Can exceed the length of `itineraryList`, which is just the first page: 25 trips in total, 10
   * in the list.
   */
  itineraryTotal: number;
  itineraryTags: ItineraryLabelTags;
}

interface CommentDraft {
  /** The stars of a comment. Replies have none. */
  rating?: number;
  imageList?: readonly string[];
  /** The id of the comment or reply that is answered. */
  replyId?: string;
}

/**
 * The two coordinates belong together: if one is missing, `getPoiAroundList` sends no second
 * point.
 */
interface LegEnd {
  tLat?: number;
  tLng?: number;
  travelMode?: string;
}

/** The keys of the stored copies. */
const copies = {
  index: (countryUid: string) => `destination_index_cache_${countryUid}`,
  // `destUid` is the same id that is called `countryUid` elsewhere: `loadCachedSnapshot` reads all
  // its copies with one uid.
  topArticles: (destUid: string) => `destination_top_articles_${destUid}`,
  tags: (countryUid: string) => `destination_itinerary_tags_${countryUid}`,
  strategy: (countryUid: string) => `destination_strategy_cache_${countryUid}`,
  // The text is encoded to bytes first because labels can be Chinese and base64 works on bytes.
  // `tripParameters` may be declared further down, as it is called only when a key is built, after
  // the module has loaded.
  trips: (query: DestinationItineraryQuery) => {
    const text = JSON.stringify(tripParameters(query));
    return `destination_itinerary_query_${base64Url(new TextEncoder().encode(text))}`;
  },
};

/**
 * Yields both the query that is sent and the text inside the key, so a copy cannot belong to
 * another filter than its key says. The order of the fields matters, since JSON follows it and a
 * new order would orphan the stored trips. Labels 南疆 and 北疆 become '南疆,北疆'. An empty list becomes
 * undefined, which JSON leaves out, as it does a missing day bound.
 */
const tripParameters = ({ countryUid, pageNum, pageSize, minDay, maxDay, labelList }: DestinationItineraryQuery) => ({
  countryUid,
  pageNum,
  pageSize,
  minDay,
  maxDay,
  labelList: labelList.length ? labelList.join(',') : undefined,
});

/**
 * The parsers up here that have a key in `copies` serve the request and the reading of its copy
 * alike, so both give the same data.
 */
const parseDetail = recordParser(DestinationDetail);
const parseArticles = listParser(DestinationArticle);
const parseTrips = listParser(DestinationItinerary);
const parseTags = recordParser(ItineraryLabelTags);
const parsePoi = recordParser(DestinationPoiDetail);
/**
 * A payload that gives no integer counts as 0, so callers need no check.
 */
const parseCount = (payload: Json | undefined) => integerOf(payload) ?? 0;
/**
 * For the strategy, which is read from the whole body afterwards and not from the payload.
 */
const unparsed = (payload: Json | undefined) => payload;

/**
 * Latitude comes first, and whole numbers keep a decimal point: 30 and 120.5 give '30.0,120.5'.
 */
const pointText = (lat: number, lng: number) => `${decimalText(lat)},${decimalText(lng)}`;

/** All server calls for destinations with their cities, places, comments, chat groups and strategies. */
export class DestinationApi {
  constructor(
    private readonly api: ApiService,
    private readonly store: RoutebookOfflineCacheStore,
  ) {}

  /**
   * The uid has to come without spaces around it: it goes into the key as it is, while
   * `cachedName` and `loadCachedSnapshot` trim theirs before they look.
   */
  getDestInfo(countryUid: string) {
    const key = copies.index(countryUid);
    return cachedGet(this.api, '/app/dest/v1/getIndex', { key, query: { countryUid }, parse: parseDetail });
  }
  getDestTopArticles(destUid: string) {
    const key = copies.topArticles(destUid);
    return cachedGet(this.api, '/app/dest/index/articles', { key, query: { destUid }, parse: parseArticles });
  }
  /**
   * Each page of each filter has its own copy. A page that was never loaded therefore fails with
   * the network's error instead of showing the trips of another.
   */
  searchItinerary(query: DestinationItineraryQuery) {
    const key = copies.trips(query);
    return cachedGet(this.api, '/app/dest/searchTripList', { key, query: tripParameters(query), parse: parseTrips });
  }
  getItineraryLabelList(countryUid: string) {
    const key = copies.tags(countryUid);
    return cachedGet(this.api, '/app/trip/v1/getTripLabelList', { key, query: { countryUid }, parse: parseTags });
  }

  /** The name of a destination, if the device knows it. */
  cachedName(countryUid: string): string {
    return cachedAnswer(copies.index(countryUid.trim()), parseDetail)?.data.cnName ?? '';
  }
  /** The stored data of a destination, to show before the server answers. `undefined` if there is none. */
  loadCachedSnapshot(countryUid: string): DestinationSnapshot | undefined {
    const uid = countryUid.trim();
    if (!uid) return undefined;
    // Looks up the first page without a filter, since that is what a destination opens with. Size
    // and empty label list must match the request, or the key differs.
    const trips = cachedAnswer(
      copies.trips({ countryUid: uid, pageNum: 1, pageSize: itineraryPageSize, labelList: [] }),
      parseTrips,
    );
    // Each part falls back by itself, so one missing copy does not hide the others. Two stored
    // trips without a total count as 2.
    const snapshot = {
      detail: cachedAnswer(copies.index(uid), parseDetail)?.data ?? emptyDestinationDetail,
      topArticles: cachedAnswer(copies.topArticles(uid), parseArticles)?.data ?? [],
      itineraryList: trips?.data ?? [],
      itineraryTotal: trips?.total ?? trips?.data.length ?? 0,
      itineraryTags: cachedAnswer(copies.tags(uid), parseTags)?.data ?? noLabelTags,
    };
    const { detail, topArticles, itineraryList } = snapshot;
    // Tags alone give nothing to look at, so they do not make a snapshot. A missing detail fails
    // the first check because the empty one has '' as its uid.
    return detail.countryUid || topArticles.length || itineraryList.length ? snapshot : undefined;
  }

  getCountryListByClass(countryClass: number) {
    const parse = listParser(DestinationSelectItem);
    return this.api.get('/app/dest/getCountryListByClass', { query: { countryClass }, parse });
  }
  getCountryExplain(countryUid: string) {
    const parse = listParser(DestinationExplainItem);
    return this.api.get('/app/dest/getCountryExplain', { query: { countryUid }, parse });
  }

  /** The strategy. Its copy is stored in a special form that `loadCachedCountryArticleList` can read. */
  async getCountryArticleList(countryUid: string) {
    // The payload is passed through unparsed because the strategy can lie in `data`, in `rows` or
    // at the top of the body, and the payload would cover just one of these.
    const answer = await cachedGet(this.api, '/app/dest/getCountryArticle', {
      key: copies.strategy(countryUid),
      query: { countryUid },
      parse: unparsed,
      // Brings the strategy into one form before it is stored, wherever it was in the body.
      // `parseStrategyPayload` must be able to read that form again.
      keep: body => DestinationStrategyResponse.toJson(parseStrategyPayload(body)),
    });
    // `raw` is the server's body or, without a network, the stored form; one parser reads both.
    // The code is kept, so a caller can still tell a copy by its -1.
    return { ...answer, data: parseStrategyPayload(answer.raw) };
  }
  loadCachedCountryArticleList(countryUid: string) {
    const kept = cachedAnswer(copies.strategy(countryUid), unparsed);
    // Without a copy, the undefined is passed on and nothing is parsed.
    return kept && { ...kept, data: parseStrategyPayload(kept.raw) };
  }

  /**
   * Asks the same path as `getDestGroupChatDetail`, but for a fixed 10 messages and read as
   * another type.
   */
  getDestGroupChatRecords(countryUid: string) {
    const parse = listParser(DestinationChatMessage);
    return this.api.get('/app/dest/getGroupChatRecords', { query: { countryUid, limit: 10 }, parse });
  }
  /** The number of people in the chat groups. */
  getDestGroupChatNumbers(countryUid: string) {
    return this.api.get('/app/dest/getChatClientNum', { query: { countryUid }, parse: parseCount });
  }
  async getDestGroupList(destUid: string) {
    const parse = listParser(DestinationGroup);
    const answer = await this.api.get('/app/dest/getDestGroupList', { query: { destUid }, parse });
    // The total is counted anew from what `joinableGroups` leaves, so that it fits the returned
    // list and not the server's.
    const data = joinableGroups(answer.data);
    return { ...answer, data, total: data.length };
  }
  /** The history of the chat, newest first: the latest messages, or those before the message `lastId`. */
  getDestGroupChatDetail(countryUid: string, limit: number, lastId?: string) {
    const parse = listParser(DestinationChatRecord);
    // An empty `lastId` means the same as none. As the newest message comes first, the id that
    // leads further back is that of the last message in the list so far.
    const query = { countryUid, limit, lastId: lastId || undefined };
    return this.api.get('/app/dest/getGroupChatRecords', { query, parse });
  }
  getDestChatGroupPinList(destUid: string) {
    const parse = listParser(DestinationChatStickyItem);
    return this.api.get('/app/dest/getChatGroupPinList', { query: { destUid }, parse });
  }

  getCityDetail(cityUid: string) {
    const parse = recordParser(DestinationCityDetail);
    return this.api.get('/app/poi/getCityDetail', { query: { cityUid }, parse });
  }
  getCityPoiInfo(query: DestinationCityPoiQuery) {
    return this.api.get('/app/poi/getCityPoiInfo', {
      query: { ...query },
      parse: listParser(DestinationCityPoi),
    });
  }
  getRecommendPoiList(query: DestinationCityPoiQuery) {
    const parse = listParser(DestinationCityPoi);
    return this.api.get('/app/dest/getTripPoiAssociationList', { query: { ...query }, parse });
  }
  getCityTripList(query: DestinationCityPoiQuery) {
    return this.api.get('/app/poi/tripList', { query: { ...query }, parse: parseTrips });
  }
  getCityExplain(cityUid: string) {
    const parse = listParser(DestinationCityExplain);
    return this.api.get('/app/dest/getCityExplain', { query: { cityUid }, parse });
  }
  searchDestCityList(countryUid: string, keyword: string, pageNum: number) {
    const parse = listParser(DestinationCitySearchItem);
    const query = { countryUid, keyword, pageNum, pageSize: 200 };
    return this.api.get('/app/dest/searchDestDestList', { query, parse });
  }

  /** Loads a place. A stored copy looks like a normal answer, so that no network hint is shown. */
  async getPoiDetail(poiUid: string, cancel?: AbortSignal, onSlow?: SlowAnswer<DestinationPoiDetail>) {
    // The store is the one where downloads lie under the same key, so a downloaded place can be
    // opened without a network.
    const answer = await cachedGet(this.api, '/app/poi/getPoiDetail', {
      key: RoutebookOfflineCacheKeys.poiDetail(poiUid),
      store: this.store,
      query: { poiUid },
      parse: parsePoi,
      cancel,
      onSlow,
      // Undefined tells `cachedGet` to store nothing, which leaves an earlier copy as it was.
      keep: async body => ((await this.isWorthKeeping(poiUid, body)) ? body : undefined),
    });
    // Parsing the stored body again restores the code it was stored with, 200 instead of
    // `offlineCode`. A cancelled request does not get this far, since it rejects above even if
    // there is a copy.
    return answer.code === offlineCode ? apiResponseFromJson(answer.raw, parsePoi) : answer;
  }
  /** A downloaded place refers to pictures on the device. Only another download may replace it. */
  private async isWorthKeeping(poiUid: string, body: Json) {
    // An answer without a place, such as `data: null`, parses to an empty `poiUid` and must not
    // overwrite a good copy.
    if (!apiResponseFromJson(body, parsePoi).data.poiUid) return false;
    const copy = textOf(await this.store.readJson(RoutebookOfflineCacheKeys.poiDetail(poiUid)));
    // Searches the whole copy as text, so a picture counts in whichever field it is. The quote
    // ties the match to the start of a value rather than to a mention within a text. Without a
    // copy there is nothing to protect, and the answer is kept.
    return !copy?.includes('"file://');
  }
  /** Facilities near a point, or along the leg from there to a second point. */
  getPoiAroundList(type: number, lat: number, lng: number, { tLat, tLng, travelMode }: LegEnd = {}) {
    // The coordinates are compared with undefined because 0 is a valid one. For `travelMode`, ''
    // means not given.
    const query = {
      s: pointText(lat, lng),
      type,
      t: tLat === undefined || tLng === undefined ? undefined : pointText(tLat, tLng),
      travelMode: travelMode || undefined,
    };
    return this.api.get('/app/poi/aroundPathPoi', { query, parse: listParser(DestinationPoiAroundItem) });
  }
  /** The line of a leg on the map. */
  getPoiAroundPath(travelMode: string | undefined, sLat: number, sLng: number, tLat: number, tLng: number) {
    const query = { s: pointText(sLat, sLng), t: pointText(tLat, tLng), travelMode: travelMode || undefined };
    return this.api.get('/app/poi/poiPath', { query, parse: parsePathPoints });
  }

  checkHavePoiCommented(poiUid: string) {
    return this.api.get('/app/poi/comment/check', { query: { poiUid }, parse: parseHasCommented });
  }
  /** The number of people who have visited the place. */
  getPoiCommentUv(poiUid: string) {
    return this.api.get('/app/poi/comment/count', { query: { poiUid }, parse: parseCount });
  }
  getPoiCommentRecent(poiUid: string) {
    const parse = listParser(DestinationPoiCommentPreviewItem);
    return this.api.get('/app/poi/comment/recent', { query: { poiUid }, parse });
  }
  async getPoiCommentList(pageNum: number, poiUid: string) {
    // No parser is passed: `pageResponse` gets the record type and does the reading.
    const answer = await this.api.get('/app/poi/comment/list', { query: { poiUid, pageNum, pageSize: 10 } });
    return pageResponse(answer, DestinationPoiCommentItem);
  }
  /** The replies below the comment `rootId`. */
  async getPoiCommentReplyList(pageNum: number, poiUid: string, rootId: string) {
    const query = { poiUid, rootId, pageNum, pageSize: 10 };
    const answer = await this.api.get('/app/poi/comment/reply/list', { query });
    return pageResponse(answer, DestinationPoiCommentReply);
  }
  /** Sends a comment, or a reply when `replyId` is given. */
  submitPoiComment(content: string, poiUid: string, { rating, imageList, replyId }: CommentDraft = {}) {
    // A rating of 0 or an empty picture list is sent as given. An empty `replyId` is dropped, so
    // that a plain comment does not claim to answer something.
    const data = { poiUid, content, rating, imageList, replyId: replyId || undefined };
    // Comment or reply, the result is read as a reply. If the server sends no data, its
    // `commentId` is ''.
    return this.api.post('/app/poi/comment/submit', { data, parse: recordParser(DestinationPoiCommentReply) });
  }
  /** Returns the address of the uploaded picture. */
  async uploadPoiCommentImage(path: string, cancel?: AbortSignal) {
    // `cancel` goes to the request, not to the building of the form before it. If the answer holds
    // no text, the address is ''.
    const data = await uploadForm('imageFile', path);
    return this.api.post('/app/poi/comment/uploadImage', { data, parse: payload => textOf(payload) ?? '', cancel });
  }
  /** Deletes a comment or a reply. */
  async deletePoiComment(commentId: string) {
    // Encoding keeps the id within one segment of the path: '1/../2?x' becomes '1%2F..%2F2%3Fx'
    // and can neither reach another path nor start a query.
    await this.api.delete(`/app/poi/comment/delete/${encodeURIComponent(commentId)}`);
  }
}

export const destinationApiProvider = provider(
  () => new DestinationApi(apiServiceProvider(), routebookOfflineCacheStoreProvider()),
);
