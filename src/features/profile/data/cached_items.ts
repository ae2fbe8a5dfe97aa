import {
  type RoutebookOfflineRootType,
  routebookOfflineRootTypes,
} from '../../../services/offline_store/offline_cache_keys';
import type { RoutebookOfflineManifest } from '../../../services/offline_store/offline_records';

/** Something that was downloaded. */
export interface CacheManageItem {
  rootKey: string;
  rootType: RoutebookOfflineRootType;
  manifest: RoutebookOfflineManifest;
}

/** The downloads, newest first. The type of a download is best seen from its key. */
export function cachedItems(manifests: ReadonlyMap<string, RoutebookOfflineManifest> = new Map()): CacheManageItem[] {
  const items = [...manifests].map(([rootKey, manifest]) => {
    const named = routebookOfflineRootTypes.find(type => rootKey.startsWith(`${type}:`));
    return { rootKey, rootType: named ?? manifest.rootType, manifest };
  });
  return items.sort((a, b) => b.manifest.updatedAtMs - a.manifest.updatedAtMs);
}
