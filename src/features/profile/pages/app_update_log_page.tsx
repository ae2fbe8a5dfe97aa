import { useEffect } from 'react';
import { useValue } from '../../../utils/notifier';
import { Button } from '../../../widgets/button';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { Spinner } from '../../../widgets/spinner';
import { LoadingView, StateView } from '../../../widgets/state_view';
import { Tag } from '../../../widgets/tag';
import { AppUpdateActionHelper } from '../data/app_update_action_helper';
import { type AppUpdateLog, isSameUpdate, publishDateLabel } from '../data/app_update_log';
import { appUpdateLogListProvider } from '../data/app_update_log_list';
import { profileProvider } from '../data/profile';
import styles from './app_update_log_page.module.css';

/** The notes about each release. If a release is newer than the installed one, the user can get it. */
export default function AppUpdateLogPage() {
  const releases = appUpdateLogListProvider();
  const { loading, loadingMore, items, errorMessage, error } = useValue(releases);
  const { hasNewVersion, latestAppUpdate } = useValue(profileProvider());
  useEffect(() => {
    releases.refresh();
  }, [releases]);

  const content = () => {
    if (!items.length && loading) return <LoadingView />;
    if (!items.length && errorMessage)
      return <OfflineNoCacheView error={error} text={errorMessage} onRefresh={releases.refresh} />;
    if (!items.length) return <StateView text="暂无更新记录" />;
    return (
      <>
        <ul className={styles.cards}>
          {items.map((release, i) => (
            <UpdateLogCard
              key={release.id || i}
              release={release}
              isNew={hasNewVersion && isSameUpdate(release, latestAppUpdate)}
            />
          ))}
        </ul>
        {loadingMore && (
          <div className={styles.more}>
            <Spinner size={18} />
          </div>
        )}
      </>
    );
  };
  return (
    <>
      <PageNav title="功能介绍" />
      <div className={styles.page}>
        <ScrollArea className={styles.area} onRefresh={releases.refresh} nearEnd={120} onNearEnd={releases.loadMore}>
          {content()}
        </ScrollArea>
      </div>
    </>
  );
}

const UpdateLogCard = ({ release, isNew }: { release: AppUpdateLog; isNew: boolean }) => (
  <li className={styles.card}>
    <div className={styles.heading}>
      <h2>{release.title || '版本更新'}</h2>
      {isNew && (
        <Tag tone="orange" isPill>
          新版本
        </Tag>
      )}
    </div>
    {release.forceUpdate && (
      <Tag tone="red" isPill>
        强烈建议更新
      </Tag>
    )}
    <p className={styles.notes}>{release.content || '--'}</p>
    <p className={styles.time}>更新时间：{publishDateLabel(release) || '--'}</p>
    {isNew && <Button onClick={AppUpdateActionHelper.handleUpdateTap}>更新APP</Button>}
  </li>
);
