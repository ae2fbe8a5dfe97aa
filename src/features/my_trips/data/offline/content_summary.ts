import { isLocalFile } from '../../../../services/offline_store/media_addresses';
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import type { RoutebookOfflineManifest } from '../../../../services/offline_store/offline_records';
import { payloadOf } from '../../../../services/offline_store/payloads';
import type { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import { placeType } from '../../../poi/data/place_types';
import { DestinationPoiDetail } from '../../../poi/data/poi_models';
import { RoadbookArticleDetail } from '../../../roadbook/data/article_models';

/** The numbers of places, pictures and so on in a finished download. */
export interface RoutebookOfflineContentSummary {
  readonly scenicCount: number;
  readonly foodCount: number;
  /** The number of places of all other types. */
  readonly placeCount: number;
  readonly articleCount: number;
  /** The number of pictures and videos. */
  readonly imageCount: number;
  readonly videoCount: number;
}

/** Missing or broken content is not counted. */
export async function contentSummaryOf(
  { poiUidList, articleUidList, articleImagePathList }: RoutebookOfflineManifest,
  store: RoutebookOfflineCacheStore,
): Promise<RoutebookOfflineContentSummary> {
  const payloads = async (keys: string[]) => {
    const stored = await Promise.all(keys.map(key => store.readJson(key)));
    return stored.filter(payload => payload !== undefined).map(payloadOf);
  };
  const places = await payloads(poiUidList.map(RoutebookOfflineCacheKeys.poiDetail));
  const types = places.map(place => DestinationPoiDetail.fromJson(place).type);
  const scenicCount = types.filter(type => [1, 4, 7].includes(type)).length;
  const foodCount = types.filter(type => type === placeType.food).length;

  const articles = await payloads(articleUidList.map(RoutebookOfflineCacheKeys.articleDetail));
  const videos = articles
    .flatMap(article => RoadbookArticleDetail.fromJson(article).contentList)
    .flatMap(({ type, url = '' }) => (type === 'video' && isLocalFile(url) ? [url.trim()] : []));
  return {
    scenicCount,
    foodCount,
    placeCount: types.length - scenicCount - foodCount,
    articleCount: articleUidList.length,
    imageCount: new Set(articleImagePathList).size,
    videoCount: new Set(videos).size,
  };
}
