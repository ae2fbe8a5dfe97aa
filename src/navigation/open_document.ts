import { toast } from '../utils/toast';
import { whileBlocked } from './block_taps';
import { withLoadingToast } from './loading_toast';

/** Waits for a document that goes to another app, or else to the user's downloads. Nothing else can be done meanwhile. */
export async function openDocument(work: Promise<{ opened: boolean }>, loadingText?: string) {
  try {
    const { opened } = await whileBlocked(withLoadingToast(work, loadingText));
    if (!opened) toast.text('已下载，请在文件管理中查看');
  } catch (error) {
    console.debug(`A document did not come: ${error}`);
    toast.text('下载失败，请稍候重试');
  }
}
