import {
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../services/offline_store/offline_cache_keys';
import type { RoutebookOfflineManifest } from '../../../services/offline_store/offline_records';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { registerDownloadStop } from '../../../services/offline_store/running_download';
import { provider } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import { storePoi } from './poi_download';

/** The downloads on this device. They share places, articles and pictures, which go only with the last that needs them. */
export class RoutebookOfflineDownloadService {
  private running?: Promise<unknown>;

  constructor(
    private readonly store: RoutebookOfflineCacheStore,
    private readonly api: Pick<DestinationApi, 'getPoiDetail'>,
  ) {}

  /** Downloads a place. One download runs at a time. */
  async downloadPoi(poiUid: string): Promise<RoutebookOfflineManifest> {
    if (this.running) throw new Error('Another download is running');
    const stop = new AbortController();
    const run = storePoi(poiUid, { api: this.api, store: this.store, cancel: stop.signal });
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
}

export const routebookOfflineDownloadServiceProvider = provider(
  () => new RoutebookOfflineDownloadService(routebookOfflineCacheStoreProvider(), destinationApiProvider()),
);
