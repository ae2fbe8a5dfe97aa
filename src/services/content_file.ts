import { download } from '../network/transport';
import { files } from '../platform/files';
import { type OutgoingFile, openWithApp, saveToAlbum, saveToDownloads } from '../platform/outgoing_files';
import { attempt } from '../utils/promises';
import { toLocalImagePath } from './image_files';
import { downloadedFile } from './offline_store/downloaded_media';
import { isInOfflineStore } from './offline_store/file_names';

/**
 * The file that a text of the server names. Such a text could name any file of the device, so only downloaded files and
 * files from the web are given.
 */
export async function contentFile(address: string, cancel?: AbortSignal): Promise<Blob> {
  const url = address.trim();
  const path = toLocalImagePath(downloadedFile(url) ?? url) ?? '';
  const stored = isInOfflineStore(path) ? await files.read(path) : undefined;
  const file = stored ?? (/^https?:\/\//i.test(url) ? await download(url, cancel) : undefined);
  if (!file?.size) throw new Error('There is no such file');
  return file;
}

/** Opens a document in another app. If no app takes it, or the user has left, it goes to the user's downloads. */
export async function handOver(file: OutgoingFile, isAwaited = () => true): Promise<{ opened: boolean }> {
  const opened = isAwaited() && ((await attempt('No app took the document', () => openWithApp(file))) ?? false);
  if (!opened) await saveToDownloads(file);
  return { opened };
}

/** Puts a picture of the web or of the offline store into the photo album. */
export async function saveImageFromUrl(image: string, name: string): ReturnType<typeof saveToAlbum> {
  try {
    const file = await contentFile(image);
    (await createImageBitmap(file)).close(); // fails if the file is no picture
    return await saveToAlbum(name, new Uint8Array(await file.arrayBuffer()));
  } catch (error) {
    console.debug(`A picture was not saved: ${error}`);
    return 'failed';
  }
}

/** What the user is told afterwards. */
export const saveMessages = {
  saved: '已保存到相册',
  cancelled: '',
  noPermission: '没有相册权限，请在系统设置中开启',
  failed: '保存失败，请稍候重试',
};
