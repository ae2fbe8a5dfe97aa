import { downloadAddresses } from './media_addresses';
import { mediaUrlMap } from './media_url_map';

/** The file into which an address was downloaded, if any. The address may now ask for another size of the picture. */
export function downloadedFile(url: string): string | undefined {
  if (mediaUrlMap.isEmpty()) return undefined; // most users have downloaded nothing, and lists ask for many pictures
  const path = mediaUrlMap.pathOf(url) ?? downloadAddresses(url).map(mediaUrlMap.pathOf).find(Boolean);
  return path && `file://${path}`;
}
