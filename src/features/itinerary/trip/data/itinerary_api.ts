import { isCancellation, isRefused } from '../../../../network/api_exception';
import {
  type ApiResponse,
  listParser,
  offlineCode,
  offlineResponse,
  type Parser,
  recordParser,
} from '../../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../../services/api_service';
import { cachedGet } from '../../../../services/cached_request';
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { withDownloadedFiles } from '../../../../services/offline_store/renewed_copy';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../../services/offline_store/routebook_offline_cache_store';
import { unlessDone } from '../../../../services/send_once';
import { uploadForm, uploadImage } from '../../../../services/upload_form';
import { decimalText, firstOf, isObject, type Json, listOf, objectOf, textOf } from '../../../../utils/json';
import { provider } from '../../../../utils/notifier';
import { makeTrip } from '../../../my_trips/data/new_trip';
import {
  ItineraryDestCity,
  ItineraryDestItem,
  ItineraryGeoResult,
  ItineraryPoiSearchItem,
  type ItineraryPoiSearchQuery,
  pageQuery,
} from './editor_lists';
import {
  cityArticleBindInfoMap,
  collectTripCityUids,
  collectTripPoiUids,
  distinctUids,
  mergeTripBasicInfo,
  mergeTripBindInfo,
  poiBindInfoMap,
  withKnown,
} from './trip_bind_info';
import { withCityGroups } from './trip_cities';
import { TripDownloadFile } from './trip_documents';
import { TripImageGallery } from './trip_gallery';
import { buildTripSavePayload, tripDetailToJson, tripFromOwnJson } from './trip_json';
import {
  type LegAnswer,
  legAnswers,
  type Position,
  pathPoints,
  routableRuns,
  withKnownTotals,
  withLegs,
} from './trip_legs';
import {
  emptyTrip,
  PoiDirectionInfo,
  TripArticleItem,
  TripBasicInfo,
  type TripDayItem,
  TripDayWeather,
  TripDetail,
  TripPoiExplain,
  type TripPoiItem,
} from './trip_models';
import { ensureTripImageList } from './trip_pictures';
import { contentWithoutAuthor, storedContent } from './trip_saving';

/** Destinations in China, or abroad. */
export type EditorRegion = 'cn' | 'overseas';

interface Options {
  cancel?: AbortSignal;
  /** If true, no stored copy takes the place of an answer that failed. */
  noCopy?: boolean;
  /** If true, a missing supplement fails the whole call. Otherwise the trip comes without it. */
  failOnSupplementError?: boolean;
}

const tripParser =
  (fromJson: typeof TripDetail.fromJson): Parser<TripDetail> =>
  payload =>
    isObject(payload) ? ensureTripImageList(withCityGroups(fromJson(payload))) : emptyTrip;

/** When each trip's copy was last written since the app started, in milliseconds. */
const copyTimes = provider(() => new Map<string, number>());

/** The server calls for trips and their content. */
export class ItineraryApi {
  constructor(
    private readonly api: ApiService,
    private readonly store: RoutebookOfflineCacheStore,
  ) {}

  /** The trip without supplements. If the server does not send it, this is the stored copy with `offlineCode`. */
  async getTripMainDetail(tripUid: string, { cancel, noCopy }: Options = {}): Promise<ApiResponse<TripDetail>> {
    try {
      const query = { uid: tripUid };
      return await this.api.get('/app/trip/v1/getTrip', { query, parse: tripParser(TripDetail.fromJson), cancel });
    } catch (error) {
      const copy = noCopy || isCancellation(error) ? undefined : await this.readCopy(tripUid);
      if (!copy) throw error;
      return copy;
    }
  }
  async readCachedTripDetail(tripUid: string): Promise<ApiResponse<TripDetail> | undefined> {
    const copy = await this.readCopy(tripUid);
    return copy?.data.tripUid ? copy : undefined;
  }
  private async readCopy(tripUid: string) {
    if (this.store.isOfOthers('itinerary', tripUid)) return undefined;
    const stored = await this.store.readJson(RoutebookOfflineCacheKeys.itineraryDetail(tripUid));
    return stored === undefined ? undefined : offlineResponse(stored, tripParser(tripFromOwnJson));
  }
  /** Writes a saved change into the trip's stored copy, if there is one. */
  async changeCopy(tripUid: string, change: (trip: TripDetail) => TripDetail | undefined) {
    const copy = await this.readCachedTripDetail(tripUid);
    const changed = copy && change(copy.data);
    if (changed) await this.storeCopy(tripUid, changed, copy.raw);
  }
  copyTime(tripUid: string) {
    return copyTimes().get(tripUid) ?? 0;
  }

