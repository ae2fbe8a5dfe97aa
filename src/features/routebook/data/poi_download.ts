/*
 * Fetches a place, saves its pictures and details on the device and enters it in the manifest map.
 * The server's answer is copied with each picture address replaced by a local one, and the paths
 * collected on the way go into the manifest. The manifest is saved last, so a failure before that
 * leaves no entry that claims a complete download.
 */
import { isCancellation } from '../../../network/api_exception';
import { isLikelyNetworkError } from '../../../network/network_error_util';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import type { RoutebookOfflineManifest } from '../../../services/offline_store/offline_records';
import type { RoutebookOfflineCacheStore } from '../../../services/offline_store/routebook_offline_cache_store';
import { currentOwnerKey } from '../../../services/stored_login';
import { type Json, type JsonObject, listOf, objectOf, textOf } from '../../../utils/json';
import type { DestinationApi } from '../../destination/data/destination_api';
import { DestinationPoiDetail } from '../../destination/data/poi_models';

interface Download {
  api: Pick<DestinationApi, 'getPoiDetail'>;
  store: RoutebookOfflineCacheStore;
  cancel: AbortSignal;
}

/** Puts a place on the device with all its pictures: first what it holds, then the entry that says so. */
export async function storePoi(poiUid: string, { api, store, cancel }: Download): Promise<RoutebookOfflineManifest> {
  // Read before the first await, so the entry belongs to the user who started the download even if
  // the login changes meanwhile.
  const owner = currentOwnerKey();
  const body = objectOf((await api.getPoiDetail(poiUid, cancel)).raw);
  const detail = objectOf(body['data']);
  // An answer without a place ends the download before anything is written.
  if (!textOf(detail['poiUid'])) throw new Error('The answer holds no place');

  // A set, so a path that comes back for two pictures is listed once.
  const paths = new Set<string>();
  const fetchPicture = async (url: Json | undefined) => {
    // Missing values and addresses that are not http or https pass through unchanged.
    if (typeof url !== 'string' || !/^https?:/i.test(url.trim())) return url;
    try {
      const path = await store.cacheArticleBinary({ scope: `poi_detail_${poiUid}`, url, downloadUrl: url }, cancel);
      paths.add(path);
      return `file://${path}`;
    } catch (error) {
      // Cancellation and network trouble end the whole download, as the pictures that follow would
      // be missing too. After other errors the place keeps the server's address for this picture.
      if (isCancellation(error) || isLikelyNetworkError(error)) throw error;
      return url; // a broken picture must not cost the place
    }
  };
  const detailCacheKey = RoutebookOfflineCacheKeys.poiDetail(poiUid);
  const stored = await withPictures(detail, fetchPicture);
  // Only data is replaced; the other fields of the answer stay, so the stored copy has the same
  // shape as a response.
  await store.writeJson(detailCacheKey, { ...body, data: stored });

  // Parsed from the changed copy, not from detail, so the cover is the local file when its picture
  // was saved. A missing name leaves no stray blank in the title: an empty cnName with enName
  // "Blue Lagoon" gives "Blue Lagoon".
  const { cnName, enName, imageList } = DestinationPoiDetail.fromJson(stored);
  const manifest: RoutebookOfflineManifest = {
    rootType: 'poi',
    rootUid: poiUid,
    owner,
    displayTitle: [cnName, enName].filter(Boolean).join(' '),
    coverImage: imageList[0],
    displayCategory: '地点',
    cacheArticleVideos: true,
    updatedAtMs: Date.now(),
    detailCacheKey,
    poiUidList: [poiUid],
    articleUidList: [],
    articleImagePathList: [...paths],
    downloadFilePathList: [],
    totalBytes: 0,
  };
  // The size is computed from the finished manifest, so totalBytes starts at 0 and is filled in
  // here.
  const entry = { ...manifest, totalBytes: await store.calculateManifestBytes(manifest) };
  const rootKey = RoutebookOfflineCacheKeys.rootKey('poi', poiUid);
  // The new entry comes last in the list, so it replaces an earlier one with the same key.
  const isStored = await store.saveManifestMap(new Map([...(await store.loadManifestMap()), [rootKey, entry]]));
  if (!isStored) throw new Error('The device did not store the download');
  return entry;
}

type FetchPicture = (url: Json | undefined) => Promise<Json | undefined>;

/** The place as the server sent it, but with the addresses of pictures on the device. */
async function withPictures(detail: JsonObject, fetchPicture: FetchPicture): Promise<JsonObject> {
  // Applies a change to each element of a list, be it a picture address or a whole article or
  // park, and keeps the order.
  const each = async (list: Json | undefined, change: FetchPicture) => {
    const changed: (Json | undefined)[] = [];
    for (const element of listOf(list)) changed.push(await change(element)); // one after the other: networks abroad are thin
    return changed as Json[];
  };
  return {
    ...detail,
    imageList: await each(detail['imageList'], fetchPicture),
    articleList: await each(detail['articleList'], async article => ({
      ...objectOf(article),
      coverImage: await fetchPicture(objectOf(article)['coverImage']),
    })),
    poiParkList: await each(detail['poiParkList'], async place => ({
      ...objectOf(place),
      imageList: await each(objectOf(place)['imageList'], fetchPicture),
    })),
  };
}
