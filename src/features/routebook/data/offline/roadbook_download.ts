/*
 * Tells `downloadInStages` how to get and store a roadbook: `load` brings the answer, `daysOf`
 * lists what the days contain, and `storeBasics` stores what belongs to the book itself. Places
 * and articles go through the `PlacesAndArticles` passed along with them.
 */
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { hashOf, payloadOf, withPayload } from '../../../../services/offline_store/payloads';
import { RoadbookDetail } from '../../../roadbook/data/roadbook_models';
import { storeRoadbookDocument, withExpenses } from './documents';
import type { DownloadRun } from './download_run';
import { roadbookMedia } from './local_media';
import { named, PlacesAndArticles } from './place_and_article';
import type { DownloadSources } from './sources';
import { downloadInStages } from './staged_download';
import { dayContents } from './trip_download';

/** Stores a roadbook with everything that its pages lead to. */
export function downloadRoadbook(run: DownloadRun, sources: DownloadSources, bookUid: string) {
  const { roadbooks, books } = sources;
  const detailKey = RoutebookOfflineCacheKeys.roadbookDetail(bookUid);
  const mapKey = RoutebookOfflineCacheKeys.roadbookMapOverview(bookUid);

  return downloadInStages(
    run,
    {
      detailKey,
      load: async () => {
        const { data, raw } = await roadbooks.getBookDetail(bookUid, { cancel: run.cancel });
        // Thrown before anything is stored.
        if (!data.bookUid) throw new Error('The answer holds no roadbook');
        return raw;
      },
      daysOf: payload =>
        RoadbookDetail.fromJson(payload).dayInfoList.map(day => dayContents(day.dayName, day.dayPoiList)),
      storeBasics: async (body, report) => {
        const local = await run.withLocalMedia(payloadOf(body), roadbookMedia, `roadbook_material_${bookUid}`, report);
        // The expenses are added to the payload that already has local addresses, so one write
        // holds both.
        const complete = withPayload(body, await withExpenses(run, books, local, 'book', bookUid));
        // The hash covers the body as stored, with local addresses and expenses, and so differs
        // from one taken over the server's answer.
        await run.keepJson(detailKey, complete, () => ({ detailCacheKey: detailKey, detailHash: hashOf(complete) }));
        await run.optional('the map', async () => {
          const { data, raw = null } = await roadbooks.getMapOverview(bookUid, { cancel: run.cancel });
          // An overview without days is not stored, and the task then gets no `mapCacheKey`.
          if (data.dayList.length) await run.keepJson(mapKey, raw, () => ({ mapCacheKey: mapKey }));
        });
        await storeRoadbookDocument(run, roadbooks, bookUid);
        const { noticeList } = RoadbookDetail.fromJson(payloadOf(body));
        // The articles behind the notices are only noted here, not fetched.
        await run.recordLinks({ articleUids: named(noticeList.map(({ uid }) => uid)) });
      },
    },
    new PlacesAndArticles(run, sources),
  );
}
