/*
 * Fetches one place, swaps its picture addresses for files on the device and hands the result to
 * `RootCopy`. `withPictures` walks the lists while the callback in `storePoi` decides about a
 * single address. `copy.finish` must come after all pictures, since it lists the files fetched up
 * to then.
 */
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { type Json, type JsonObject, listOf, objectOf, textOf } from '../../../../utils/json';
import type { DestinationApi } from '../../../destination/data/destination_api';
import { DestinationPoiDetail } from '../../../destination/data/poi_models';
import type { RootCopy } from './root_copy';

/** Stores a place with all its pictures. */
export async function storePoi(
  poiUid: string,
  api: Pick<DestinationApi, 'getPoiDetail'>,
  copy: RootCopy,
  cancel: AbortSignal,
) {
  // The whole answer is kept, so that the stored copy has the same frame around `data` as the
  // server's.
  const body = objectOf((await api.getPoiDetail(poiUid, cancel)).raw);
  const detail = objectOf(body['data']);
  if (!textOf(detail['poiUid'])) throw new Error('The answer holds no place');
  const stored = await withPictures(detail, async url => {
    // Null, a missing value or an address that is not http goes back unchanged.
    if (typeof url !== 'string' || !/^https?:/i.test(url.trim())) return url;
    const path = await copy.fetchMedia(`poi_detail_${poiUid}`, url);
    // When the file could not be had, the web address stays and the list keeps its length.
    return path ? `file://${path}` : url;
  });
  // Read from the rewritten place, so the cover is the local file whenever the first picture was
  // stored.
  const { cnName, enName, imageList } = DestinationPoiDetail.fromJson(stored);
  return copy.finish(
    RoutebookOfflineCacheKeys.poiDetail(poiUid),
    { ...body, data: stored },
    {
      displayTitle: [cnName, enName].filter(Boolean).join(' '),
      coverImage: imageList[0],
      displayCategory: '地点',
      poiUidList: [poiUid],
    },
  );
}

type FetchPicture = (url: Json | undefined) => Promise<Json | undefined>;

/** The place as the server sent it, but with the addresses of pictures on the device. */
async function withPictures(detail: JsonObject, fetchPicture: FetchPicture): Promise<JsonObject> {
  const each = async (list: Json | undefined, change: FetchPicture) => {
    const changed: (Json | undefined)[] = [];
    for (const element of listOf(list)) changed.push(await change(element)); // one after the other: networks abroad are thin
    return changed as Json[];
  };
  // The spread comes first, so that these three lists replace the server's and the other fields
  // pass through.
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
