import { OfflineCacheActionHelper } from '../../../widgets/offline_cache_action_helper';
import { ShareChannelItem, ShareSheet } from '../../../widgets/share_sheet';
import type { DestinationPoiDetail } from '../../destination/data/poi_models';
import { copyOf } from '../../routebook/data/offline_state';
import { downloadFromPage } from '../../routebook/widgets/page_download';
import { openFeedback } from './poi_links';

/** What else can be done with a place. */
export async function showMoreSheet(poi: DestinationPoiDetail) {
  const { poiUid } = poi;
  const { isDownloading, manifest } = copyOf('poi', poiUid).state;
  const choice = await OfflineCacheActionHelper.showMoreSheet(isDownloading, manifest);
  if (choice === 'cache') await downloadFromPage('poi', poiUid);
  if (choice === 'manage') await OfflineCacheActionHelper.openCacheManage();
  if (choice === 'share') await ShareSheet.show([ShareChannelItem.wechatSession(shareConfig(poi))]);
  if (choice === 'feedback') await openFeedback(poi);
}

const shareConfig = ({ poiUid, cnName, enName = '', sketch = '', imageList }: DestinationPoiDetail) => ({
  title: `${cnName} ${enName}`.trim() || '素材详情',
  description: sketch,
  webPageUrl: '',
  miniProgramPath: `/subPackage/pages/poi/poi?fromShare=true&uid=${encodeURIComponent(poiUid)}`,
  thumbUrl: imageList[0],
});
