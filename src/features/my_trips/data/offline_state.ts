import { onChangeInOtherTab } from '../../../platform/preferences';
import {
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../services/offline_store/offline_cache_keys';
import type {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../services/offline_store/offline_records';
import { finishedDownloadsKey } from '../../../services/offline_store/routebook_offline_cache_store';
import { isOfAnotherUser } from '../../../services/stored_login';
import { derived, family, type Loadable, Notifier, provider } from '../../../utils/notifier';
import { loginOwner } from '../../auth/data/user_session';
import {
  type RoutebookOfflineDownloadService,
  routebookOfflineDownloadServiceProvider,
} from './offline/offline_download_service';

/** The downloads by their root key, shared by all pages. */
class OfflineIndexNotifier<T> extends Notifier<Loadable<ReadonlyMap<string, T>>> {
  constructor(private readonly load: () => Promise<ReadonlyMap<string, T>>) {
    super({ status: 'loading' });
    loginOwner.subscribe(() => this.refresh()); // each user sees other downloads, and a logout deletes all
    onChangeInOtherTab((changed = [finishedDownloadsKey]) => {
      if (changed.includes(finishedDownloadsKey)) this.refresh();
    });
    this.refresh();
  }

  /** Reads the downloads from the device again. The old ones stay until then. */
  async refresh() {
    this.set({ status: 'loading' });
    try {
      this.set({ status: 'loaded', value: await this.load() });
    } catch (error) {
      console.debug(`Downloads were not read: ${error}`);
      this.set({ status: 'failed' });
    }
  }
}

export class RoutebookOfflineManifestNotifier extends OfflineIndexNotifier<RoutebookOfflineManifest> {}

export class RoutebookOfflineDownloadTaskNotifier extends OfflineIndexNotifier<RoutebookOfflineDownloadTask> {
  constructor(
    service: RoutebookOfflineDownloadService,
    private readonly manifests: RoutebookOfflineManifestNotifier,
  ) {
    super(() => service.loadDownloadTaskMap());
    service.onTaskChanged.listen(task => this.upsertTask(task));
    service.onTaskRemoved.listen(rootKey => this.endTask(rootKey));
  }

  /** Shows a changed task. Does not store it. */
  upsertTask(task: RoutebookOfflineDownloadTask) {
    if (isOfAnotherUser(task)) return; // the download ends with the login
    this.set({ value: new Map([...(this.state.value ?? []), [task.rootKey, task]]) });
  }
  removeTask(rootKey: string) {
    const { value } = this.state;
    if (value?.has(rootKey)) this.set({ value: new Map([...value].filter(([key]) => key !== rootKey)) });
  }
  /** Shows the finished download before its task disappears, so that it is never missing in between. */
  private async endTask(rootKey: string) {
    const ended = this.state.value?.get(rootKey);
    await this.manifests.refresh();
    if (this.state.value?.get(rootKey) === ended) this.removeTask(rootKey);
  }
}

/** The finished downloads. */
export const routebookOfflineManifestProvider = provider(
  () => new RoutebookOfflineManifestNotifier(() => routebookOfflineDownloadServiceProvider().loadManifestMap()),
);
/** The downloads that are running, paused or have failed. */
export const routebookOfflineDownloadTaskProvider = provider(
  () =>
    new RoutebookOfflineDownloadTaskNotifier(
      routebookOfflineDownloadServiceProvider(),
      routebookOfflineManifestProvider(),
    ),
);

/** Call this after a change that does not come from the running download. */
export async function refreshDownloads() {
  await routebookOfflineManifestProvider().refresh();
  await routebookOfflineDownloadTaskProvider().refresh();
}

/** The download of a trip, roadbook, place or article on this device. */
export interface OfflineCopy {
  /** Set while the download is running, paused or has failed. */
  task?: RoutebookOfflineDownloadTask;
  /** Set once the download was finished. If it is downloaded again, both are set. */
  manifest?: RoutebookOfflineManifest;
  isDownloading: boolean;
  isDone: boolean;
}

export const copyOfKey = family((rootKey: string) =>
  derived(
    () => [routebookOfflineDownloadTaskProvider(), routebookOfflineManifestProvider()],
    (): OfflineCopy => {
      const task = routebookOfflineDownloadTaskProvider().state.value?.get(rootKey);
      const manifest = routebookOfflineManifestProvider().state.value?.get(rootKey);
      return { task, manifest, isDownloading: task?.status === 'downloading', isDone: !task && manifest !== undefined };
    },
  ),
);

/** The download with this type and uid. */
export const copyOf = (rootType: RoutebookOfflineRootType, rootUid: string) =>
  copyOfKey(RoutebookOfflineCacheKeys.rootKey(rootType, rootUid));

/** Whether an article belongs to a download that was made with a login. That login may have ended since. */
export const isOwnArticle = family((articleUid: string) =>
  derived(
    () => [routebookOfflineManifestProvider()],
    () => {
      const downloads = [...(routebookOfflineManifestProvider().state.value?.values() ?? [])];
      return downloads.some(({ owner, articleUidList }) => owner && articleUidList.includes(articleUid));
    },
  ),
);

/** One download runs at a time. */
export const isOtherDownloading = (rootKey: string) =>
  [...(routebookOfflineDownloadTaskProvider().state.value?.values() ?? [])].some(
    task => task.status === 'downloading' && task.rootKey !== rootKey,
  );
