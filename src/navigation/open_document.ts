import { isLoginRefused } from '../network/api_exception';
import { toast } from '../utils/toast';
import { whileBlocked } from './block_taps';
import { withLoadingToast } from './loading_toast';
import { stillHere } from './still_here';

/**
 * Waits for a document and gives it to another app, or saves it among the user's downloads. `isAwaited` tells whether
 * the user is still on the page. Fails only if the server wants a login.
 */
export async function openDocument(
  open: (isAwaited: () => boolean) => Promise<{ opened: boolean }>,
  { loadingText, failure = '下载失败，请稍候重试' }: { loadingText?: string; failure?: string } = {},
) {
  try {
    const { opened } = await whileBlocked(withLoadingToast(open(stillHere()), loadingText));
    if (!opened) toast.text('已下载，请在文件管理中查看');
  } catch (error) {
    if (isLoginRefused(error)) throw error;
    console.debug(`A document did not come: ${error}`);
    toast.text(failure);
  }
}
