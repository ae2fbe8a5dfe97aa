/*
 * Counts what a finished download contains and shows the kinds that occur in it. The counts are
 * worked out from the manifest after the first render, so the card appears a little later than the
 * rest of its page.
 */
import type { RoutebookOfflineManifest } from '../../../services/offline_store/offline_records';
import { useResult } from '../../../utils/use_result';
import { SectionCard } from '../../../widgets/section_card';
import { routebookOfflineDownloadServiceProvider } from '../data/offline/offline_download_service';
import styles from './downloaded_contents.module.css';

/** The contents of a finished download. */
export function DownloadedContents({ manifest }: { manifest: RoutebookOfflineManifest }) {
  const { value } = useResult(() => routebookOfflineDownloadServiceProvider().buildContentSummary(manifest));
  // Until there is a result, the list of counts is empty and the whole card is left out, without a
  // loading or error text.
  const counts = value
    ? ([
        ['景点', value.scenicCount],
        ['美食', value.foodCount],
        ['地点', value.placeCount],
        ['攻略', value.articleCount],
        ['图片', value.imageCount],
        ['视频', value.videoCount],
      ] as const)
    : [];
  // With 3 sights, 0 restaurants and 12 pictures, only "景点 3" and "图片 12" remain. If all counts
  // are 0, there is no card.
  const shown = counts.filter(([, count]) => count > 0);
  if (!shown.length) return null;
  return (
    <SectionCard title="已下载内容">
      <p className={styles.about}>包含以下内容，无网络时也可查看</p>
      <p className={styles.counts}>
        {shown.map(([label, count]) => (
          <span key={label}>
            {label} <strong>{count}</strong>
          </span>
        ))}
      </p>
    </SectionCard>
  );
}