  /** The trip with all its supplements. It is also stored for reading without a network. */
  async getTripDetail(tripUid: string, options: Options = {}): Promise<ApiResponse<TripDetail>> {
    const answer = await this.getTripMainDetail(tripUid, options);
    if (answer.code === offlineCode) return answer;
    const before = (await this.readCachedTripDetail(tripUid))?.data;
    // If a supplement cannot be loaded now, the copy keeps the old one.
    const data = await this.hydrateTripDetail(before ? withKnown(answer.data, before) : answer.data, options);
    if (!data.tripUid) return { ...answer, data };
    const raw = await this.storeCopy(tripUid, data, answer.raw);
    return { ...answer, data, raw };
  }
  private async storeCopy(tripUid: string, trip: TripDetail, body: Json | undefined) {
    const key = RoutebookOfflineCacheKeys.itineraryDetail(tripUid);
    const earlier = await this.store.readJson(key);
    const renewed = tripDetailToJson(trip, { offlineCacheV1: true });
    const earlierTrip = objectOf(objectOf(earlier)['data']);
    const data = {
      ...objectOf(withDownloadedFiles(renewed, earlier, `trip_material_${tripUid}`)),
      // Bills are written into the copy elsewhere.
      ...(earlierTrip['bookkeepingPreview'] && { bookkeepingPreview: earlierTrip['bookkeepingPreview'] }),
    };
    const isEnvelope = isObject(body) && (isObject(body['data']) || 'code' in body || 'msg' in body);
    const copy = isEnvelope ? { ...body, data } : { code: 200, msg: '', data };
    if (await this.store.tryWriteJson(key, copy)) copyTimes().set(tripUid, performance.now());
    return copy;
  }

  /** Loads the supplements one after the other. */
  async hydrateTripDetail(trip: TripDetail, options: Options = {}): Promise<TripDetail> {
    const { cancel } = options;
    let full = trip;
    await supplement(options, async () => {
      if (!full.tripUid.trim()) return;
      const { data } = await this.getTripBasicInfo(full.tripUid, { cancel });
      full = mergeTripBasicInfo(full, data);
    });
    await supplement(options, async () => {
      const pois = await this.getPoiBindInfoList(collectTripPoiUids(full), { cancel });
      const cities = await this.getCityArticleBindInfoList(collectTripCityUids(full), { cancel });
      full = mergeTripBindInfo(full, pois.data, cities.data);
    });
    const dayList: TripDayItem[] = [];
    for (const day of full.dayList) dayList.push(await this.hydrateTripDayRoutes(day, options));
    return ensureTripImageList({ ...full, dayList });
  }

  getTripBasicInfo(uid: string, { cancel }: Options = {}) {
    const parse = recordParser(TripBasicInfo);
    return this.api.get('/app/trip/getTripBasicInfo', { query: { uid }, parse, cancel });
  }
  getTripArticleList(tripUid: string, { cancel }: Options = {}) {
    const key = RoutebookOfflineCacheKeys.itineraryArticleList(tripUid);
    const parse = listParser(TripArticleItem);
    const path = '/app/trip/getTripArticleList';
    return cachedGet(this.api, path, { key, query: { tripUid }, parse, cancel, store: this.store });
  }
  getTripExplainList(tripUid: string) {
    return this.api.get('/app/trip/getTripExplainList', { query: { tripUid }, parse: listParser(TripPoiExplain) });
  }
  getPoiBindInfoList(poiUids: readonly string[], options: Options = {}) {
    return this.bindInfo('/app/poi/getPoiBindInfoList', poiUids, poiBindInfoMap, options);
  }
  getCityArticleBindInfoList(cityUids: readonly string[], options: Options = {}) {
    return this.bindInfo('/app/poi/getCityArticleBindInfoList', cityUids, cityArticleBindInfoMap, options);
  }
  private async bindInfo<T>(
    path: string,
    uids: readonly string[],
    read: (payload: Json | undefined, asked: readonly string[]) => ReadonlyMap<string, T>,
    { cancel }: Options,
  ): Promise<{ data: ReadonlyMap<string, T> }> {
    const asked = distinctUids(uids);
    if (!asked.length) return { data: new Map() };
    return this.api.post(path, { data: asked, parse: payload => read(payload, asked), cancel });
  }

