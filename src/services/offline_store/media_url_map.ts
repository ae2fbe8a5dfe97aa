import { isObject, textOf, tryParseJson } from '../../utils/json';
import { StorageUtil } from '../../utils/storage_util';
import { isInOfflineStore } from './file_names';
import { NotStoredError } from './not_stored_error';

const mediaUrlMapKey = 'routebook_offline_image_url_path_map';

let known = { text: '', paths: new Map<string, string>() };

/** Into which file an address was downloaded. Read anew only when the stored text has changed. */
function load(): ReadonlyMap<string, string> {
  const text = StorageUtil.getString(mediaUrlMapKey) ?? '';
  if (text !== known.text) known = { text, paths: parse(text) };
  return known.paths;
}
function parse(text: string) {
  const stored = tryParseJson(text);
  const entries = Object.entries(isObject(stored) ? stored : {});
  const trimmed = entries.map(([url, path]) => [url.trim(), textOf(path)?.trim() ?? ''] as const);
  return new Map(trimmed.filter(([url, path]) => url && isInOfflineStore(path)));
}
function save(paths: Map<string, string>) {
  known = { text: JSON.stringify(Object.fromEntries(paths)), paths };
  return NotStoredError.unless(StorageUtil.setString(mediaUrlMapKey, known.text));
}

export const mediaUrlMap = {
  isEmpty: () => load().size === 0,
  pathOf: (url: string) => load().get(url.trim()),
  record: async (path: string, ...urls: string[]) => {
    const news = urls.filter(url => url && load().get(url) !== path);
    if (news.length) await save(new Map([...load(), ...news.map(url => [url, path] as const)]));
  },
  forgetFiles: async (paths: readonly string[]) => {
    const forgotten = new Set(paths);
    const kept = [...load()].filter(([, path]) => !forgotten.has(path));
    if (kept.length < load().size) await save(new Map(kept));
  },
};
