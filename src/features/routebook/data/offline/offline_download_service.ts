import {
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../../services/offline_store/offline_cache_keys';
import type {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../../services/offline_store/offline_records';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../../services/offline_store/routebook_offline_cache_store';
import { registerDownloadStop } from '../../../../services/offline_store/running_download';
import { Events } from '../../../../utils/events';
import { provider } from '../../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from '../../../destination/data/destination_api';
import type { TripArticleItem } from '../../../itinerary/trip/data/trip_models';
import { type RoadbookArticleApi, roadbookArticleApiProvider } from '../../../roadbook/data/article_api';
import { storeArticle } from '../../../roadbook/data/article_copy';
import type { MyTripItem } from '../my_trip_models';
import type { RoutebookOfflineContentSummary } from './content_summary';
import { storePoi } from './poi_download';
import { RootCopy } from './root_copy';
import type { RoutebookOfflineEstimateResult } from './size_estimate';

/** How a download ends that the user paused or gave up. */
export class RoutebookOfflineDownloadPausedException extends Error {}
export class RoutebookOfflineDownloadCancelledException extends Error {}

interface DownloadOptions {
  /** Whether the videos of articles are downloaded too. */
  cacheArticleVideos?: boolean;
  /** Of the content, as the list of trips names it. */
  version?: number;
}

/** The downloads on this device. They share places, articles and pictures, which go only with the last that needs them. */
export class RoutebookOfflineDownloadService {
  /** Each step of the running download, once it is stored; and the root key of one that has ended or was given up. */
  readonly onTaskChanged = new Events<RoutebookOfflineDownloadTask>();
  readonly onTaskRemoved = new Events<string>();
  private running?: Promise<unknown>;

  constructor(
    private readonly store: RoutebookOfflineCacheStore,
    private readonly places: Pick<DestinationApi, 'getPoiDetail'>,
    private readonly articles: Pick<RoadbookArticleApi, 'getArticleDetail'>,
  ) {}

  /** These four complete when the download ends, and fail with what ended it too early. */
  downloadItinerary(
    _tripUid: string,
    _options: DownloadOptions & { articleListSeed?: readonly TripArticleItem[] } = {},
  ): Promise<RoutebookOfflineManifest> {
    throw new Error('Trips cannot be downloaded yet');
  }
  downloadRoadbook(_bookUid: string, _options: DownloadOptions = {}): Promise<RoutebookOfflineManifest> {
    throw new Error('Roadbooks cannot be downloaded yet');
  }
  downloadPoi(poiUid: string, _options: DownloadOptions = {}) {
    return this.download('poi', poiUid, (...run) => storePoi(poiUid, this.places, ...run));
  }
  downloadArticle(articleUid: string, _options: DownloadOptions = {}) {
    return this.download('article', articleUid, (...run) => storeArticle(articleUid, this.articles, ...run));
  }
  /** One download runs at a time. */
  private async download<T>(
    rootType: RoutebookOfflineRootType,
    rootUid: string,
    work: (copy: RootCopy, cancel: AbortSignal) => Promise<T>,
  ): Promise<T> {
    if (this.running) throw new Error('Another download is running');
    const stop = new AbortController();
    const run = work(new RootCopy(this.store, stop.signal, rootType, rootUid), stop.signal);
    this.running = run;
    registerDownloadStop(() => {
      stop.abort();
      return run.catch(() => {});
    });
    try {
      return await run;
    } finally {
      this.running = undefined;
    }
  }

  /** Goes on where the download was paused, failed or cut off. */
  resumeDownload(_rootType: RoutebookOfflineRootType, _rootUid: string): Promise<RoutebookOfflineManifest> {
    throw new Error('Downloads cannot be resumed yet');
  }
  async pauseDownload(_rootType: RoutebookOfflineRootType, _rootUid: string) {}

  loadManifestMap() {
    return this.store.loadManifestMap();
  }
  loadDownloadTaskMap() {
    return this.store.loadDownloadTaskMap();
  }

  /** Gives up an unfinished download, and an earlier one of the same; false when there is none. */
  async cancelDownload(rootType: RoutebookOfflineRootType, rootUid: string): Promise<boolean> {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    return (await this.store.loadDownloadTaskMap()).has(rootKey) && this.store.removeDownload(rootKey);
  }
  /** Removes a download, whether it is finished or not. */
  async removeRoot(rootType: RoutebookOfflineRootType, rootUid: string) {
    await this.store.removeDownload(RoutebookOfflineCacheKeys.rootKey(rootType, rootUid));
  }

  estimateTripDownloadSize(_trip: MyTripItem): Promise<RoutebookOfflineEstimateResult> {
    throw new Error('Sizes cannot be estimated yet');
  }
  buildContentSummary(_manifest: RoutebookOfflineManifest): Promise<RoutebookOfflineContentSummary> {
    throw new Error('Contents cannot be counted yet');
  }
}

export const routebookOfflineDownloadServiceProvider = provider(
  () =>
    new RoutebookOfflineDownloadService(
      routebookOfflineCacheStoreProvider(),
      destinationApiProvider(),
      roadbookArticleApiProvider(),
    ),
);
