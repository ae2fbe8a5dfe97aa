/*
 * Tells `downloadInStages` how to get and store a trip, and prepares its list of articles. `load`
 * brings the answer, `daysOf` lists what the days contain, and `storeBasics` stores the trip, its
 * documents and the listed articles, whose links it records for the rest of the download.
 * `dayContents` serves roadbooks too, as their stops have the same shape.
 */
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { hashOf, payloadOf, withPayload } from '../../../../services/offline_store/payloads';
import { isObject, objectsOf } from '../../../../utils/json';
import { TripArticleItem, TripDetail } from '../../../itinerary/trip/data/trip_models';
import { storeTripDocuments, withExpenses } from './documents';
import type { DownloadRun } from './download_run';
import { articleListMedia, tripMedia } from './local_media';
import { named, PlacesAndArticles } from './place_and_article';
import type { DownloadSources } from './sources';
import { type DayContents, downloadInStages } from './staged_download';

/** Stores a trip with everything that its pages lead to. */
export function downloadTrip(
  run: DownloadRun,
  sources: DownloadSources,
  tripUid: string,
  knownArticles: readonly TripArticleItem[],
) {
  const { trips, books } = sources;
  // The same instance stores the listed articles in `storeBasics` and serves the stages
  // afterwards.
  const items = new PlacesAndArticles(run, sources);
  const detailKey = RoutebookOfflineCacheKeys.itineraryDetail(tripUid);

  return downloadInStages(
    run,
    {
      detailKey,
      load: async () => {
        // Stays undefined when the strict request fails, which makes the lenient one below run.
        // When the strict one succeeds, its answer is used and there is no second request.
        let complete: Awaited<ReturnType<typeof trips.getTripDetail>> | undefined;
        await run.optional('what completes the trip', async () => {
          complete = await trips.getTripDetail(tripUid, { cancel: run.cancel, failOnSupplementError: true });
        });
        // A way that the server never finds must not keep the trip from being downloaded.
        const { data, raw } = complete ?? (await trips.getTripDetail(tripUid, { cancel: run.cancel }));
        if (!data.tripUid) throw new Error('The answer holds no trip');
        return raw;
      },
      daysOf: payload => TripDetail.fromJson(payload).dayList.map(day => dayContents(day.cnName, day.dayPoiList)),
      storeBasics: async (body, report) => {
        const local = await run.withLocalMedia(payloadOf(body), tripMedia, `trip_material_${tripUid}`, report);
        const complete = withPayload(body, await withExpenses(run, books, local, 'trip', tripUid));
        // The hash is taken over the stored body, so local addresses and expenses count.
        await run.keepJson(detailKey, complete, () => ({ detailCacheKey: detailKey, detailHash: hashOf(complete) }));
        await storeTripDocuments(run, trips, { tripUid, inChina: TripDetail.fromJson(payloadOf(body)).inChina });
        const articleUids = await storeArticleList(run, trips, tripUid, knownArticles);
        // The listed articles are stored right here; the places and articles to which they lead
        // are merely noted.
        await run.recordLinks(await items.storeArticles(articleUids));
      },
    },
    items,
  );
}

/** Answers which articles the list names. */
async function storeArticleList(
  run: DownloadRun,
  trips: DownloadSources['trips'],
  tripUid: string,
  knownArticles: readonly TripArticleItem[],
): Promise<string[]> {
  // Articles without a uid are dropped. If any remain, the server is not asked; if none do, its
  // list is fetched.
  const listed = knownArticles.filter(({ uid }) => uid.trim());
  const body = listed.length
    ? { code: 0, msg: '', data: listed.map(TripArticleItem.toJson) }
    : (await trips.getTripArticleList(tripUid, { cancel: run.cancel })).raw;
  // The list may lie under `rows`, under `data`, or be the whole answer.
  const list = isObject(body) ? (body['rows'] ?? body['data'] ?? null) : (body ?? null);
  const local = await run.withLocalMedia(list, articleListMedia, `trip_${tripUid}`);
  const key = RoutebookOfflineCacheKeys.itineraryArticleList(tripUid);
  // Puts the list back under the name it came from, so `{ rows: [...] }` stays so and a bare list
  // gets a frame with `data`.
  const stored = isObject(body)
    ? { ...body, [body['rows'] ? 'rows' : 'data']: local }
    : { code: 0, msg: '', data: local };
  // Nothing to note in the task: the key follows from the trip's uid.
  await run.keepJson(key, stored, () => ({}));
  return named(objectsOf(list).map(each => TripArticleItem.fromJson(each).uid));
}

/**
 * The little that is needed of a stop, so that the days of trips and roadbooks both fit.
 */
interface Stop {
  poiUid?: string;
  articleList: readonly { uid: string }[];
  cityArticleList: readonly { uid: string }[];
}
/**
 * Stops with places 5, none and 5 give just 5. If the first has article 1 and city article 2, and
 * the second article 1 again, the articles are 1, 2. A day without a name gets an empty one.
 */
export const dayContents = (name = '', stops: readonly Stop[]): DayContents => ({
  name: name.trim(),
  poiUids: named(stops.map(stop => stop.poiUid)),
  articleUids: named(stops.flatMap(stop => [...stop.articleList, ...stop.cityArticleList].map(({ uid }) => uid))),
});
