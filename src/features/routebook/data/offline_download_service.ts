import {
  payloadKeysOfRoot,
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../services/offline_store/offline_cache_keys';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { provider } from '../../../utils/notifier';

/** What a download has stored, whether it is finished or not. */
interface StoredRoot {
  rootType: RoutebookOfflineRootType;
  rootUid: string;
  poiUidList: readonly string[];
  articleUidList: readonly string[];
  downloadFilePathList: readonly string[];
}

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
    const task = (await this.store.loadDownloadTaskMap()).get(rootKey);
    if (!task) return false;
    await this.removeRoot(rootType, rootUid);
    await this.deleteStored(task, task.imagePathList);
    const tasks = await this.store.loadDownloadTaskMap();
    tasks.delete(rootKey);
    await mustSucceed(this.store.saveDownloadTaskMap(tasks));
    return true;
  }

  /** Removes a finished download. It is listed until all is deleted, so that it can be removed again after a failure. */
  async removeRoot(rootType: RoutebookOfflineRootType, rootUid: string) {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    const manifest = (await this.store.loadManifestMap()).get(rootKey);
    if (!manifest) return;
    await this.deleteStored(manifest, manifest.articleImagePathList);
    const manifests = await this.store.loadManifestMap();
    manifests.delete(rootKey);
    await mustSucceed(this.store.saveManifestMap(manifests));
  }

  private async deleteStored(root: StoredRoot, media: readonly string[]) {
    const manifests = [...(await this.store.loadManifestMap()).values()];
    const others = manifests.filter(each => each.rootType !== root.rootType || each.rootUid !== root.rootUid);
    const payloads = new Set(payloadKeysOf(root));
    const files = new Set([...media, ...root.downloadFilePathList]);
    for (const other of others) {
      for (const key of payloadKeysOf(other)) payloads.delete(key);
      for (const path of [...other.articleImagePathList, ...other.downloadFilePathList]) files.delete(path);
    }
    for (const key of payloads) await this.store.deleteJson(key);
    for (const path of files) await this.store.deleteFilePath(path);
  }
}

export const routebookOfflineDownloadServiceProvider = provider(
  () => new RoutebookOfflineDownloadService(routebookOfflineCacheStoreProvider()),
);

const payloadKeysOf = ({ rootType, rootUid, poiUidList, articleUidList }: StoredRoot) => [
  ...payloadKeysOfRoot(rootType, rootUid),
  ...poiUidList.map(RoutebookOfflineCacheKeys.poiDetail),
  ...articleUidList.map(RoutebookOfflineCacheKeys.articleDetail),
];

async function mustSucceed(stored: Promise<boolean>) {
  if (!(await stored)) throw new Error('The device did not store the change');
}
