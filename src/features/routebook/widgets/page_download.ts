/*
 * Starts the download of one place or article from its page and tells the user how it went. A copy
 * that is loading or stored, or another running download, ends the call early. Errors of the
 * download itself are caught and turned into a toast, so callers need not handle them.
 */
import { nav } from '../../../navigation/navigator';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import { toast } from '../../../utils/toast';
import { OfflineCacheActionHelper } from '../../../widgets/offline_cache_action_helper';
import { RoutebookOfflineDownloadCancelledException } from '../data/offline/offline_download_service';
import { copyOf, isOtherDownloading } from '../data/offline_state';
import { startDownload } from '../data/start_download';

/** Keeps a place or an article for reading without a network. The download goes on when the page is left. */
export async function downloadFromPage(rootType: 'poi' | 'article', rootUid: string) {
  const { isDownloading, manifest } = copyOf(rootType, rootUid).state;
  if (isDownloading) return;
  if (manifest) return toast.text('已下载到本地');
  if (isOtherDownloading(RoutebookOfflineCacheKeys.rootKey(rootType, rootUid)))
    return toast.text('请等待其他路书下载完成！');
  // Taken before the wait, because another page may be on top when the download ends. A page that
  // is merely covered still counts as shown; a closed one gets no message.
  const page = nav.topPage;
  const isShown = () => page !== undefined && nav.entries.includes(page);
  toast.text('下载中，请稍候~');
  try {
    await startDownload({ rootType, rootUid }, true);
    if (isShown()) OfflineCacheActionHelper.showCacheSuccessDialog();
  } catch (error) {
    console.debug(`Download failed: ${error}`);
    const isCancelled = error instanceof RoutebookOfflineDownloadCancelledException;
    if (isShown()) toast.text(isCancelled ? '已取消下载' : '下载失败，请稍候重试');
  }
}
