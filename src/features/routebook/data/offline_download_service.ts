import {
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../services/offline_store/offline_cache_keys';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { provider } from '../../../utils/notifier';

/** The downloads on this device. They share places, articles and pictures, which go only with the last that needs them. */
export class RoutebookOfflineDownloadService {
  constructor(private readonly store: RoutebookOfflineCacheStore) {}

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
  () => new RoutebookOfflineDownloadService(routebookOfflineCacheStoreProvider()),
);
