/*
 * Builds the download of one roadbook: its detail, days, expenses, document, map, linked articles
 * and weather pictures. The staged download receives the callbacks and runs them, while the shared
 * task records what is already stored. The steps after the detail read it back from the store, so
 * it has to be there first.
 */
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { payloadOf } from '../../../../services/offline_store/payloads';
import { weatherPicture } from '../../../../services/weather_picture';
import { RoadbookDetail } from '../../../roadbook/data/roadbook_models';
import { completeExpenses, storeExpenses, storeRoadbookDocument } from './documents';
import { type DownloadRun, distinct, NothingThereError } from './download_run';
import { roadbookMedia } from './local_media';
import { type DownloadContents, named, PlacesAndArticles } from './place_and_article';
import type { DownloadSources } from './sources';
import { stagedContents } from './staged_download';
import { dayContents } from './trip_download';

/** A roadbook with everything that its pages refer to. */
export function roadbookContents(run: DownloadRun, sources: DownloadSources, bookUid: string): DownloadContents {
  const { roadbooks, books } = sources;
  const detailKey = RoutebookOfflineCacheKeys.roadbookDetail(bookUid);
  const mapKey = RoutebookOfflineCacheKeys.roadbookMapOverview(bookUid);
  const scope = `roadbook_material_${bookUid}`;

  // Serves both the first pass and the completing one, which differ only in how they treat the
  // expenses. It reads the stored detail, so it also works when `load` has not run.
  const storeRest = async () => {
    const book = RoadbookDetail.fromJson(payloadOf(await run.readJson(detailKey)));
    const { dayInfoList, noticeList } = book;
    // A map that the task already records is not requested again, and a roadbook without days gets
    // none.
    if (dayInfoList.length && !run.task.mapCacheKey)
      await run.optional('the map', async () => {
        const { data, raw = null } = await roadbooks.getMapOverview(bookUid, { cancel: run.cancel });
        // Thrown before `keepJson`, so an empty map leaves `mapCacheKey` unset and a later pass
        // asks again.
        if (!data.dayList.length) throw new NothingThereError('The map is empty');
        await run.keepJson(mapKey, raw, () => ({ mapCacheKey: mapKey }));
      });
    await storeRoadbookDocument(run, roadbooks, bookUid);
    await run.recordLinks({ articleUids: named(noticeList.map(({ uid }) => uid)) });
    await run.fetchFiles(weatherPictures(book), scope);
  };

  return stagedContents(
    run,
    {
      detailKey,
      media: roadbookMedia,
      scope,
      load: async () => {
        const { data, raw } = await roadbooks.getBookDetail(bookUid, { cancel: run.cancel });
        if (!data.bookUid) throw new Error('The answer holds no roadbook');
        return raw;
      },
      daysOf: payload =>
        RoadbookDetail.fromJson(payload).dayInfoList.map(day => dayContents(day.dayName, day.dayPoiList)),
      storeRest: async () => {
        await storeExpenses(run, books, detailKey, 'book', bookUid);
        await storeRest();
      },
      completeRest: async () => {
        await completeExpenses(run, books, detailKey, 'book', bookUid);
        await storeRest();
      },
    },
    new PlacesAndArticles(run, sources),
  );
}

const weatherPictures = ({ overviewDayList, dayInfoList }: RoadbookDetail) => {
  // A city without an icon counts as '100', but an overview day without one is dropped by `named`.
  const cities = dayInfoList.flatMap(day => day.cityWeatherList).map(({ iconDay = '100' }) => iconDay);
  // The second `distinct` matters if different codes lead to the same picture.
  return distinct(named([...overviewDayList.map(day => day.iconDay), ...cities]).map(weatherPicture));
};
