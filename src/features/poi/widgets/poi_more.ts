import { OfflineCacheActionHelper } from '../../../widgets/offline_cache_action_helper';
import { shareMiniProgram } from '../../../widgets/share_sheet';
import { copyOf } from '../../my_trips/data/offline_state';
import { downloadFromPage } from '../../my_trips/widgets/page_download';
import type { DestinationPoiDetail } from '../data/poi_models';
import { openFeedback } from './poi_links';

/** Further actions for a place. */
export async function showMoreSheet(poi: DestinationPoiDetail) {
  const { poiUid } = poi;
  const { isDownloading, isDone, manifest } = copyOf('poi', poiUid).state;
  const choice = await OfflineCacheActionHelper.showMoreSheet(isDownloading, isDone ? manifest : undefined);
  if (choice === 'cache') await downloadFromPage('poi', poiUid);
  if (choice === 'manage') await OfflineCacheActionHelper.openCacheManage();
  if (choice === 'share') await sharePoi(poi);
  if (choice === 'feedback') await openFeedback(poi);
}

const sharePoi = ({ poiUid, cnName, enName = '', sketch, imageList }: DestinationPoiDetail) =>
  shareMiniProgram({
    title: `${cnName} ${enName}`.trim() || '素材详情',
    description: sketch,
    path: `/subPackage/pages/poi/poi?fromShare=true&uid=${encodeURIComponent(poiUid)}`,
    thumbUrl: imageList[0],
  });
