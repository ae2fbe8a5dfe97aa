import { integerOf, isObject, type Json, type JsonObject, numberOf, textOf, textsOf } from '../../utils/json';
import { payloadPath } from './file_names';
import {
  payloadKeysOfRoot,
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
  routebookOfflineRootTypes,
} from './offline_cache_keys';

/** What a finished download has stored. */
export interface RoutebookOfflineManifest {
  rootType: RoutebookOfflineRootType;
  rootUid: string;
  /** Whose download it is, as `loginOwnerKey` names them; older ones name nobody. */
  owner?: string;
  displayTitle: string;
  coverImage?: string;
  displayCategory: string;
  /** Version of the content that was downloaded. */
  version?: number;
  cacheArticleVideos: boolean;
  updatedAtMs: number;
  /** Keys of the payloads. */
  detailCacheKey: string;
  mapCacheKey?: string;
  poiUidList: readonly string[];
  articleUidList: readonly string[];
  /** Absolute paths of pictures, videos and sounds, and of documents. */
  articleImagePathList: readonly string[];
  downloadFilePathList: readonly string[];
  totalBytes: number;
}

export type RoutebookOfflineDownloadTaskStatus = 'downloading' | 'paused' | 'failed';

/** A download that is running, paused or failed, with all it has stored so far. */
export interface RoutebookOfflineDownloadTask {
  rootKey: string;
  rootType: RoutebookOfflineRootType;
  rootUid: string;
  owner?: string;
  version?: number;
  cacheArticleVideos: boolean;
  startedAtMs: number;
  status: RoutebookOfflineDownloadTaskStatus;
  /** From 0 to 1. */
  progress: number;
  currentStage: string;
  stageMessage: string;
  totalStageCount: number;
  currentStageIndex: number;
  totalDayCount: number;
  currentDayIndex: number;
  dayDisplayNames: readonly string[];
  lastErrorMessage?: string;
  detailCacheKey?: string;
  mapCacheKey?: string;
  poiUidList: readonly string[];
  articleUidList: readonly string[];
  imagePathList: readonly string[];
  downloadFilePathList: readonly string[];
  /** Linked from stored articles, still to be fetched. */
  pendingNestedPoiUidList: readonly string[];
  pendingNestedArticleUidList: readonly string[];
}

const text = (value: Json | undefined) => textOf(value) ?? '';
const count = (value: Json | undefined) => integerOf(value) ?? 0;
const rootTypeOf = (value: Json | undefined): RoutebookOfflineRootType =>
  routebookOfflineRootTypes.find(type => type === value) ?? 'itinerary';

/** Undefined when the entry names no download. */
export function manifestFromJson(json: Json | undefined): RoutebookOfflineManifest | undefined {
  if (!isObject(json) || !text(json['rootUid'])) return undefined;
  return {
    rootType: rootTypeOf(json['rootType']),
    rootUid: text(json['rootUid']),
    owner: textOf(json['owner']),
    displayTitle: text(json['displayTitle']),
    coverImage: textOf(json['coverImage']),
    displayCategory: text(json['displayCategory']),
    version: integerOf(json['version']),
    cacheArticleVideos: json['cacheArticleVideos'] === true,
    updatedAtMs: count(json['updatedAtMs']),
    detailCacheKey: text(json['detailCacheKey']),
    mapCacheKey: textOf(json['mapCacheKey']),
    poiUidList: textsOf(json['poiUidList']),
    articleUidList: textsOf(json['articleUidList']),
    articleImagePathList: textsOf(json['articleImagePathList']),
    downloadFilePathList: textsOf(json['downloadFilePathList']),
    totalBytes: count(json['totalBytes']),
  };
}

/** Undefined when the entry names no download. */
export function downloadTaskFromJson(json: Json | undefined): RoutebookOfflineDownloadTask | undefined {
  if (!isObject(json)) return undefined;
  const rootType = rootTypeOf(json['rootType']);
  const rootUid = text(json['rootUid']);
  const rootKey = textOf(json['rootKey']) ?? RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
  if (!rootUid || !rootKey) return undefined;
  return {
    rootKey,
    rootType,
    rootUid,
    owner: textOf(json['owner']),
    version: integerOf(json['version']),
    cacheArticleVideos: json['cacheArticleVideos'] === true,
    startedAtMs: count(json['startedAtMs']),
    status: statusOf(json),
    progress: numberOf(json['progress']) ?? 0,
    currentStage: text(json['currentStage']),
    stageMessage: text(json['stageMessage']),
    totalStageCount: count(json['totalStageCount']),
    currentStageIndex: count(json['currentStageIndex']),
    totalDayCount: count(json['totalDayCount']),
    currentDayIndex: count(json['currentDayIndex']),
    dayDisplayNames: textsOf(json['dayDisplayNames']),
    lastErrorMessage: textOf(json['lastErrorMessage']),
    detailCacheKey: textOf(json['detailCacheKey']),
    mapCacheKey: textOf(json['mapCacheKey']),
    poiUidList: textsOf(json['poiUidList']),
    articleUidList: textsOf(json['articleUidList']),
    imagePathList: textsOf(json['imagePathList']),
    downloadFilePathList: textsOf(json['downloadFilePathList']),
    pendingNestedPoiUidList: textsOf(json['pendingNestedPoiUidList']),
    pendingNestedArticleUidList: textsOf(json['pendingNestedArticleUidList']),
  };
}
function statusOf({ status }: JsonObject): RoutebookOfflineDownloadTaskStatus {
  return status === 'paused' || status === 'failed' ? status : 'downloading';
}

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
