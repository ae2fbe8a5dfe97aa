import {
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../services/offline_store/offline_cache_keys';
import type {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../services/offline_store/offline_records';
import { isOfAnotherUser } from '../../../services/stored_login';
import { derived, family, type Loadable, Notifier, provider } from '../../../utils/notifier';
import { loginOwner } from '../../auth/data/user_session';
import {
  type RoutebookOfflineDownloadService,
  routebookOfflineDownloadServiceProvider,
} from './offline/offline_download_service';

/** Downloads by their root key, for all pages that show them. */
class OfflineIndexNotifier<T> extends Notifier<Loadable<ReadonlyMap<string, T>>> {
  constructor(private readonly load: () => Promise<ReadonlyMap<string, T>>) {
    super({ status: 'loading' });
    loginOwner.subscribe(() => this.refresh()); // each user sees their own, and a logout removes all
    this.refresh();
  }

  /** Reads them again from the device; what was known stays readable meanwhile. */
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

  /** Shows a task as it is now. It is not stored here. */
  upsertTask(task: RoutebookOfflineDownloadTask) {
    if (isOfAnotherUser(task)) return; // it ends with the login
    this.set({ value: new Map([...(this.state.value ?? []), [task.rootKey, task]]) });
  }
  removeTask(rootKey: string) {
    const { value } = this.state;
    if (value?.has(rootKey)) this.set({ value: new Map([...value].filter(([key]) => key !== rootKey)) });
  }
  /** What the download has stored shows first: at no time is it neither running nor there. */
  private async endTask(rootKey: string) {
    const ended = this.state.value?.get(rootKey);
    await this.manifests.refresh();
    if (this.state.value?.get(rootKey) === ended) this.removeTask(rootKey);
  }
}

/** What is downloaded. */
export const routebookOfflineManifestProvider = provider(
  () => new RoutebookOfflineManifestNotifier(() => routebookOfflineDownloadServiceProvider().loadManifestMap()),
);
/** What is being downloaded, paused or failed. */
export const routebookOfflineDownloadTaskProvider = provider(
  () =>
    new RoutebookOfflineDownloadTaskNotifier(
      routebookOfflineDownloadServiceProvider(),
      routebookOfflineManifestProvider(),
    ),
);

/** For changes that the running download does not tell by itself. */
export async function refreshDownloads() {
  await routebookOfflineManifestProvider().refresh();
  await routebookOfflineDownloadTaskProvider().refresh();
}

/** What the device has of something that can be downloaded. */
export interface OfflineCopy {
  /** While it is downloaded, paused or failed. */
  task?: RoutebookOfflineDownloadTask;
  /** Once it was downloaded; while that is done again, both. */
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

/** The same by its type and uid. */
export const copyOf = (rootType: RoutebookOfflineRootType, rootUid: string) =>
  copyOfKey(RoutebookOfflineCacheKeys.rootKey(rootType, rootUid));

/** Whether an article came with a download of a login, which may have ended since. */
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
