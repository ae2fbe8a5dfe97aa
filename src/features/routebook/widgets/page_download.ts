import { nav } from '../../../navigation/navigator';
import { isCancellation } from '../../../network/api_exception';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import { derived, family, Notifier, provider } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { OfflineCacheActionHelper } from '../../../widgets/offline_cache_action_helper';
import { routebookOfflineDownloadServiceProvider } from '../data/offline/offline_download_service';
import { routebookOfflineDownloadTaskProvider, routebookOfflineManifestProvider } from '../data/offline_state';

type RootType = 'poi' | 'article';

/** What is being downloaded from pages, wherever the user is by now. */
class RunningDownloads extends Notifier<{ keys: readonly string[] }> {
  async run(key: string, work: () => Promise<void>) {
    this.set({ keys: [...this.state.keys, key] });
    await work().finally(() => this.set({ keys: this.state.keys.filter(each => each !== key) }));
  }
}
const runningDownloads = provider(() => new RunningDownloads({ keys: [] }));

const copyOfKey = family((key: string) =>
  derived(
    () => [runningDownloads(), routebookOfflineDownloadTaskProvider(), routebookOfflineManifestProvider()],
    () => ({
      isDownloading:
        runningDownloads().state.keys.includes(key) ||
        routebookOfflineDownloadTaskProvider().state.value?.get(key)?.status === 'downloading',
      manifest: routebookOfflineManifestProvider().state.value?.get(key),
    }),
  ),
);

/** The copy of a place or an article on the device, as far as there is one. */
export const copyOf = (type: RootType, uid: string) => copyOfKey(RoutebookOfflineCacheKeys.rootKey(type, uid));

/** Keeps it for reading without a network. The download goes on when the page is left. */
export async function downloadFromPage(type: RootType, uid: string) {
  const { isDownloading, manifest } = copyOf(type, uid).state;
  if (isDownloading) return;
  if (manifest) return toast.text('已下载到本地');
  const page = nav.topPage;
  const isShown = () => page !== undefined && nav.entries.includes(page);
  const service = routebookOfflineDownloadServiceProvider();
  toast.text('下载中，请稍候~');
  await runningDownloads().run(RoutebookOfflineCacheKeys.rootKey(type, uid), async () => {
    try {
      await (type === 'poi' ? service.downloadPoi(uid) : service.downloadArticle(uid));
      await routebookOfflineManifestProvider().refresh();
      if (isShown()) OfflineCacheActionHelper.showCacheSuccessDialog();
    } catch (error) {
      console.debug(`Download failed: ${error}`);
      if (isShown()) toast.text(isCancellation(error) ? '已取消下载' : '下载失败，请稍候重试');
    }
  });
}
