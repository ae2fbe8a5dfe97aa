import { nav } from '../../../navigation/navigator';
import { isCancellation } from '../../../network/api_exception';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import { provider } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { OfflineCacheActionHelper } from '../../../widgets/offline_cache_action_helper';
import { ShareChannelItem, ShareSheet } from '../../../widgets/share_sheet';
import type { DestinationPoiDetail } from '../../destination/data/poi_models';
import { routebookOfflineDownloadServiceProvider } from '../../routebook/data/offline_download_service';
import { routebookOfflineManifestProvider } from '../../routebook/data/offline_state';
import { openFeedback } from './poi_links';

/** The places that are being downloaded. */
const running = provider(() => new Set<string>());

/** What else can be done with a place. */
export async function showMoreSheet(poi: DestinationPoiDetail) {
  const { poiUid } = poi;
  const choice = await OfflineCacheActionHelper.showMoreSheet(running().has(poiUid), downloadOf(poiUid));
  if (choice === 'cache') await download(poiUid);
  if (choice === 'manage') await OfflineCacheActionHelper.openCacheManage();
  if (choice === 'share') await ShareSheet.show([ShareChannelItem.wechatSession(shareConfig(poi))]);
  if (choice === 'feedback') await openFeedback(poi);
}

const downloadOf = (poiUid: string) =>
  routebookOfflineManifestProvider().state.value?.get(RoutebookOfflineCacheKeys.rootKey('poi', poiUid));

const shareConfig = ({ poiUid, cnName, enName = '', sketch = '', imageList }: DestinationPoiDetail) => ({
  title: `${cnName} ${enName}`.trim() || '素材详情',
  description: sketch,
  webPageUrl: '',
  miniProgramPath: `/subPackage/pages/poi/poi?fromShare=true&uid=${poiUid}`,
  thumbUrl: imageList[0],
});

/** Keeps the place for reading without a network. The download goes on when the page is left. */
async function download(poiUid: string) {
  const page = nav.topPage;
  const isShown = () => page !== undefined && nav.entries.includes(page);
  if (downloadOf(poiUid)) return toast.text('已下载到本地');
  toast.text('下载中，请稍候~');
  running().add(poiUid);
  try {
    await routebookOfflineDownloadServiceProvider().downloadPoi(poiUid);
    await routebookOfflineManifestProvider().refresh();
    if (isShown()) await OfflineCacheActionHelper.showCacheSuccessDialog();
  } catch (error) {
    console.debug(`The place was not downloaded: ${error}`);
    if (isShown()) toast.text(isCancellation(error) ? '已取消下载' : '下载失败，请稍候重试');
  } finally {
    running().delete(poiUid);
  }
}
