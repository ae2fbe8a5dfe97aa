/*
 * Shows how far a trip's download has come, on a cover button, an icon button and a progress bar.
 * All three use one hook, which looks up the trip's root key among the tasks and the manifests and
 * so follows changes in both. The buttons do not download by themselves: they call
 * openTripDownload, which shows a toast or pushes the progress page.
 */
import { CircleCheckBig, CloudDownload } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { Button, IconButton } from '../../../widgets/button';
import { Spinner } from '../../../widgets/spinner';
import { type MyTripItem, uidOf } from '../data/my_trip_models';
import { routebookOfflineDownloadTaskProvider, routebookOfflineManifestProvider } from '../data/offline_state';
import styles from './trip_download.module.css';

interface Props {
  trip: MyTripItem;
}

const rootKeyOf = (trip: MyTripItem) => RoutebookOfflineCacheKeys.rootKey(trip.tripType, uidOf(trip));

/** The trip's download, as far as it has come; a paused or failed one is a task, too. */
function useTripDownload(trip: MyTripItem) {
  const rootKey = rootKeyOf(trip);
  const task = useValue(routebookOfflineDownloadTaskProvider(), ({ value }) => value?.get(rootKey));
  const manifest = useValue(routebookOfflineManifestProvider(), ({ value }) => value?.get(rootKey));
  // A task outranks a manifest: a stored trip that is being downloaded again is not done until its
  // task is gone.
  return { task, isRunning: task?.status === 'downloading', isDone: !task && manifest !== undefined };
}

/** Opens the page on which the trip is downloaded, unless another download runs. */
function openTripDownload(trip: MyTripItem) {
  const rootKey = rootKeyOf(trip);
  const tasks = [...(routebookOfflineDownloadTaskProvider().state.value?.values() ?? [])];
  // The trip's own running download does not block, so its progress page can be opened again.
  // Paused and failed tasks of other trips do not block either.
  const isBlocked = tasks.some(task => task.status === 'downloading' && task.rootKey !== rootKey);
  // Tested first, since the root key of a trip without a uid identifies nothing.
  if (!uidOf(trip)) toast.text('路书信息缺失');
  else if (isBlocked) toast.text('请等待其他路书下载完成！');
  else nav.push('/routebook/offline-progress', { rootKey });
}

/**
 * The label offers the progress for every task, also a paused or failed one, while the spinner
 * turns only for a running one.
 */
export function CoverDownloadButton({ trip }: Props) {
  const { task, isRunning, isDone } = useTripDownload(trip);
  return (
    <Button
      size="s"
      look={isDone ? 'primary' : 'outline'}
      className={`${styles.onCover} ${isDone ? '' : styles.open}`}
      onClick={() => openTripDownload(trip)}
    >
      {isRunning && <Spinner size={11} />}
      {task ? '查看进度' : isDone ? '路书已下载' : '下载路书'}
    </Button>
  );
}

/**
 * There is no sign for a paused or failed task here: it shows the same cloud as a trip that was
 * never downloaded.
 */
export function DownloadIconButton({ trip }: Props) {
  const { isRunning, isDone } = useTripDownload(trip);
  return (
    <IconButton
      label={isDone ? '已下载' : '下载'}
      className={isDone ? styles.done : ''}
      onClick={() => openTripDownload(trip)}
    >
      {isRunning ? <Spinner size={18} /> : isDone ? <CircleCheckBig size={18} /> : <CloudDownload size={19} />}
    </IconButton>
  );
}

/** Along the upper edge of the trip's card. */
export function DownloadProgress({ trip }: Props) {
  const { task } = useTripDownload(trip);
  // A finished download has no task, so its bar disappears.
  if (!task) return null;
  // Progress is a fraction, held between 0 and 1 before it becomes a percentage: 0.456 gives 46,
  // and 1.2 gives 100.
  const percent = Math.round(100 * Math.min(Math.max(0, task.progress), 1));
  return (
    <div className={styles.progress} role="progressbar" aria-label="下载进度" aria-valuenow={percent}>
      <i style={{ width: `${percent}%` }} />
    </div>
  );
}
