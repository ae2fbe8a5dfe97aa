/*
 * Chooses the buttons that fit the state of a download: pause, resume and cancel for a task,
 * clearing for a finished copy, and a way back when there is neither. The buttons do not touch the
 * page's state themselves. They pass their work to `change`, which the page supplies and which
 * also sets `isBusy`. Work that deletes data is confirmed first and comes with a farewell, so the
 * page can close afterwards.
 */
import { useClose } from '../../../navigation/page_hooks';
import type {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../services/offline_store/offline_records';
import { sizeText } from '../../../utils/size_text';
import { toast } from '../../../utils/toast';
import { Button, FooterBar } from '../../../widgets/button';
import { showConfirm } from '../../../widgets/dialog';
import { ensureLoggedIn } from '../../auth/widgets/log_in_first';
import { routebookOfflineDownloadServiceProvider } from '../data/offline/offline_download_service';
import { isOtherDownloading, type OfflineCopy } from '../data/offline_state';
import { resumeDownload } from '../data/start_download';
import styles from './download_controls.module.css';
import { tellEarlyEnd } from './early_end';

interface Change {
  isBusy: boolean;
  /** Changes the download. With a `farewell`, the page shows it and closes once the download is gone. */
  change: (work: () => Promise<unknown>, farewell?: string) => void;
}

/** The buttons for a download, at the lower edge of its page. */
export function DownloadControls({ copy: { task, manifest }, ...change }: Change & { copy: OfflineCopy }) {
  const close = useClose<'/routebook/offline-progress'>();
  // The task comes first: if a finished copy and a task exist together, the buttons act on the
  // task.
  if (task) return <TaskControls task={task} {...change} />;
  if (manifest) return <ManifestControls manifest={manifest} {...change} />;
  return (
    <FooterBar>
      <Button size="l" onClick={() => close()}>
        返回
      </Button>
    </FooterBar>
  );
}

function TaskControls({ task, isBusy, change }: Change & { task: RoutebookOfflineDownloadTask }) {
  const { rootKey, rootType, rootUid, owner, status } = task;
  const service = routebookOfflineDownloadServiceProvider();
  const pause = () => change(() => service.pauseDownload(rootType, rootUid));
  const resume = async () => {
    // A task without an owner can go on without a login.
    if (owner && !(await ensureLoggedIn())) return; // without a login the server would refuse the download again
    // Asked after the login, which can take a while, so that the answer is up to date when the
    // download starts.
    if (isOtherDownloading(rootKey)) return toast.text('请等待其他路书下载完成！');
    // The work ends at once and does not wait for the download. Awaiting it would keep the page
    // busy and frozen on its old state until the download was over, with no way to pause. For the
    // same reason its errors are handled here, since `change` cannot see them.
    change(async () => {
      resumeDownload(task).catch(error => tellEarlyEnd(error, task)); // the page shows the progress
    });
  };
  const cancel = async () => {
    const isSure = await showConfirm({
      title: '取消下载',
      message: '取消下载后，已下载的离线路书数据将被删除，是否继续？',
      cancel: '先不取消',
      confirm: '取消下载',
      isDanger: true,
      hasButtons: true,
      dismissible: false,
    });
    // Pausing passes no farewell and so leaves the page open, whereas a cancelled download leaves
    // nothing to show.
    if (isSure) change(() => service.cancelDownload(rootType, rootUid), '已取消下载');
  };
  // Both a paused and a failed task offer to continue, as only "downloading" can be paused.
  return (
    <FooterBar className={styles.column}>
      <Button size="l" isBusy={isBusy} onClick={status === 'downloading' ? pause : resume}>
        {status === 'downloading' ? '暂停下载' : '继续下载'}
      </Button>
      <Button look="plain" disabled={isBusy} onClick={cancel}>
        取消下载
      </Button>
    </FooterBar>
  );
}

function ManifestControls({ manifest, isBusy, change }: Change & { manifest: RoutebookOfflineManifest }) {
  const { rootType, rootUid, totalBytes } = manifest;
  const service = routebookOfflineDownloadServiceProvider();
  const remove = async () => {
    const isSure = await showConfirm({
      title: '清除已下载数据',
      message: '清除后，已下载的离线路书数据将被删除，是否继续？',
      confirm: '清除',
      isDanger: true,
      hasButtons: true,
      dismissible: false,
    });
    // Deletes the finished copy as a whole. The farewell lets the page close once its manifest is
    // gone.
    if (isSure) change(() => service.removeRoot(rootType, rootUid), '已清除离线数据');
  };
  return (
    <FooterBar>
      <Button look="secondary" size="l" isBusy={isBusy} onClick={remove}>
        清除已下载数据({sizeText(totalBytes, ['KB', 'MB', 'GB'])})
      </Button>
    </FooterBar>
  );
}
