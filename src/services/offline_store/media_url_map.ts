import { isObject, textOf, tryParseJson } from '../../utils/json';
import { provider } from '../../utils/notifier';
import { StorageUtil } from '../../utils/storage_util';
import { isInOfflineStore } from './file_names';
import { NotStoredError } from './not_stored_error';

export const mediaUrlMapKey = 'routebook_offline_image_url_path_map';

const known = provider(() => ({ text: '', paths: new Map<string, string>() }));

/** Tells into which file an address was downloaded. The text is parsed again only after it has changed. */
function load(): Map<string, string> {
  const text = StorageUtil.getString(mediaUrlMapKey) ?? '';
  if (text !== known().text) Object.assign(known(), { text, paths: parse(text) });
  return known().paths;
}
function parse(text: string) {
  const stored = tryParseJson(text);
  const entries = Object.entries(isObject(stored) ? stored : {});
  const trimmed = entries.map(([url, path]) => [url.trim(), textOf(path)?.trim() ?? ''] as const);
  return new Map(trimmed.filter(([url, path]) => url && isInOfflineStore(path)));
}

export const mediaUrlMap = {
  isEmpty: () => load().size === 0,
  pathOf: (url: string) => load().get(url.trim()),
  /** Found at once, but stored only by the next `save`: a download records hundreds of addresses. */
  record: (path: string, ...urls: string[]) => {
    const paths = load();
    for (const url of urls) if (url) paths.set(url, path);
  },
  save: async () => {
    const text = JSON.stringify(Object.fromEntries(load()));
    if (text === (known().text || '{}')) return;
    known().text = text;
    await NotStoredError.unless(StorageUtil.setString(mediaUrlMapKey, text));
  },
  forgetFiles: async (paths: readonly string[]) => {
    const forgotten = new Set(paths);
    for (const [url, path] of load()) if (forgotten.has(path)) load().delete(url);
    await mediaUrlMap.save();
  },
};
