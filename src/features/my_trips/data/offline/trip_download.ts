/*
 * Describes a trip to the staged download: how to load it, how to read its days, and what to store
 * besides them. The stages then store the trip, call `storeRest` and go through the days. The trip
 * must be stored before its documents, and the list of articles before the listed articles,
 * because the later steps read the earlier results back from the device. A trip loaded without its
 * supplements is marked `isBare` on the task, and `completeRest` tries again to complete it.
 */
import { isLoginRefused, isRefused } from '../../../../network/api_exception';
import { offlineCode } from '../../../../network/api_response';
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { payloadOf } from '../../../../services/offline_store/payloads';
import { isObject, type Json, objectOf, objectsOf } from '../../../../utils/json';
import { TripArticleItem, TripDetail } from '../../../itinerary/trip/data/trip_models';
import { completeExpenses, storeExpenses, storeTripDocuments } from './documents';
import type { DownloadRun } from './download_run';
import { articleListMedia, tripMedia } from './local_media';
import { isOutage } from './patience';
import { type DownloadContents, named, PlacesAndArticles } from './place_and_article';
import type { DownloadSources } from './sources';
import { type DayContents, stagedContents, storeDetail } from './staged_download';

/** A trip with everything that its pages refer to. */
export function tripContents(
  run: DownloadRun,
  sources: DownloadSources,
  tripUid: string,
  knownArticles: readonly TripArticleItem[],
): DownloadContents {
  const { trips, books } = sources;
  const items = new PlacesAndArticles(run, sources);
  const detailKey = RoutebookOfflineCacheKeys.itineraryDetail(tripUid);
  const listKey = RoutebookOfflineCacheKeys.itineraryArticleList(tripUid);
  const listScope = `trip_${tripUid}`;
  const own = { detailKey, media: tripMedia, scope: `trip_material_${tripUid}` };

  // The second answer still counts as whole, so it does not set `isBare`. A refused login, an
  // outage or any error that is not a refusal is thrown on instead of being taken for a missing
  // supplement.
  const askForWhole = async () => {
    try {
      return await trips.getTripDetail(tripUid, { cancel: run.cancel, failOnSupplementError: true });
    } catch (error) {
      // If the server refuses a supplement, such as one of the ways, the trip also shows without it online.
      if (!isRefused(error) || isLoginRefused(error) || isOutage(error)) throw error;
      return trips.getTripDetail(tripUid, { cancel: run.cancel });
    }
  };
  /** Loads the trip with all its supplements and passes it to `take`. */
  const loadWhole = (take: (body: Json | undefined) => unknown) =>
    run.optional('what completes the trip', async () => {
      // An offline answer or one without a trip becomes an error here, so `take` never gets it and
      // cannot replace a stored trip with it.
      const { code, data, raw } = await askForWhole();
      if (code === offlineCode || !data.tripUid) throw new Error('The server did not give the trip');
      await take(raw);
    });
  // Takes `inChina` from the stored trip, so the trip must already be under `detailKey`.
  const storeDocuments = async () => {
    const { inChina } = TripDetail.fromJson(payloadOf(await run.readJson(detailKey)));
    await storeTripDocuments(run, trips, { tripUid, inChina });
  };
  // A list that the caller already has saves the request. The server is asked only if no entry
  // with a uid is left.
  const storeArticleList = async () => {
    const listed = knownArticles.filter(({ uid }) => uid.trim());
    const body = listed.length
      ? listed.map(TripArticleItem.toJson)
      : ((await trips.getTripArticleList(tripUid, { cancel: run.cancel })).raw ?? null);
    // An array or null is wrapped to look like an answer, so that the reader below finds the
    // articles under `data`.
    const list = isObject(body) ? body : { code: 0, msg: '', data: body };
    await run.keepJson(listKey, await run.withLocalMedia(list, articleListMedia, listScope));
  };
  const storeListedArticles = async () => {
    const list = objectOf(await run.readJson(listKey));
    const articles = objectsOf(list['rows'] ?? list['data']).map(TripArticleItem.fromJson);
    await run.recordLinks(await items.storeArticles(named(articles.map(({ uid }) => uid))));
  };

  return stagedContents(
    run,
    {
      ...own,
      load: async () => {
        // Stays undefined if no whole trip arrives, which leads to the plain request below.
        let whole: Json | undefined;
        await loadWhole(body => {
          whole = body;
        });
        if (whole) return whole;
        // Recorded before the plain request, so the mark is already on the task when the bare trip
        // is stored.
        await run.record({ isBare: true });
        const { data, raw } = await trips.getTripDetail(tripUid, { cancel: run.cancel });
        if (!data.tripUid) throw new Error('The answer holds no trip');
        return raw;
      },
      // The order of the days matters, because an interrupted download continues by position: day
      // 2 is stage 2 + 2 = 4.
      daysOf: payload => TripDetail.fromJson(payload).dayList.map(day => dayContents(day.cnName, day.dayPoiList)),
      storeRest: async () => {
        await storeExpenses(run, books, detailKey, 'trip', tripUid);
        await storeDocuments();
        await storeArticleList();
        await storeListedArticles();
      },
      completeRest: async () => {
        if (run.task.isBare)
          await loadWhole(async body => {
            // The mark is cleared only after the whole trip is stored. If storing fails, the next
            // look through tries again.
            await storeDetail(run, own, body);
            await run.record({ isBare: false });
          });
        await completeExpenses(run, books, detailKey, 'trip', tripUid);
        await storeDocuments();
        // A stored list is kept and only its media are completed. Only a missing list is loaded
        // anew.
        if (await run.readJson(listKey)) await run.completeMedia(listKey, articleListMedia, listScope);
        else await run.optional('the list of articles', storeArticleList);
        await storeListedArticles();
      },
    },
    items,
  );
}

interface Stop {
  poiUid?: string;
  articleList: readonly { uid: string }[];
  cityArticleList: readonly { uid: string }[];
}
/**
 * Puts the articles of each stop before those of its city: articles 1 and 2 with city article 3
 * give 1, 2, 3.
 */
export const dayContents = (name = '', stops: readonly Stop[]): DayContents => ({
  name: name.trim(),
  poiUids: named(stops.map(stop => stop.poiUid)),
  articleUids: named(stops.flatMap(stop => [...stop.articleList, ...stop.cityArticleList].map(({ uid }) => uid))),
});
