/*
 * Collects the files of one download and then writes its contents and manifest. `fetchMedia` is
 * called once per address and remembers the paths; `finish` comes last and lists them. Without
 * `finish`, no manifest tells of the files.
 */
import { isCancellation } from '../../../../network/api_exception';
import { isLikelyNetworkError } from '../../../../network/network_error_util';
import {
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../../services/offline_store/offline_cache_keys';
import { RoutebookOfflineManifest } from '../../../../services/offline_store/offline_records';
import type { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import { currentOwnerKey } from '../../../../services/stored_login';

/** What goes onto the device with a place or an article: first its files and contents, then the entry that says so. */
export class RootCopy {
  /**
   * Taken when the copy is created, so the entry belongs to whoever was logged in at the start.
   */
  private readonly owner = currentOwnerKey();
  /**
   * A set, so a file that two addresses share is listed once.
   */
  private readonly paths = new Set<string>();

  constructor(
    private readonly store: RoutebookOfflineCacheStore,
    private readonly cancel: AbortSignal,
    private readonly rootType: RoutebookOfflineRootType,
    private readonly rootUid: string,
  ) {}

  /** Answers where the file of an address lies; a broken one must not cost the others. */
  async fetchMedia(scope: string, url: string): Promise<string | undefined> {
    try {
      const path = await this.store.cacheArticleBinary({ scope, url, downloadUrl: url }, this.cancel);
      this.paths.add(path);
      return path;
    } catch (error) {
      // A stop or a lost network would hit the following files as well, so both end the download.
      // Other errors, such as a 404, cost this file alone.
      if (isCancellation(error) || isLikelyNetworkError(error)) throw error;
      return undefined;
    }
  }

  async finish(detailCacheKey: string, contents: unknown, about: Partial<RoutebookOfflineManifest>) {
    const { store, owner, rootType, rootUid } = this;
    // Written before the entry: a break in between leaves contents without an entry, not an entry
    // without contents.
    await store.writeJson(detailCacheKey, contents);
    // Empty defaults first and `about` last, so the caller's values win over those set here.
    const manifest: RoutebookOfflineManifest = {
      ...RoutebookOfflineManifest.fromJson({}),
      rootType,
      rootUid,
      owner,
      cacheArticleVideos: true,
      updatedAtMs: Date.now(),
      detailCacheKey,
      articleImagePathList: [...this.paths],
      ...about,
    };
    const entry = { ...manifest, totalBytes: await store.calculateManifestBytes(manifest) };
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    // The other downloads are carried over, and an earlier entry of the same root is replaced.
    const isStored = await store.saveManifestMap(new Map([...(await store.loadManifestMap()), [rootKey, entry]]));
    if (!isStored) throw new Error('The device did not store the download');
    return entry;
  }
}
