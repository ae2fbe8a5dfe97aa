import { download } from '../../../network/transport';
import { files } from '../../../platform/files';
import { saveToAlbum } from '../../../platform/outgoing_files';
import { isInOfflineStore } from '../../../services/offline_store/file_names';
import { toLocalImagePath } from '../../../widgets/image_source';

/** Puts the poster of a WeChat group into the photo album. */
export async function saveGroupPoster(image: string): ReturnType<typeof saveToAlbum> {
  try {
    const poster = await fileOf(image);
    (await createImageBitmap(poster)).close(); // fails with anything that is no picture
    return await saveToAlbum(`group_poster_${Date.now()}`, new Uint8Array(await poster.arrayBuffer()));
  } catch (error) {
    console.debug(`A group's poster was not saved: ${error}`);
    return 'failed';
  }
}

/** A notification can name any file: of the device's, only those that were downloaded leave the app. */
async function fileOf(image: string): Promise<Blob> {
  const path = toLocalImagePath(image);
  if (path === undefined && /^https?:\/\//i.test(image)) return download(image);
  const file = path !== undefined && isInOfflineStore(path) && (await files.read(path));
  if (!file) throw new Error('There is no such picture');
  return file;
}
