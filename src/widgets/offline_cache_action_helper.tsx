import { CircleCheckBig } from 'lucide-react';
import { nav } from '../navigation/navigator';
import { AppActionSheet } from './action_sheet';
import { Button } from './button';
import { DialogCard } from './dialog';
import styles from './offline_cache_action_helper.module.css';

export type OfflineCacheMenuAction = 'loading' | 'cache' | 'manage' | 'share' | 'feedback';

/** Shared by pages whose content can be downloaded. */
export const OfflineCacheActionHelper = {
  /** The "更多操作" sheet; `manifest` describes the downloaded copy, if there is one. */
  showMoreSheet: (isDownloading: boolean, manifest?: { totalBytes: number }) =>
    AppActionSheet.show<OfflineCacheMenuAction>('更多操作', [
      offlineOption(isDownloading, manifest),
      { label: '分享给朋友', value: 'share' },
      { label: '问题反馈', value: 'feedback' },
    ]),

  /** The label of the entry that leads to the downloaded copy. */
  cacheLabel: (isDownloading: boolean, manifest?: { totalBytes: number }) =>
    offlineOption(isDownloading, manifest).label,

  formatBytes: (bytes: number): string => {
    if (bytes < 1) return '0K';
    const kilobytes = bytes / 1024;
    return kilobytes < 1024 ? `${rounded(kilobytes)}K` : `${rounded(kilobytes / 1024)}M`;
  },

  showCacheSuccessDialog: (leftOutCount = 0) =>
    nav.show<void>(close => <CacheSuccessDialog leftOutCount={leftOutCount} onClose={() => close()} />, {
      dismissible: false,
    }),

  openCacheManage: () => nav.push('/cache/manage'),
};

function offlineOption(isDownloading: boolean, manifest?: { totalBytes: number }) {
  if (isDownloading) return { label: '下载中，请稍候~', value: 'loading', enabled: false } as const;
  if (!manifest) return { label: '下载到本地(没网也能看)', value: 'cache' } as const;
  return { label: `已下载(${OfflineCacheActionHelper.formatBytes(manifest.totalBytes)})`, value: 'manage' } as const;
}

const rounded = (amount: number) => amount.toFixed(amount < 100 ? 1 : 0);

const CacheSuccessDialog = ({ leftOutCount, onClose }: { leftOutCount: number; onClose: () => void }) => (
  <DialogCard title="下载成功" onClose={onClose}>
    <CircleCheckBig size={48} strokeWidth={1.6} className={styles.icon} />
    <p className={styles.text}>
      已下载到本地，可在<strong>个人中心-下载管理</strong>中查看。
      {leftOutCount > 0 && `有${leftOutCount}项内容未能下载。`}
    </p>
    <Button size="l" onClick={onClose}>
      我知道啦
    </Button>
  </DialogCard>
);
