/*
 * Collects the names of unsaved trips and of downloads, and shortens each group to one line, trips
 * first.
 */
import { routebookOfflineCacheStoreProvider } from '../../../services/offline_store/routebook_offline_cache_store';
import { ItineraryEditDraftStorage } from '../../itinerary/edit/data/edit_drafts';

/** The user's data that a logout would delete, one line each. Empty if there is none. */
export function onlyOnPhone(): string[] {
  const trips = ItineraryEditDraftStorage.loadAll().map(({ detail }) => detail.name);
  const downloads = [...routebookOfflineCacheStoreProvider().loadManifestMap().values()];
  const titles = downloads.map(({ displayTitle }) => displayTitle);
  return [...named('未保存的路书', trips), ...named('已下载的内容', titles)];
}

function named(what: string, names: readonly string[]): string[] {
  const shown = names.slice(0, 3).map(name => name.trim() || '未命名');
  // This is the total, not the remainder: four names show three and then 等4项, while three names
  // get no ending.
  const rest = names.length > shown.length ? `等${names.length}项` : '';
  // An empty group gives no line at all.
  return names.length ? [`${what}：${shown.join('、')}${rest}`] : [];
}
