/*
 * Fetches roadbook data from the server and keeps the detail and the map overview in the offline
 * store for use without a network. Both go through cachedGet, whose keep function decides what is
 * stored from an answer: a rewritten copy, the body as it is, or nothing. Detail copies also carry
 * an owner, which is written on every renewal and checked on every read for display. Weather,
 * pictures and the PDF are plain requests without a stored copy.
 */
import { isLoginRefused } from '../../../network/api_exception';
import { recordParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { cachedGet, type SlowAnswer } from '../../../services/cached_request';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import { payloadOf, withPayload } from '../../../services/offline_store/payloads';
import { withDownloadedFiles } from '../../../services/offline_store/renewed_copy';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { isOfAnotherUser, loginOwnerKey, storedUser } from '../../../services/stored_login';
import { type Json, objectOf, textOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { TripDownloadFile } from '../../itinerary/trip/data/trip_documents';
import { RoadbookDetail, RoadbookImageGallery, RoadbookMapOverview, RoadbookWeatherResponse } from './roadbook_models';

interface Options<T> {
  cancel?: AbortSignal;
  onSlow?: SlowAnswer<T>;
}

/** The server calls for roadbooks. */
export class RoadbookDetailApi {
  constructor(
    private readonly api: ApiService,
    private readonly store: RoutebookOfflineCacheStore,
  ) {}

  /** Without an answer this is the stored copy, with `offlineCode`. If the server asks for a login, it fails. */
  getBookDetail(bookUid: string, { cancel, onSlow }: Options<RoadbookDetail> = {}) {
    return cachedGet(this.api, '/app/book/getBookDetail', {
      key: RoutebookOfflineCacheKeys.roadbookDetail(bookUid),
      query: { bookUid },
      parse: recordParser(RoadbookDetail),
      cancel,
      onSlow,
      store: {
        // Reading goes through the owner check, so another user's copy counts as no copy and the
        // network error reaches the caller.
        readJson: () => this.ownCopy(bookUid),
        tryWriteJson: (key, copy) => this.store.tryWriteJson(key, copy),
      },
      // An answer without a bookUid gives undefined, which leaves the earlier copy in place.
      keep: body => (payloadOf(body)['bookUid'] ? this.renewedCopy(bookUid, body) : undefined),
      isFinal: isLoginRefused,
    });
  }
  /** The new copy keeps the downloaded files and the expenses, because the expenses come from another call. */
  private async renewedCopy(bookUid: string, body: Json): Promise<Json> {
    // This reads the copy without the owner check, because downloaded files may be taken over from
    // it in any case. The check follows below and applies to the expenses only.
    const earlier = await this.store.readJson(RoutebookOfflineCacheKeys.roadbookDetail(bookUid));
    const data = objectOf(withDownloadedFiles(payloadOf(body), earlier, `roadbook_material_${bookUid}`));
    const own = this.isForeign(bookUid, earlier) ? undefined : earlier;
    // A preview in the answer wins. If it is missing, the stored one moves over: an earlier total
    // of 5 is still there after a reload that brings no expenses. From another user's copy nothing
    // is taken.
    const bookkeepingPreview = data['bookkeepingPreview'] ?? payloadOf(own)['bookkeepingPreview'];
    // The owner is set last, so it replaces any owner field in the answer. isForeign compares it
    // at the next read.
    return withPayload(body, { ...data, bookkeepingPreview, owner: loginOwnerKey(storedUser()) });
  }
  /** Whether the copy belongs to another user. Nobody else may see the bills and tickets in it. */
  private isForeign(bookUid: string, copy: Json | undefined): boolean {
    // This check must come first: a roadbook listed in the manifest is never foreign, whatever
    // owner its copy names.
    if (this.store.loadManifestMap().has(RoutebookOfflineCacheKeys.rootKey('roadbook', bookUid))) return false;
    return this.store.isOfOthers('roadbook', bookUid) || isOfAnotherUser({ owner: textOf(payloadOf(copy)['owner']) });
  }
  private async ownCopy(bookUid: string): Promise<Json | undefined> {
    const copy = await this.store.readJson(RoutebookOfflineCacheKeys.roadbookDetail(bookUid));
    return this.isForeign(bookUid, copy) ? undefined : copy;
  }
  /** The stored copy of the roadbook. */
  async readCachedBookDetail(bookUid: string): Promise<RoadbookDetail | undefined> {
    // With no copy, or a foreign one, the parsed record has an empty bookUid, and the caller gets
    // undefined instead of an empty roadbook.
    const book = RoadbookDetail.fromJson(payloadOf(await this.ownCopy(bookUid)));
    return book.bookUid ? book : undefined;
  }
  /** The places and ways of all days, for the map. */
  getMapOverview(bookUid: string, { cancel, onSlow }: Options<RoadbookMapOverview> = {}) {
    const parse = recordParser(RoadbookMapOverview);
    return cachedGet(this.api, '/app/book/getMapOverview', {
      key: RoutebookOfflineCacheKeys.roadbookMapOverview(bookUid),
      query: { bookUid },
      parse,
      cancel,
      onSlow,
      store: this.store,
      // The body is parsed here only to count its days; what gets stored is the unparsed body. An
      // answer with an empty dayList does not replace a copy that has days.
      keep: body => (parse(payloadOf(body)).dayList.length ? body : undefined),
    });
  }
  getWeather(lat: number, lng: number, fxDate: string) {
    return this.api.get('/app/common/getWeather', {
      query: { lat, lng, fxDate },
      parse: recordParser(RoadbookWeatherResponse),
    });
  }
  /** The pictures of the places on the journey. */
  getBookImage(bookUid: string) {
    return this.api.get('/app/book/getBookImage', { query: { bookUid }, parse: recordParser(RoadbookImageGallery) });
  }
  /** The roadbook as a PDF document. */
  async downloadBookPdf(bookUid: string): Promise<TripDownloadFile> {
    const parse = recordParser(TripDownloadFile);
    // Only the file record is returned, without the response around it. A failed request rejects,
    // as there is no stored copy to fall back on.
    return (await this.api.get('/app/book/downloadPdfBook', { query: { bookUid }, parse })).data;
  }
}

export const roadbookDetailApiProvider = provider(
  () => new RoadbookDetailApi(apiServiceProvider(), routebookOfflineCacheStoreProvider()),
);
