import { isObject, type Json } from '../../utils/json';
import { downloadedFile } from './downloaded_media';
import { mediaPath } from './file_names';
import { downloadAddresses, textsIn } from './media_addresses';

/**
 * Renews a stored copy and keeps its downloaded files: each address becomes the path of the file that was fetched from
 * it. `scope` is the folder of the record's media.
 */
export function withDownloadedFiles(renewed: Json, earlier: Json | undefined, scope: string): Json {
  const downloaded = new Set([...textsIn(earlier)].filter(text => text.startsWith('file://')));
  if (!downloaded.size) return renewed;
  const files = new Map<string, string>();
  for (const url of textsIn(renewed)) {
    if (!/^(https?:)?\/\//i.test(url)) continue;
    const ownFiles = [url, ...downloadAddresses(url)].map(form => `file://${mediaPath(scope, form, form)}`);
    const file = [downloadedFile(url) ?? '', ...ownFiles].find(each => downloaded.has(each));
    if (file) files.set(url, file);
  }
  return replaceTexts(renewed, files);
}

function replaceTexts(json: Json, replacements: ReadonlyMap<string, string>): Json {
  if (typeof json === 'string') return replacements.get(json) ?? json;
  if (Array.isArray(json)) return json.map(each => replaceTexts(each, replacements));
  if (!isObject(json)) return json;
  return Object.fromEntries(
    Object.entries(json).map(([key, value]) => [key, value === undefined ? value : replaceTexts(value, replacements)]),
  );
}
