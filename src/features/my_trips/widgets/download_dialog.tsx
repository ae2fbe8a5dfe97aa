/*
 * Asks the user to confirm a download and whether to include the articles' videos. The dialog
 * keeps only the state of the checkbox. It passes this on in the answer and uses it to pick the
 * size that is shown. The estimate loads on its own and does not hold up the download button.
 */
import { useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { useResult } from '../../../utils/use_result';
import { Button } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import { RoundCheck } from '../../../widgets/round_check';
import { routebookOfflineDownloadServiceProvider } from '../data/offline/offline_download_service';
import { estimateLabel } from '../data/offline/size_estimate';
import type { DownloadableJourney } from '../data/start_download';
import styles from './download_dialog.module.css';

/**
 * The presence of an answer means "download". The flag inside it only decides about videos, so
 * callers must not take false for a refusal.
 */
interface Answer {
  cacheArticleVideos: boolean;
}

/** Shows what a download will contain. Resolves with nothing if the user does not want it. */
export const showDownloadDialog = (journey: DownloadableJourney) =>
  nav.show<Answer>(close => <RoutebookDownloadDialog journey={journey} onClose={close} />, { dismissible: false });

interface Props {
  journey: DownloadableJourney;
  /**
   * Called without an answer when the user closes the dialog.
   */
  onClose: (answer?: Answer) => void;
}

function RoutebookDownloadDialog({ journey, onClose }: Props) {
  // Videos are left out unless the user asks for them.
  const [cacheArticleVideos, setVideos] = useState(false);
  return (
    <DialogCard title="下载路书" className={styles.card} onClose={() => onClose()}>
      <p>将路书数据保存到手机。即使网络不佳或离线，也能随时查看。</p>
      <Estimate journey={journey} hasVideos={cacheArticleVideos} />
      <label className={styles.videos}>
        <input type="checkbox" checked={cacheArticleVideos} onChange={() => setVideos(!cacheArticleVideos)} />
        <RoundCheck isChecked={cacheArticleVideos} />
        下载攻略中视频
      </label>
      <p className={styles.notice}>建议行程确定后再下载路书，否则后续变动需重新下载。</p>
      <Button size="l" onClick={() => onClose({ cacheArticleVideos })}>
        立即下载
      </Button>
      <p className={styles.time}>预计5-10分钟下载完成</p>
    </DialogCard>
  );
}

function Estimate({ journey, hasVideos }: { journey: DownloadableJourney; hasVideos: boolean }) {
  const { rootType, rootUid } = journey;
  const service = routebookOfflineDownloadServiceProvider();
  // The request does not mention videos. The one result serves both positions of the checkbox, and
  // `estimateLabel` picks the text to match.
  const { status, value } = useResult(() => service.estimateTripDownloadSize(rootType, rootUid));
  // Without a value, any status other than "loading" is shown as a failed estimate. The user can
  // start the download all the same.
  if (!value) return <strong>{status === 'loading' ? '正在计算预计大小...' : '预计大小计算失败，请稍后重试'}</strong>;
  return (
    <p>
      预计数据大小 <strong>{estimateLabel(value, hasVideos)}</strong>，具体以实际下载为准。
    </p>
  );
}
