import type { RoutebookOfflineRootType } from '../../../services/offline_store/offline_cache_keys';
import {
  RoutebookOfflineDownloadTask,
  type RoutebookOfflineManifest,
} from '../../../services/offline_store/offline_records';
import type { TripArticleItem } from '../../itinerary/trip/data/trip_models';
import {
  type RoutebookOfflineDownloadService,
  routebookOfflineDownloadServiceProvider,
} from './offline/offline_download_service';
import { copyOf, refreshDownloads, routebookOfflineDownloadTaskProvider } from './offline_state';

/** Something that can be downloaded as a whole. */
export interface DownloadRoot {
  rootType: RoutebookOfflineRootType;
  rootUid: string;
  /** What a roadbook's list says that it has. */
  version?: number;
  /** A trip's articles, where the page knows them already. */
  articleListSeed?: readonly TripArticleItem[];
}

/** A trip or a roadbook, and what it is called. */
export interface DownloadableJourney extends DownloadRoot {
  rootType: 'itinerary' | 'roadbook';
  name: string;
}

/** These two complete when the download is there, and fail with what ended it. All pages show it from the first moment. */
export const startDownload = ({ rootType, rootUid, ...known }: DownloadRoot, cacheArticleVideos: boolean) =>
  run(rootType, rootUid, service => {
    const options = { ...known, cacheArticleVideos };
    return {
      itinerary: () => service.downloadItinerary(rootUid, options),
      roadbook: () => service.downloadRoadbook(rootUid, options),
      article: () => service.downloadArticle(rootUid, options),
      poi: () => service.downloadPoi(rootUid, options),
    }[rootType]();
  });
export const resumeDownload = ({ rootType, rootUid }: DownloadRoot) =>
  run(rootType, rootUid, service => service.resumeDownload(rootType, rootUid));

async function run(
  rootType: RoutebookOfflineRootType,
  rootUid: string,
  download: (service: RoutebookOfflineDownloadService) => Promise<RoutebookOfflineManifest>,
) {
  const { task } = copyOf(rootType, rootUid).state;
  const begun = task ?? RoutebookOfflineDownloadTask.fromJson({ rootType, rootUid });
  routebookOfflineDownloadTaskProvider().upsertTask({ ...begun, status: 'downloading', stageMessage: '' });
  try {
    return await download(routebookOfflineDownloadServiceProvider());
  } catch (error) {
    await refreshDownloads(); // it may have left nothing at all
    throw error;
  }
}
