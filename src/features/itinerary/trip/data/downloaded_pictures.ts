import { mediaUrlMap } from '../../../../services/offline_store/media_url_map';
import type { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import { isObject, type Json } from '../../../../utils/json';

const localScheme = 'file://';

/**
 * A trip that was downloaded before keeps its pictures when its copy is renewed: an address is written as the file that
 * was fetched from it, wherever it stands now.
 */
export async function withDownloadedPictures(
  trip: Json,
  earlier: Json | undefined,
  tripUid: string,
  store: Pick<RoutebookOfflineCacheStore, 'getCachedArticleBinaryPath'>,
): Promise<Json> {
  const downloaded = textsIn(earlier, text => text.startsWith(localScheme));
  if (!downloaded.size) return trip;
  const files = new Map<string, string>();
  for (const url of textsIn(trip, text => /^https?:/i.test(text))) {
    const source = { scope: `trip_material_${tripUid}`, url, downloadUrl: url };
    const path = mediaUrlMap.pathOf(url) ?? (await store.getCachedArticleBinaryPath(source));
    if (path && downloaded.has(localScheme + path)) files.set(url, localScheme + path);
  }
  return replaceTexts(trip, files);
}

function textsIn(json: Json | undefined, isWanted: (text: string) => boolean, found = new Set<string>()) {
  if (typeof json === 'string' && isWanted(json)) found.add(json);
  else if (Array.isArray(json)) for (const each of json) textsIn(each, isWanted, found);
  else if (isObject(json)) for (const each of Object.values(json)) textsIn(each, isWanted, found);
  return found;
}

function replaceTexts(json: Json, replacements: ReadonlyMap<string, string>): Json {
  if (typeof json === 'string') return replacements.get(json) ?? json;
  if (Array.isArray(json)) return json.map(each => replaceTexts(each, replacements));
  if (!isObject(json)) return json;
  return Object.fromEntries(
    Object.entries(json).map(([key, value]) => [key, value === undefined ? value : replaceTexts(value, replacements)]),
  );
}
