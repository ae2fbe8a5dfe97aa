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

/** The trip, roadbook, place or article that is downloaded. */
export interface DownloadRoot {
  rootType: RoutebookOfflineRootType;
  rootUid: string;
  /** The roadbook's version, as in its list. */
  version?: number;
  /** The articles of a trip, if the page knows them already. */
  articleListSeed?: readonly TripArticleItem[];
}

/** A trip or a roadbook with its name. */
export interface DownloadableJourney extends DownloadRoot {
  rootType: 'itinerary' | 'roadbook';
  name: string;
}

/** These two resolve when the download is complete, and reject if it ends before that. All pages show it at once. */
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
    await refreshDownloads(); // nothing of the download may be left
    throw error;
  }
}
