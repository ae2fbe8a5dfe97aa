import { Check } from 'lucide-react';
import type { RoutebookOfflineDownloadTask } from '../../../services/offline_store/offline_records';
import { SectionCard } from '../../../widgets/section_card';
import { Spinner } from '../../../widgets/spinner';
import { Tag } from '../../../widgets/tag';
import { downloadStages } from '../data/download_stages';
import styles from './download_stages.module.css';

/** The steps of a download, and which one is running. */
export const DownloadStages = ({ task }: { task?: RoutebookOfflineDownloadTask }) => (
  <SectionCard title="下载任务">
    <p className={styles.about}>下载内容会按顺序执行，请耐心等待下载完成 ~ </p>
    <ol>
      {downloadStages(task).map(({ title, subtitle, state }, i) => (
        <li key={i} className={styles.stage} data-state={state}>
          <span className={styles.mark}>
            {state === 'completed' && <Check size={12} strokeWidth={3.5} />}
            {state === 'active' && task?.status === 'downloading' && <Spinner size={14} />}
          </span>
          <div className={styles.words}>
            <h3 className={styles.title}>{title}</h3>
            {state === 'active' && <Tag isPill>进行中</Tag>}
            <p className={styles.subtitle}>{subtitle}</p>
          </div>
        </li>
      ))}
    </ol>
  </SectionCard>
);
