/*
 * Turns a task into a heading, a coloured tag, a percentage with a bar and one or two lines of
 * text. A missing task stands for a finished download in each of these parts, so callers must
 * handle the case of no download at all before they use this. The name falls back to a general
 * title if it is missing or empty.
 */
import type { RoutebookOfflineDownloadTask } from '../../../services/offline_store/offline_records';
import { Tag } from '../../../widgets/tag';
import { percentOf } from '../data/download_stages';
import styles from './download_status.module.css';

/**
 * The keys are the statuses of a task, plus "done" for when there is none.
 */
const looks = {
  done: { tone: 'green', label: '已完成' },
  downloading: { tone: 'blue', label: '下载中' },
  paused: { tone: 'grey', label: '已暂停' },
  failed: { tone: 'red', label: '下载中断' },
} as const;

interface Props {
  name?: string;
  /** Missing for a complete download. */
  task?: RoutebookOfflineDownloadTask;
  /** The number of files that a complete download lacks. */
  leftOutCount?: number;
}

/** The progress of a download. */
export function DownloadStatus({ name, task, leftOutCount = 0 }: Props) {
  const status = task?.status ?? 'done';
  const percent = percentOf(task);
  const { tone, label } = looks[status];
  const hint = hintOf(task);
  return (
    <section className={styles.card} data-status={status}>
      <header className={styles.header}>
        <h2 className={styles.name} data-lines="2">
          {name || '离线下载'}
        </h2>
        <Tag tone={tone}>{label}</Tag>
      </header>
      <p className={styles.summary}>
        <strong>{percent}%</strong>
        <span>{task ? summaryOf(task) : doneText(leftOutCount)}</span>
      </p>
      <div className={styles.bar} role="progressbar" aria-label="下载进度" aria-valuenow={percent}>
        <i style={{ width: `${percent}%` }} />
      </div>
      {hint && <p className={styles.hint}>{hint}</p>}
    </section>
  );
}

/**
 * The task's own message takes precedence. A download that has just started has an empty one, and
 * then nothing is shown beside the percentage until a message arrives.
 */
const summaryOf = ({ stageMessage, status }: RoutebookOfflineDownloadTask) =>
  stageMessage || { downloading: '', paused: '下载已暂停', failed: '下载中断' }[status];
/**
 * A count of 0 gives the plain text, and 3 gives "下载完成，3项内容未能下载".
 */
const doneText = (leftOutCount: number) => (leftOutCount ? `下载完成，${leftOutCount}项内容未能下载` : '下载完成');
function hintOf(task?: RoutebookOfflineDownloadTask): string | undefined {
  if (!task) return '路书已完成离线下载，可在无网络环境下查看';
  const { status, currentDayIndex, totalDayCount } = task;
  if (status === 'paused') return '已暂停，已下载内容会保留';
  if (status === 'failed') return '下载中断，可继续重试';
  // Both numbers must be above 0. Day 2 of 5 reads "第2/5天", while an index or a total of 0 gives
  // no hint instead of a line such as "0/0".
  return currentDayIndex > 0 && totalDayCount > 0
    ? `当前正在处理第${currentDayIndex}/${totalDayCount}天内容`
    : undefined;
}
