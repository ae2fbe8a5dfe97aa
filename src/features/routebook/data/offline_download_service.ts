/*
 * Downloads places and articles one at a time, and lists, cancels or removes what is stored. Each
 * run gets a copy object for its root and an abort signal, and a stop function is registered
 * through which other code can end it. Listing and removal go to the store, which is addressed by
 * the root key made of type and uid.
 */
import {
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../services/offline_store/offline_cache_keys';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { registerDownloadStop } from '../../../services/offline_store/running_download';
import { provider } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import { type RoadbookArticleApi, roadbookArticleApiProvider } from '../../roadbook/data/article_api';
import { storeArticle } from '../../roadbook/data/article_copy';
import { storePoi } from './poi_download';
import { RootCopy } from './root_copy';

/** The downloads on this device. They share places, articles and pictures, which go only with the last that needs them. */
export class RoutebookOfflineDownloadService {
  /**
   * Set while a download runs, undefined otherwise; it serves as the lock for the next one.
   */
  private running?: Promise<unknown>;

  constructor(
    private readonly store: RoutebookOfflineCacheStore,
    private readonly places: Pick<DestinationApi, 'getPoiDetail'>,
    private readonly articles: Pick<RoadbookArticleApi, 'getArticleDetail'>,
  ) {}

  downloadPoi(poiUid: string) {
    return this.download('poi', poiUid, (...run) => storePoi(poiUid, this.places, ...run));
  }
  downloadArticle(articleUid: string) {
    return this.download('article', articleUid, (...run) => storeArticle(articleUid, this.articles, ...run));
  }
  /** One download runs at a time. */
  private async download<T>(
    rootType: RoutebookOfflineRootType,
    rootUid: string,
    work: (copy: RootCopy, cancel: AbortSignal) => Promise<T>,
  ): Promise<T> {
    // No await lies between this test and the assignment of running, so two calls cannot both
    // pass. As the method is async, the caller gets a rejected promise and not a synchronous
    // throw.
    if (this.running) throw new Error('Another download is running');
    const stop = new AbortController();
    const run = work(new RootCopy(this.store, stop.signal, rootType, rootUid), stop.signal);
    this.running = run;
    // The stop function returns a promise that settles when the run has really ended. It swallows
    // the failure, which the caller of download receives anyway.
    registerDownloadStop(() => {
      stop.abort();
      return run.catch(() => {});
    });
    try {
      // The await is needed: without it, the finally block would clear running while the work
      // still goes on.
      return await run;
    } finally {
      this.running = undefined;
    }
  }

  loadManifestMap() {
    return this.store.loadManifestMap();
  }
  loadDownloadTaskMap() {
    return this.store.loadDownloadTaskMap();
  }

  /** Gives up an unfinished download, and an earlier one of the same; false when there is none. */
  async cancelDownload(rootType: RoutebookOfflineRootType, rootUid: string): Promise<boolean> {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    // Without a task this is false and the store is not asked to remove anything, so a trip that
    // is only finished keeps its manifest. With a task, the store's own answer is returned.
    return (await this.store.loadDownloadTaskMap()).has(rootKey) && this.store.removeDownload(rootKey);
  }
  /** Removes a download, whether it is finished or not. */
  async removeRoot(rootType: RoutebookOfflineRootType, rootUid: string) {
    await this.store.removeDownload(RoutebookOfflineCacheKeys.rootKey(rootType, rootUid));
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
