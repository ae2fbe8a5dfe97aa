import { isObject, textOf, tryParseJson } from '../../utils/json';
import { provider } from '../../utils/notifier';
import { StorageUtil } from '../../utils/storage_util';
import { isInOfflineStore } from './file_names';
import { NotStoredError } from './not_stored_error';

export const mediaUrlMapKey = 'routebook_offline_image_url_path_map';

/** `unsaved` is kept apart, because another tab may store a new text before this one does. */
const known = provider(() => ({ text: '', paths: new Map<string, string>(), unsaved: new Map<string, string>() }));

/** Tells into which file an address was downloaded. The text is parsed again only after it has changed. */
function load(): Map<string, string> {
  const text = StorageUtil.getString(mediaUrlMapKey) ?? '';
  if (text !== known().text) Object.assign(known(), { text, paths: new Map([...parse(text), ...known().unsaved]) });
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
    for (const paths of [load(), known().unsaved]) for (const url of urls) if (url) paths.set(url, path);
  },
  /** Call it within a turn of the store. */
  save: async () => {
    const text = JSON.stringify(Object.fromEntries(load()));
    if (text === (known().text || '{}')) return;
    known().text = text;
    known().unsaved.clear();
    await NotStoredError.unless(StorageUtil.setString(mediaUrlMapKey, text));
  },
  forgetFiles: async (paths: readonly string[]) => {
    const forgotten = new Set(paths);
    for (const paths of [load(), known().unsaved])
      for (const [url, path] of paths) if (forgotten.has(path)) paths.delete(url);
    await mediaUrlMap.save();
  },
};
