import { files } from '../platform/files';
import { ownPath } from '../platform/own_path';
import { downloadedFile } from './offline_store/downloaded_media';

/** The path of the file that a text names, or undefined for a picture of the web. */
export function toLocalImagePath(text: string): string | undefined {
  const trimmed = text.trim();
  if (trimmed.startsWith('file://')) return trimmed.slice('file://'.length);
  if (/^((https?:)?\/\/|assets\/)/i.test(trimmed)) return undefined;
  return trimmed.startsWith('/') || trimmed.includes('/routebook_offline_cache/') ? trimmed : undefined;
}

/** The file of a picture. A picture of the web has one if it was downloaded: it shows at once and needs no network. */
export const fileOfPicture = (path: string) => toLocalImagePath(path) ?? toLocalImagePath(downloadedFile(path) ?? '');

/** An address that shows the picture in <img>, CSS or a canvas; undefined when the device has no such file. */
export async function buildAppImageProvider(path: string): Promise<string | undefined> {
  const own = ownPath(fileOfPicture(path) ?? '');
  const file = own && (await files.url(own));
  return file ?? (toLocalImagePath(path) === undefined ? path || undefined : undefined);
}
