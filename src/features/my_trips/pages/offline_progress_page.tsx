/*
 * Follows one download by its root key and lets the user change it. The page draws `copy`, which
 * holds a task, a manifest or neither, and hands `change` to the buttons. `change` freezes the
 * shown state, runs the work, reloads the downloads and then either shows the new state or closes
 * the page. Without a task and a manifest, `Nothing` takes the place of the progress.
 */
import { useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import type { RoutebookOfflineProgressPageArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { delay, succeeds } from '../../../utils/promises';
import { toast } from '../../../utils/toast';
import { PageNav } from '../../../widgets/page_nav';
import { LoadingView, StateView } from '../../../widgets/state_view';
import {
  copyOfKey,
  type OfflineCopy,
  refreshDownloads,
  routebookOfflineDownloadTaskProvider,
  routebookOfflineManifestProvider,
} from '../data/offline_state';
import { DownloadControls } from '../widgets/download_controls';
import { DownloadStages } from '../widgets/download_stages';
import { DownloadStatus } from '../widgets/download_status';
import { DownloadedContents } from '../widgets/downloaded_contents';
import styles from './offline_progress_page.module.css';

/** The progress of a download, with buttons to pause, continue or delete it. */
export default function OfflineProgressPage({ rootKey, name }: RoutebookOfflineProgressPageArgs) {
  const page = useEntry();
  const known = useValue(copyOfKey(rootKey));
  /** The old state, which is shown while a change is running. */
  const [before, setBefore] = useState<OfflineCopy>();
  // While `before` is set it hides every update of `known`, so the page does not flicker through
  // the states in between.
  const copy = before ?? known;
  const { task, manifest, isDone } = copy;
  // Stays undefined when there is neither a task nor a manifest, which is how the page below knows
  // that it has nothing to show.
  const rootType = (task ?? manifest)?.rootType;

  const change = async (work: () => Promise<unknown>, farewell?: string) => {
    setBefore(known);
    // Waits at least 400 ms, so that a hasty second tap does not undo the change.
    const isDone = await succeeds('A download was not changed', () => Promise.all([work(), delay(400)]));
    if (!isDone) toast.text('操作失败，请稍候重试');
    // Runs after a failure too, since failed work may still have changed part of what is stored.
    await refreshDownloads();
    // Read from the notifier, because `known` still has the value from the render in which the
    // change began.
    const now = copyOfKey(rootKey).state;
    // The page stays open if anything of the download is left, for example after a failed cancel.
    // When it does close, `before` stays set, so the old contents remain visible until the page
    // has gone.
    if (!farewell || now.task || now.manifest) return setBefore(undefined);
    // If the user has already left the page, the farewell is not shown.
    if (nav.entries.includes(page)) toast.text(farewell);
    page.close();
  };
  return (
    <>
      <PageNav title="下载进度" />
      {rootType ? (
        <div className={styles.page}>
          <DownloadStatus name={name} task={task} leftOutCount={manifest?.leftOutList.length} />
          {isDone && manifest && <DownloadedContents key={manifest.updatedAtMs} manifest={manifest} />}
          {['itinerary', 'roadbook'].includes(rootType) && <DownloadStages task={task} />}
        </div>
      ) : (
        <Nothing />
      )}
      <DownloadControls copy={copy} isBusy={before !== undefined} change={change} />
    </>
  );
}

/**
 * "No downloads" may be said only once both manifests and tasks are loaded. Until then their
 * absence proves nothing.
 */
function Nothing() {
  const manifests = useValue(routebookOfflineManifestProvider());
  const tasks = useValue(routebookOfflineDownloadTaskProvider());
  if (!manifests.value || !tasks.value) return <LoadingView />;
  return <StateView image="/images/search_empty.svg" text="暂无下载内容" />;
}
