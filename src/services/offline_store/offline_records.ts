import { textOf } from '../../utils/json';
import { computed, decimal, field, integer, type RecordOf, record, strictFlag, text, texts } from '../../utils/record';
import { payloadPath } from './file_names';
import {
  payloadKeysOfRoot,
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
  routebookOfflineRootTypes,
} from './offline_cache_keys';

const rootTypeOf = (value: unknown): RoutebookOfflineRootType =>
  routebookOfflineRootTypes.find(type => type === value) ?? 'itinerary';

/** What a finished download has stored. */
export const RoutebookOfflineManifest = record({
  rootType: field(rootTypeOf),
  rootUid: text(''),
  /** The user who downloaded it, as named by `loginOwnerKey`. A guest's downloads have no owner. */
  owner: text(),
  displayTitle: text(''),
  coverImage: text(),
  displayCategory: text(''),
  /** Version of the content that was downloaded. */
  version: integer(),
  cacheArticleVideos: strictFlag(),
  updatedAtMs: integer(0),
  /** The key of its main payload. */
  detailCacheKey: text(''),
  mapCacheKey: text(),
  poiUidList: texts(),
  articleUidList: texts(),
  /** Absolute paths of pictures, videos and sounds. */
  articleImagePathList: texts(),
  /** Absolute paths of documents. */
  downloadFilePathList: texts(),
  /** What could not be downloaded, under the names that the download uses. */
  leftOutList: texts(),
  totalBytes: integer(0),
});
export interface RoutebookOfflineManifest extends RecordOf<typeof RoutebookOfflineManifest> {}

export type RoutebookOfflineDownloadTaskStatus = 'downloading' | 'paused' | 'failed';

/** A download that is running, paused or failed, with all it has stored so far. */
export const RoutebookOfflineDownloadTask = record({
  rootKey: computed(
    ({ rootKey, rootType, rootUid }) =>
      textOf(rootKey) ?? RoutebookOfflineCacheKeys.rootKey(rootTypeOf(rootType), textOf(rootUid) ?? ''),
  ),
  rootType: field(rootTypeOf),
  rootUid: text(''),
  owner: text(),
  version: integer(),
  cacheArticleVideos: strictFlag(),
  startedAtMs: integer(0),
  status: field(
    (value): RoutebookOfflineDownloadTaskStatus => (value === 'paused' || value === 'failed' ? value : 'downloading'),
  ),
  /** From 0 to 1. */
  progress: decimal(0),
  currentStage: text(''),
  stageMessage: text(''),
  totalStageCount: integer(0),
  currentStageIndex: integer(0),
  totalDayCount: integer(0),
  currentDayIndex: integer(0),
  dayDisplayNames: texts(),
  lastErrorMessage: text(),
  detailCacheKey: text(),
  /** Hash of that payload as the download stored it. When the user reads the trip, a newer copy may replace it. */
  detailHash: text(),
  mapCacheKey: text(),
  poiUidList: texts(),
  articleUidList: texts(),
  imagePathList: texts(),
  downloadFilePathList: texts(),
  /** Linked from stored articles, still to be fetched. */
  pendingNestedPoiUidList: texts(),
  pendingNestedArticleUidList: texts(),
  /** Whether the trip came without what belongs to it, such as its ways. */
  isBare: strictFlag(),
  /** What the last complete run did not get, and what the download no longer tries to get. */
  missingList: texts(),
  leftOutList: texts(),
});
export interface RoutebookOfflineDownloadTask extends RecordOf<typeof RoutebookOfflineDownloadTask> {}

/** The paths of all that a download has stored. Others may need some of it too. */
export function filesOf(download: RoutebookOfflineManifest | RoutebookOfflineDownloadTask): string[] {
  const { rootType, rootUid, poiUidList, articleUidList, downloadFilePathList } = download;
  const payloads = [
    ...payloadKeysOfRoot(rootType, rootUid),
    ...poiUidList.map(RoutebookOfflineCacheKeys.poiDetail),
    ...articleUidList.map(RoutebookOfflineCacheKeys.articleDetail),
  ];
  const media = 'imagePathList' in download ? download.imagePathList : download.articleImagePathList;
  return [...payloads.map(payloadPath), ...media, ...downloadFilePathList];
}
