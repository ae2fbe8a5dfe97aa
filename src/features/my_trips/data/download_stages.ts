import type { RoutebookOfflineDownloadTask } from '../../../services/offline_store/offline_records';

/** One step in the download of a trip or roadbook, for the download's page. */
export interface DownloadStage {
  title: string;
  subtitle: string;
  state: 'completed' | 'active' | 'pending';
}

/** Without a task the download is complete. The names of its days are then no longer known. */
export function downloadStages(task?: RoutebookOfflineDownloadTask): DownloadStage[] {
  const days = Array.from({ length: task?.totalDayCount ?? 0 }, (_, i) => dayTitle(i, task?.dayDisplayNames[i]));
  const stages = [
    { title: '分析路书内容', running: '正在分析路书内容，规划下载任务' },
    { title: '下载基本信息', running: '正在下载路书基本信息内容' },
    ...days.map(title => ({ title, running: `正在下载${title}` })),
    { title: '整理已下载数据', running: '正在处理已下载的数据，即将下载完成' },
  ];
  const current = task ? task.currentStageIndex : stages.length + 1; // stages count from 1
  return stages.map(({ title, running }, i) => {
    if (i + 1 < current) return { title, subtitle: '已完成', state: 'completed' };
    if (i + 1 > current) return { title, subtitle: '等待下载', state: 'pending' };
    const subtitles = { downloading: running, paused: '已暂停，可继续下载', failed: '下载中断，可继续重试' };
    return { title, subtitle: subtitles[task?.status ?? 'downloading'], state: 'active' };
  });
}

/** The progress of a download. Without a task it is complete. */
export const percentOf = (task?: RoutebookOfflineDownloadTask) =>
  Math.round(100 * Math.min(Math.max(0, task?.progress ?? 1), 1));

const dayTitle = (index: number, name = '') => `第${index + 1}天 ${name.trim()}`.trim();
