import { files } from '../../platform/files';
import { attempt, within } from '../../utils/promises';
import { StorageUtil } from '../../utils/storage_util';
import { offlineDirectory } from './file_names';
import { mediaUrlMapKey } from './media_url_map';
import { downloadTaskMapKey, manifestMapKey } from './routebook_offline_cache_store';

let stopRunningDownload: () => Promise<unknown> = async () => {};

/** The downloader names here how its running download is cancelled; the promise ends with the download. */
export function registerDownloadStop(stop: () => Promise<unknown>) {
  stopRunningDownload = stop;
}

/** Removes everything kept for offline reading, so that the next user finds nothing of this one. */
export async function clearOfflineStore() {
  await attempt('Running download did not stop', () => within(3000, stopRunningDownload()));
  // Indexes first: an entry without its files would pass for a finished download.
  await Promise.all([manifestMapKey, downloadTaskMapKey, mediaUrlMapKey].map(StorageUtil.remove));
  await files.deleteFolder(offlineDirectory);
}
