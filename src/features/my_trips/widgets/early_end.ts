import { NotStoredError } from '../../../services/offline_store/not_stored_error';
import { toast } from '../../../utils/toast';
import { RoutebookOfflineDownloadCancelledException } from '../data/offline/offline_download_service';
import { copyOf } from '../data/offline_state';
import type { DownloadRoot } from '../data/start_download';

/** Says why a download has stopped before its end. */
export function earlyEndText(error: unknown): string {
  if (error instanceof RoutebookOfflineDownloadCancelledException) return '已取消下载';
  return error instanceof NotStoredError ? '手机存储空间不足，请清理后继续下载' : '下载失败，请稍候重试';
}

/** Shows a message only when the download's own page cannot: nothing of the download is kept, or the device is full. */
export function tellEarlyEnd(error: unknown, { rootType, rootUid }: DownloadRoot) {
  console.debug(`Download ended early: ${error}`);
  const isGivenUp = error instanceof RoutebookOfflineDownloadCancelledException;
  const isKept = copyOf(rootType, rootUid).state.task !== undefined;
  if (error instanceof NotStoredError || (!isGivenUp && !isKept)) toast.text(earlyEndText(error));
}
