import { useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import { useValue } from '../../../utils/notifier';
import { succeeds } from '../../../utils/promises';
import { toast } from '../../../utils/toast';
import { Button, FooterBar } from '../../../widgets/button';
import { showConfirm } from '../../../widgets/dialog';
import { PageNav } from '../../../widgets/page_nav';
import { LoadingView, StateView } from '../../../widgets/state_view';
import { routebookOfflineDownloadServiceProvider } from '../../my_trips/data/offline/offline_download_service';
import { refreshDownloads, routebookOfflineManifestProvider } from '../../my_trips/data/offline_state';
import { type CacheManageItem, cachedItems } from '../data/cached_items';
import { CacheCard, cacheSize } from '../widgets/cache_card';
import styles from './cache_manage_page.module.css';

/** "下载管理": all downloads and their progress. */
export default function CacheManagePage() {
  const { status, value } = useValue(routebookOfflineManifestProvider());
  const { removing, remove } = useRemoval();
  const items = cachedItems(value);
  const total = items.reduce((sum, { manifest }) => sum + manifest.totalBytes, 0);

  const removeOne = async (item: CacheManageItem) => {
    const message = `确定清除“${item.manifest.displayTitle}”的下载数据吗？`;
    if (await ask(message, '清除')) await remove([item], '已清除下载数据', '清除失败，请稍候重试');
  };
  const removeAll = async () => {
    const message = `确定清除全部下载数据（${cacheSize(total)}）吗？`;
    if (await ask(message, '全部清理')) await remove(items, '已清理全部下载数据', '清理失败，请稍候重试');
  };
  const content = () => {
    if (!value)
      return status === 'failed' ? (
        <StateView image="/images/search_empty.svg" text="下载内容加载失败" />
      ) : (
        <LoadingView />
      );
    if (!items.length) return <StateView image="/images/search_empty.svg" text="暂无下载内容" />;
    return (
      <ul className={styles.list}>
        {items.map(item => (
          <CacheCard
            key={item.rootKey}
            item={item}
            isBusy={removing.has(item.rootKey)}
            onRemove={() => removeOne(item)}
          />
        ))}
      </ul>
    );
  };
  return (
    <>
      <PageNav title="下载管理" />
      <div className={styles.page}>{content()}</div>
      {items.length > 0 && (
        <FooterBar>
          <Button size="l" disabled={removing.size > 0} onClick={removeAll}>
            一键清理({cacheSize(total)})
          </Button>
        </FooterBar>
      )}
    </>
  );
}

const ask = (message: string, confirm: string) =>
  showConfirm({ message, confirm, hasButtons: true, dismissible: false });

/** Deletes downloads one after the other. `removing` has the keys of those that are being deleted. */
function useRemoval() {
  const page = useEntry();
  const [removing, setRemoving] = useState<ReadonlySet<string>>(new Set());
  const remove = async (items: readonly CacheManageItem[], success: string, failure: string) => {
    const keys = items.map(({ rootKey }) => rootKey);
    setRemoving(now => new Set([...now, ...keys]));
    const isDone = await succeeds('A download was not removed', async () => {
      const service = routebookOfflineDownloadServiceProvider();
      for (const { rootType, manifest } of items) await service.removeRoot(rootType, manifest.rootUid);
    });
    await refreshDownloads();
    setRemoving(now => new Set([...now].filter(key => !keys.includes(key))));
    if (nav.entries.includes(page)) toast.text(isDone ? success : failure);
  };
  return { removing, remove };
}
