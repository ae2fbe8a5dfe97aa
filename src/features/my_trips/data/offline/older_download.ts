import {
  filesOf,
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../../services/offline_store/offline_records';
import { hashOf } from '../../../../services/offline_store/payloads';
import type { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import { contentsOf } from './contents';
import { DryRun } from './download_run';
import type { DownloadSources } from './sources';

/**
 * Checks a finished download without asking the server. Older releases called a download finished even if parts were
 * missing, and a full browser may have deleted some. Returns a task to continue it, or nothing if it is complete.
 */
export async function unfinishedPart(
  manifest: RoutebookOfflineManifest,
  store: RoutebookOfflineCacheStore,
  sources: DownloadSources,
): Promise<RoutebookOfflineDownloadTask | undefined> {
  const { rootType, rootUid, owner, version, cacheArticleVideos, detailCacheKey } = manifest;
  if (!(await store.hasJson(detailCacheKey))) {
    const known = { rootType, rootUid, owner, version, cacheArticleVideos, startedAtMs: Date.now(), status: 'failed' };
    return RoutebookOfflineDownloadTask.fromJson(known);
  }
  const stored = await store.readJson(detailCacheKey);
  const task = await store.withWhatIsThere({
    ...RoutebookOfflineDownloadTask.fromJson(RoutebookOfflineManifest.toJson(manifest)),
    imagePathList: manifest.articleImagePathList,
    startedAtMs: Date.now(),
    status: 'failed',
    currentStage: 'finalize',
    currentStageIndex: 3,
    detailHash: hashOf(stored ?? null),
  });
  const run = new DryRun({ store, onStep: () => {}, askServer: async () => {} }, task);
  await contentsOf(run, sources).lookThrough();
  const { size } = run.missing;
  if (!size) return undefined;
  console.debug(`An older download lacks ${[...run.missing].join(', ')}`);
  const there = filesOf(task).length;
  return { ...task, progress: there / (there + size) };
}