  /** The day with its totals and with all ways that can be looked up. */
  async hydrateTripDayRoutes(day: TripDayItem, options: Options = {}): Promise<TripDayItem> {
    if (!routableRuns(day.dayPoiList).length) return day;
    return withKnownTotals(day, withLegs(day.dayPoiList, await this.getLegs(day.dayPoiList, options)));
  }
  /** Looks up the ways of a day. Each unbroken series of stops needs one request. */
  async getLegs(stops: readonly TripPoiItem[], options: Options = {}): Promise<LegAnswer[]> {
    const legs: LegAnswer[] = [];
    for (const run of routableRuns(stops))
      await supplement(options, async () => {
        const parse = (payload: Json | undefined) =>
          listOf(payload).map(leg => (isObject(leg) ? PoiDirectionInfo.fromJson(leg) : undefined));
        const request = { data: pathPoints(stops, run), parse, cancel: options.cancel };
        legs.push(...legAnswers(stops, run, (await this.api.post('/app/trip/pois/path', request)).data));
      });
    return legs;
  }

  /** The way between two places in a mode of travel. */
  getPoiDirectionInfo(travelMode: number, from: Required<Position>, to: Required<Position>) {
    const ends = { sourceLat: from.lat, sourceLng: from.lng, targetLat: to.lat, targetLng: to.lng };
    const texts = Object.fromEntries(Object.entries(ends).map(([name, value]) => [name, decimalText(value)]));
    const parse = recordParser(PoiDirectionInfo);
    return this.api.post('/app/poi/getPoiDirectionInfo', { data: { travelMode, ...texts }, parse });
  }

  /** The weather on a date. Without a date it is today's. */
  getWeather(fxDate: string | undefined, lat: number, lng: number) {
    const parse = recordParser(TripDayWeather);
    return this.api.get('/app/common/getWeather', { query: { lat, lng, fxDate: fxDate || undefined }, parse });
  }

  /**
   * Saves the whole trip. Only `saveChange` may call this. Returns the trip's uid, which is new for a new trip, or '' if
   * the server gave none. `draftId` identifies a new trip that is sent again with other content.
   */
  async saveTrip(trip: TripDetail, draftId?: string): Promise<string> {
    const send = async () => {
      const { data } = await this.api.post('/app/trip/save', { data: buildTripSavePayload(trip) });
      return (textOf(isObject(data) ? firstOf(data, 'tripUid', 'uid', 'id') : data) ?? '').trim();
    };
    if (trip.tripUid) return send().catch(error => this.savedAfterAll(trip, error));
    const wordsOf = async ({ tripUid = '' }) => contentWithoutAuthor((await this.getTripMainDetail(tripUid)).data);
    const { answer, arrived } = await makeTrip(this.api, { words: contentWithoutAuthor(trip), draftId, wordsOf, send });
    return answer ?? arrived?.tripUid ?? '';
  }
  /** After a failed save: returns the uid if the server has the trip anyway. Otherwise fails with the same error. */
  private async savedAfterAll(trip: TripDetail, error: unknown): Promise<string> {
    if (isRefused(error)) throw error;
    await unlessDone(Promise.reject(error), async () => {
      const { code, data } = await this.getTripMainDetail(trip.tripUid);
      return code !== offlineCode && storedContent(data) === storedContent(trip);
    });
    return trip.tripUid;
  }
  /** The destinations that a trip can have, with all their cities. */
  getAvailableDest() {
    return this.api.get('/app/trip/edit/getCountryList', { parse: listParser(ItineraryDestItem) });
  }
  /** The destinations in China or abroad. Some contain their cities. */
  getTripEditCountryListV1(type: EditorRegion) {
    return this.api.get('/app/trip/edit/v1/getCountryList', { query: { type }, parse: listParser(ItineraryDestItem) });
  }
  getTripEditCityList(destUid: string) {
    return this.api.get('/app/trip/edit/v1/getCityList', { query: { destUid }, parse: listParser(ItineraryDestCity) });
  }
  /** The destinations whose name, or one of whose cities, matches the keyword. */
  searchTripEditCityList(keyword: string, type: EditorRegion) {
    const query = { keyword, type };
    return this.api.get('/app/trip/edit/v1/searchCityList', { query, parse: listParser(ItineraryDestItem) });
  }
  /** What can be picked for a trip. Pages count from 1. */
  getTripPoiList(query: ItineraryPoiSearchQuery, pageNum: number) {
    return this.getPoiPage('/app/trip/v1/getTripPoiList', query, pageNum);
  }
  /** Recommended places nearby. */
  getTripPoiRecommendList(query: ItineraryPoiSearchQuery, pageNum: number) {
    return this.getPoiPage('/app/dest/getTripPoiAssociationList', query, pageNum);
  }
  private getPoiPage(path: string, query: ItineraryPoiSearchQuery, pageNum: number) {
    return this.api.get(path, { query: pageQuery(query, pageNum), parse: listParser(ItineraryPoiSearchItem) });
  }
  /** The position of an address. A city makes the search more exact. */
  searchTripGeometry(cityUid: string | undefined, keyWord: string) {
    const query = { keyWord, cityUid: cityUid || undefined };
    return this.api.get('/app/trip/searchGeometry', { query, parse: recordParser(ItineraryGeoResult) });
  }
  /** The pictures of the places on a trip. */
  getTripImage(tripUid: string) {
    return this.api.get('/app/trip/getTripImage', { query: { tripUid }, parse: recordParser(TripImageGallery) });
  }
  /** The picture of the code that opens the trip in the mini program: base64, maybe as a data URL; '' when there is none. */
  async getTripQrcode(tripUid: string): Promise<string> {
    return textOf((await this.api.get('/app/trip/getTripQrcode', { query: { tripUid } })).data) ?? '';
  }
  /** Returns the address of a picture for a trip's cover. */
  uploadTripImage(path: string) {
    return uploadImage(this.api, path, '/zdv/trip/user/');
  }
  /** Returns the address of a picture for a place that the user enters. */
  uploadCustomizedPoiCover(path: string) {
    return uploadImage(this.api, path, '/zdv/trip/customizedPoi/');
  }
  /** Returns the photo's address. */
  async uploadTripRemarkImage(path: string, cancel?: AbortSignal): Promise<string> {
    const form = await uploadForm('file', path);
    const { data } = await this.api.post('/app/common/uploadTripRemarkImg', { data: form, cancel });
    return textOf(data) ?? '';
  }

