import { onNewMessage } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import { toast } from '../../../utils/toast';
import { OfflineCacheActionHelper } from '../../../widgets/offline_cache_action_helper';
import { ensureLoggedIn } from '../../auth/widgets/log_in_first';
import { copyOf, isOtherDownloading } from '../data/offline_state';
import { startDownload } from '../data/start_download';
import { earlyEndText } from './early_end';

/** Downloads a place or an article. The download goes on when the user leaves the page. */
export async function downloadFromPage(rootType: 'poi' | 'article', rootUid: string) {
  const copy = copyOf(rootType, rootUid);
  const { isDownloading, isDone, task } = copy.state;
  if (isDownloading) return;
  if (task?.owner && !(await ensureLoggedIn())) return; // a download that was begun with a login needs a login to go on
  if (isDone) return toast.text('已下载到本地');
  if (isOtherDownloading(RoutebookOfflineCacheKeys.rootKey(rootType, rootUid)))
    return toast.text('请等待其他路书下载完成！');
  const page = nav.topPage;
  const isShown = () => page !== undefined && nav.entries.includes(page);
  let told = '';
  const tell = (message: string) => {
    if (!isShown()) return;
    told = message;
    toast.text(message);
  };
  tell('下载中，请稍候~');
  const stopListening = onNewMessage(copy, ({ task }) => task?.stageMessage, tell);
  try {
    const { leftOutList } = await startDownload({ rootType, rootUid }, true);
    toast.withdraw(told); // the message would cover the dialog
    if (isShown()) OfflineCacheActionHelper.showCacheSuccessDialog(leftOutList.length);
  } catch (error) {
    console.debug(`Download failed: ${error}`);
    tell(earlyEndText(error));
  } finally {
    stopListening();
  }
}
