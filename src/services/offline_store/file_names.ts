import { documentsDirectory } from '../../platform/files';
import { base64Url } from '../../utils/base64_url';

export const offlineDirectory = `${documentsDirectory}/routebook_offline_cache`;

/** The absolute path of a file of the store; undefined when the path is empty or would leave the store's folder. */
export function offlinePath(relativePath: string): string | undefined {
  const path = relativePath.trim().replace(/^\/+/, '');
  return path && !leavesFolder(path) ? `${offlineDirectory}/${path}` : undefined;
}
export function isInOfflineStore(path: string): boolean {
  return path.startsWith(`${offlineDirectory}/`) && !leavesFolder(path);
}
// Uids become folders, and uids come from links, notifications and the server.
function leavesFolder(path: string) {
  return /[\\\0]/.test(path) || path.split('/').some(segment => segment === '.' || segment === '..');
}

const payloadFolder = `${offlineDirectory}/json/`;
export const payloadPath = (key: string) => `${payloadFolder}${safeName(key)}.json`;
export const isPayload = (path: string) => path.startsWith(payloadFolder);

/** Where the picture, video or sound of an address lies, once it was fetched from `downloadUrl`. */
export function mediaPath(scope: string, url: string, downloadUrl: string): string | undefined {
  const name = safeName(url.trim()) + mediaExtension(url.trim(), downloadUrl.trim());
  return offlinePath(`article_images/${scope.trim()}/${name}`);
}

/** A file name for any text. Files stored long ago are found by it, so it never changes. */
export function safeName(text: string): string {
  const bytes = new TextEncoder().encode(text);
  if (bytes.length > 90) return `h${fnv1a64Hex(bytes)}_${bytes.length}`; // more than 120 characters of base64
  return base64Url(bytes).replaceAll('=', '');
}

/** The hash as a signed number: a minus sign may stand among the leading zeros. */
function fnv1a64Hex(bytes: Uint8Array): string {
  let hash = 0xcbf29ce484222325n;
  for (const byte of bytes) hash = BigInt.asUintN(64, (hash ^ BigInt(byte)) * 0x100000001b3n);
  return BigInt.asIntN(64, hash).toString(16).padStart(16, '0');
}

const pictureExtensions = ['.jpg', '.png', '.webp', '.gif', '.pdf'];
const playedExtensions = ['.mp4', '.mov', '.m3u8', '.m4v', '.webm', '.mp3', '.aac', '.wav'];

export function mediaExtension(url: string, downloadUrl: string): string {
  const downloaded = pathOf(downloadUrl);
  return (
    pictureExtension(downloaded) ??
    playedExtensions.find(ending => (downloaded ?? downloadUrl.toLowerCase()).endsWith(ending)) ??
    pictureExtension(pathOf(url)) ??
    '.img'
  );
}
function pictureExtension(path: string | undefined) {
  return path?.endsWith('.jpeg') ? '.jpg' : pictureExtensions.find(ending => path?.endsWith(ending));
}
function pathOf(url: string): string | undefined {
  try {
    return new URL(url, 'https://host').pathname.toLowerCase();
  } catch {
    return undefined;
  }
}
