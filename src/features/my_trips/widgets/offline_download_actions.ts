import { nav } from '../../../navigation/navigator';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import { toast } from '../../../utils/toast';
import { myTripListProvider } from '../data/my_trip_list';
import { type MyTripItem, uidOf } from '../data/my_trip_models';
import { copyOfKey, isOtherDownloading } from '../data/offline_state';
import { type DownloadableJourney, startDownload } from '../data/start_download';
import { showDownloadDialog } from './download_dialog';
import { tellEarlyEnd } from './early_end';

export const downloadableOf = (trip: MyTripItem): DownloadableJourney => ({
  rootType: trip.tripType,
  rootUid: uidOf(trip),
  version: trip.version,
  name: trip.name,
});

/** Opens the page that shows the trip's download. If there is no download yet, the user is asked first. */
export async function openDownload(journey: DownloadableJourney) {
  const { rootType, rootUid, name } = journey;
  const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
  const { task, manifest } = copyOfKey(rootKey).state;
  if (!rootUid) return toast.text('路书信息缺失');
  if (isOtherDownloading(rootKey)) return toast.text('请等待其他路书下载完成！');
  if (!task && !manifest) {
    const answer = await showDownloadDialog(journey);
    if (!answer) return;
    download(journey, answer.cacheArticleVideos);
  }
  await nav.push('/routebook/offline-progress', { rootKey, name });
}

async function download({ name, ...root }: DownloadableJourney, cacheArticleVideos: boolean) {
  try {
    await startDownload(root, cacheArticleVideos);
    await myTripListProvider().refresh();
  } catch (error) {
    tellEarlyEnd(error, root);
  }
}
