import { CircleCheckBig, CloudDownload } from 'lucide-react';
import { useValue } from '../../../utils/notifier';
import { Button, IconButton } from '../../../widgets/button';
import { Spinner } from '../../../widgets/spinner';
import { percentOf } from '../data/download_stages';
import { type MyTripItem, uidOf } from '../data/my_trip_models';
import { copyOf } from '../data/offline_state';
import { downloadableOf, openDownload } from './offline_download_actions';
import styles from './trip_download.module.css';

interface Props {
  trip: MyTripItem;
}

/** The state of the trip's download. A paused or failed download also has a task. */
const useCopy = (trip: MyTripItem) => useValue(copyOf(trip.tripType, uidOf(trip)));

export function CoverDownloadButton({ trip }: Props) {
  const { task, isDownloading, isDone } = useCopy(trip);
  return (
    <Button
      size="s"
      look={isDone ? 'primary' : 'outline'}
      className={`${styles.onCover} ${isDone ? '' : styles.open}`}
      onClick={() => openDownload(downloadableOf(trip))}
    >
      {isDownloading && <Spinner size={11} />}
      {task ? '查看进度' : isDone ? '路书已下载' : '下载路书'}
    </Button>
  );
}

export function DownloadIconButton({ trip }: Props) {
  const { isDownloading, isDone } = useCopy(trip);
  return (
    <IconButton
      label={isDone ? '已下载' : '下载'}
      className={isDone ? styles.done : ''}
      onClick={() => openDownload(downloadableOf(trip))}
    >
      {isDownloading ? <Spinner size={18} /> : isDone ? <CircleCheckBig size={18} /> : <CloudDownload size={19} />}
    </IconButton>
  );
}

/** The progress bar along the upper edge of the trip's card. */
export function DownloadProgress({ trip }: Props) {
  const { task } = useCopy(trip);
  if (!task) return null;
  const percent = percentOf(task);
  return (
    <div className={styles.progress} role="progressbar" aria-label="下载进度" aria-valuenow={percent}>
      <i style={{ width: `${percent}%` }} />
    </div>
  );
}
