/*
 * Builds the list entry of a finished download from its task and its stored contents, and renews
 * the look of existing entries. Both paths read the payload under the detail key and pass it to
 * the function in `looks` for the root type, so title, cover and category are derived in the same
 * way. Nothing is written here; the caller gets the entry back.
 */
import { isLocalFile } from '../../../../services/offline_store/media_addresses';
import { payloadKeysOfRoot } from '../../../../services/offline_store/offline_cache_keys';
import type {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../../services/offline_store/offline_records';
import { payloadOf } from '../../../../services/offline_store/payloads';
import type { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import type { JsonObject } from '../../../../utils/json';
import { TripDetail } from '../../../itinerary/trip/data/trip_models';
import { DestinationPoiDetail } from '../../../poi/data/poi_models';
import { RoadbookArticleDetail } from '../../../roadbook/data/article_models';
import { RoadbookDetail } from '../../../roadbook/data/roadbook_models';

type Manifest = RoutebookOfflineManifest;
type Look = Pick<Manifest, 'displayTitle' | 'coverImage' | 'displayCategory'>;

/** The title and picture of a download in lists. */
const looks: Record<Manifest['rootType'], (payload: JsonObject) => Look> = {
  // `topImage` steps in only if `coverImage` is null or undefined, not if it is an empty text.
  itinerary: payload => {
    const { name, coverImage, topImage } = TripDetail.fromJson(payload);
    return { displayTitle: name, coverImage: coverImage ?? topImage, displayCategory: '路书' };
  },
  roadbook: payload => {
    const { name, topImageList } = RoadbookDetail.fromJson(payload);
    return { displayTitle: name, coverImage: topImageList[0], displayCategory: '路书' };
  },
  article: payload => {
    const { name, coverImage } = RoadbookArticleDetail.fromJson(payload);
    return { displayTitle: name, coverImage, displayCategory: '攻略' };
  },
  // Trimming removes the space that remains when `enName` is absent.
  poi: payload => {
    const { cnName, enName = '', imageList } = DestinationPoiDetail.fromJson(payload);
    return { displayTitle: `${cnName} ${enName}`.trim(), coverImage: imageList[0], displayCategory: '地点' };
  },
};

/**
 * Sorts a copy, so the task's own list keeps its order. The order is that of plain text: `P10`
 * comes before `P2`.
 */
const sorted = (texts: readonly string[]) => [...texts].sort();

/** The entry for a finished download. It lists everything that the task has stored. */
export async function manifestOf(
  task: RoutebookOfflineDownloadTask,
  store: RoutebookOfflineCacheStore,
): Promise<Manifest> {
  const { rootType, rootUid, owner, version, cacheArticleVideos, mapCacheKey } = task;
  const [detailCacheKey = ''] = payloadKeysOfRoot(rootType, rootUid);
  const contents = await store.readJson(detailCacheKey);
  if (!contents) throw new Error('The contents are gone');
  // The cover is the address found in the stored payload, so it is a local one only if the payload
  // already holds local addresses.
  const manifest: Manifest = {
    rootType,
    rootUid,
    owner,
    version,
    cacheArticleVideos,
    ...looks[rootType](payloadOf(contents)),
    updatedAtMs: Date.now(),
    detailCacheKey,
    mapCacheKey,
    poiUidList: sorted(task.poiUidList),
    articleUidList: sorted(task.articleUidList),
    articleImagePathList: sorted(task.imagePathList),
    downloadFilePathList: sorted(task.downloadFilePathList),
    leftOutList: task.leftOutList,
    totalBytes: 0,
  };
  // The size is computed from the entry itself, so the entry is first built with 0 and then copied
  // with the result.
  return { ...manifest, totalBytes: await store.calculateManifestBytes(manifest) };
}

/** Older entries may lack a title, or have a cover on the web. Both are then taken from the stored content. */
export async function withCurrentLook(manifest: Manifest, store: RoutebookOfflineCacheStore): Promise<Manifest> {
  const { displayTitle, displayCategory, coverImage = '', rootType } = manifest;
  // An entry that passes all three checks is returned as the same object, without reading the
  // store. Otherwise the category always comes from `looks`, while the old title and cover remain
  // if the contents yield none.
  if (displayTitle.trim() && displayCategory.trim() && isLocalFile(coverImage)) return manifest;
  const look = looks[rootType](payloadOf(await store.readJson(manifest.detailCacheKey)));
  return {
    ...manifest,
    ...look,
    displayTitle: look.displayTitle || displayTitle,
    coverImage: look.coverImage ?? manifest.coverImage,
  };
}
