import type {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../services/offline_store/offline_records';
import { isOfAnotherUser } from '../../../services/stored_login';
import { type Loadable, Notifier, provider } from '../../../utils/notifier';
import { loginOwner } from '../../auth/data/user_session';
import { routebookOfflineDownloadServiceProvider } from './offline/offline_download_service';

/** Downloads stay when the server ends a login, but the next user does not see them. Never store what this gives. */
export const withoutForeign = <T extends { owner?: string }>(downloads: ReadonlyMap<string, T>) =>
  new Map([...downloads].filter(([, download]) => !isOfAnotherUser(download)));

/** Downloads by their root key, for all pages that show them. */
class OfflineIndexNotifier<T extends { owner?: string }> extends Notifier<Loadable<ReadonlyMap<string, T>>> {
  constructor(private readonly load: () => Promise<ReadonlyMap<string, T>>) {
    super({ status: 'loading' });
    loginOwner.subscribe(() => this.refresh()); // a logout removes all downloads
    this.refresh();
  }

  /** Reads them again from the device; what was known stays readable meanwhile. */
  async refresh() {
    this.set({ status: 'loading' });
    try {
      this.set({ status: 'loaded', value: withoutForeign(await this.load()) });
    } catch (error) {
      console.debug(`Downloads were not read: ${error}`);
      this.set({ status: 'failed' });
    }
  }
}

export class RoutebookOfflineManifestNotifier extends OfflineIndexNotifier<RoutebookOfflineManifest> {}
export class RoutebookOfflineDownloadTaskNotifier extends OfflineIndexNotifier<RoutebookOfflineDownloadTask> {}

/** What is downloaded. */
export const routebookOfflineManifestProvider = provider(
  () => new RoutebookOfflineManifestNotifier(() => routebookOfflineDownloadServiceProvider().loadManifestMap()),
);
/** What is being downloaded, paused or failed. */
export const routebookOfflineDownloadTaskProvider = provider(
  () => new RoutebookOfflineDownloadTaskNotifier(() => routebookOfflineDownloadServiceProvider().loadDownloadTaskMap()),
);