  /** The trip as a document, in one language or in both. */
  async downloadTripPdf(tripUid: string, { isChinese, isEnglish }: { isChinese: boolean; isEnglish: boolean }) {
    const query = { tripUid, isChinese, isEnglish };
    return (await this.api.get('/app/trip/downloadPdfTrip', { query, parse: recordParser(TripDownloadFile) })).data;
  }
  async downloadTripExcel(tripUid: string) {
    const parse = recordParser(TripDownloadFile);
    return (await this.api.get('/app/trip/downloadExcel', { query: { tripUid }, parse })).data;
  }

  async likeTrip(tripUid: string) {
    await this.api.post('/app/trip/like', { data: { tripUid } });
  }
  async unlikeTrip(tripUid: string) {
    await this.api.post('/app/trip/unlike', { data: { tripUid } });
  }
  /** Copies a trip. Returns the uid of the copy, or '' if the server gave none. */
  async copyToMyTrip(tripUid: string): Promise<string> {
    const words = `copy ${tripUid}`; // as the draft's id, too: a copy that the user has seen in the list will do
    const stopsOf = async (uid = '') =>
      JSON.stringify(
        (await this.getTripMainDetail(uid)).data.dayList.map(day => day.dayPoiList.map(stop => stop.cnName)),
      );
    let copied: Promise<string> | undefined;
    const wordsOf = async (copy: { tripUid?: string }) => {
      copied ??= stopsOf(tripUid);
      return (await stopsOf(copy.tripUid)) === (await copied) ? words : '';
    };
    const send = async () => textOf((await this.api.post('/app/trip/copyToMyTrip', { query: { tripUid } })).data);
    const { answer, arrived } = await makeTrip(this.api, { words, draftId: words, wordsOf, send });
    return answer ?? arrived?.tripUid ?? '';
  }
}

async function supplement({ failOnSupplementError }: Options, load: () => Promise<void>) {
  try {
    await load();
  } catch (error) {
    if (failOnSupplementError || isCancellation(error)) throw error;
    console.debug(`A trip goes without a supplement: ${error}`);
  }
}

export const itineraryApiProvider = provider(
  () => new ItineraryApi(apiServiceProvider(), routebookOfflineCacheStoreProvider()),
);
