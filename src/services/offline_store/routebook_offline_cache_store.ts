import { download } from '../../network/transport';
import { files } from '../../platform/files';
import { type Json, objectOf, tryParseJson, writeJson } from '../../utils/json';
import { provider } from '../../utils/notifier';
import { attempt } from '../../utils/promises';
import type { Shape } from '../../utils/record';
import { StorageUtil } from '../../utils/storage_util';
import { isInOfflineStore, mediaPath, offlinePath, payloadPath } from './file_names';
import { mediaUrlMap } from './media_url_map';
import { payloadKeysOfRoot, RoutebookOfflineCacheKeys, type RoutebookOfflineRootType } from './offline_cache_keys';
import { filesOf, RoutebookOfflineDownloadTask, RoutebookOfflineManifest } from './offline_records';

const manifestMapKey = 'routebook_offline_manifest_map';
const downloadTaskMapKey = 'routebook_offline_download_task_map';
/** Files of removed downloads that are still to be deleted. */
const removedFilesKey = 'routebook_offline_removed_file_list';

interface MediaSource {
  /** Folder of the record that the file belongs to. */
  scope: string;
  /** The address as the record names it: the file is found again by it. */
  url: string;
  /** Where the file is fetched from. */
  downloadUrl: string;
}

/**
 * Server payloads and files kept for reading without a network.
 * Reads answer undefined for whatever is missing or broken; a failed write, as on a full device, throws.
 */
export class RoutebookOfflineCacheStore {
  async readJson(key: string): Promise<Json | undefined> {
    return tryParseJson(await (await readFile(payloadPath(key)))?.text());
  }
  async writeJson(key: string, value: unknown) {
    await files.write(payloadPath(key), new Blob([writeJson(value)], { type: 'application/json' }));
  }
  /** For copies made on the way, whose failure must not fail the request. */
  async tryWriteJson(key: string, value: unknown): Promise<boolean> {
    try {
      await this.writeJson(key, value);
      return true;
    } catch (error) {
      console.debug(`Offline copy was not stored: ${error}`);
      return false;
    }
  }
  deleteJson(key: string) {
    return files.delete(payloadPath(key));
  }
  async deleteRootTempData(type: RoutebookOfflineRootType, uid: string) {
    for (const key of payloadKeysOfRoot(type, uid)) await this.deleteJson(key);
  }

  /** Answers the file's absolute path. */
  async writeBinaryFile(bytes: Uint8Array<ArrayBuffer>, relativePath: string): Promise<string> {
    const path = offlinePath(relativePath);
    if (!path) throw new Error(`relativePath is ${/^[\s/]*$/.test(relativePath) ? 'empty' : 'not allowed'}`);
    await files.write(path, new Blob([bytes]));
    return path;
  }
  async readBinaryFilePath(relativePath: string): Promise<string | undefined> {
    const path = offlinePath(relativePath);
    return (await readFile(path)) && path;
  }
  async readBinaryFileBytes(relativePath: string): Promise<Uint8Array<ArrayBuffer> | undefined> {
    const file = await readFile(offlinePath(relativePath));
    return file && new Uint8Array(await file.arrayBuffer());
  }

  /** The local copy of a picture, video or sound, fetched only when no earlier download has it. */
  async cacheArticleBinary({ scope, url, downloadUrl }: MediaSource, cancel?: AbortSignal): Promise<string> {
    const source = downloadUrl.trim();
    let path = mediaUrlMap.pathOf(source);
    if (!path || !(await readFile(path))) {
      if (path) await mediaUrlMap.forgetFiles([path]);
      path = mediaPath(scope, url, source);
      if (!path) throw new Error('scope is not allowed');
      if (!/^https?:\/\//i.test(source)) throw new Error('downloadUrl is no web address'); // else the app's own pages
      if (!(await readFile(path))) await files.write(path, await fetchMedia(source, cancel));
    }
    // The record's own address leads there too: it is all that a later answer of the server names.
    await mediaUrlMap.record(path, source, url.trim());
    return path;
  }
  async getCachedArticleBinaryPath({ scope, url, downloadUrl }: MediaSource): Promise<string | undefined> {
    if (!scope.trim() || !url.trim()) return undefined;
    const path = mediaPath(scope, url, downloadUrl);
    return (await readFile(path)) && path;
  }
  deleteFilePath(path: string) {
    return deleteFiles([path]);
  }

  /** Finished downloads by root key. */
  async loadManifestMap() {
    return manifestIndex();
  }
  /** False when the device refused the change: the download must not count as finished then. */
  saveManifestMap(manifests: ReadonlyMap<string, RoutebookOfflineManifest>): Promise<boolean> {
    return StorageUtil.setString(manifestMapKey, indexText(manifests));
  }
  /** Running, paused and failed downloads by root key. */
  async loadDownloadTaskMap() {
    return taskIndex();
  }
  saveDownloadTaskMap(tasks: ReadonlyMap<string, RoutebookOfflineDownloadTask>): Promise<boolean> {
    return StorageUtil.setString(downloadTaskMapKey, indexText(tasks));
  }

  /** Removes a download, whether it is finished or not, with all that no other needs. False when there is none. */
  async removeDownload(rootKey: string): Promise<boolean> {
    const [manifests, tasks] = [manifestIndex(), taskIndex()];
    const removed = [manifests.get(rootKey), tasks.get(rootKey)].filter(each => each !== undefined);
    if (!removed.length) return false;
    manifests.delete(rootKey);
    tasks.delete(rootKey);
    const isStored = await StorageUtil.setAll({
      [manifestMapKey]: indexText(manifests),
      [downloadTaskMapKey]: indexText(tasks),
      [removedFilesKey]: [...removedFiles(), ...removed.flatMap(filesOf)],
    });
    if (!isStored) throw new Error('The device did not store the change');
    await this.deleteRemovedFiles();
    return true;
  }
  /** What fails here is done by the next start. */
  async deleteRemovedFiles() {
    const removed = new Set(removedFiles());
    if (!removed.size) return;
    const needed = new Set([...manifestIndex().values(), ...taskIndex().values()].flatMap(filesOf));
    await attempt('Files of a removed download are still there', async () => {
      await deleteFiles([...removed].filter(path => !needed.has(path)));
      await StorageUtil.setStringList(
        removedFilesKey,
        removedFiles().filter(path => !removed.has(path)),
      );
    });
  }

  async calculateManifestBytes(manifest: RoutebookOfflineManifest): Promise<number> {
    const { rootType, rootUid, detailCacheKey, mapCacheKey, poiUidList, articleUidList } = manifest;
    const keys = [
      detailCacheKey,
      ...(mapCacheKey ? [mapCacheKey] : []),
      ...(rootType === 'itinerary' ? [RoutebookOfflineCacheKeys.itineraryArticleList(rootUid)] : []),
      ...poiUidList.map(RoutebookOfflineCacheKeys.poiDetail),
      ...articleUidList.map(RoutebookOfflineCacheKeys.articleDetail),
    ];
    const paths = [...keys.map(payloadPath), ...manifest.articleImagePathList, ...manifest.downloadFilePathList];
    let total = 0;
    for (const path of paths) total += (await files.read(path))?.size ?? 0;
    return total;
  }
}

export const routebookOfflineCacheStoreProvider = provider(() => {
  const store = new RoutebookOfflineCacheStore();
  store.deleteRemovedFiles();
  return store;
});

/** The file when it exists and has content. */
async function readFile(path: string | undefined): Promise<Blob | undefined> {
  const file = path ? await attempt('Offline file was not read', () => files.read(path)) : undefined;
  return file?.size ? file : undefined;
}

async function fetchMedia(url: string, cancel?: AbortSignal): Promise<Blob> {
  const file = await download(url, cancel);
  if (!file.size) throw new Error('download binary failed');
  return file;
}

async function deleteFiles(paths: readonly string[]) {
  await files.delete(...paths.filter(isInOfflineStore));
  await mediaUrlMap.forgetFiles(paths);
}
const removedFiles = () => StorageUtil.getStringList(removedFilesKey) ?? [];

/** Without the entries that name no download. */
function loadIndex<R extends { rootUid: string; rootKey?: string }>(key: string, { fromJson }: Shape<R>) {
  const index = new Map<string, R>();
  for (const [rootKey, json] of Object.entries(objectOf(tryParseJson(StorageUtil.getString(key))))) {
    const record = fromJson(objectOf(json));
    if (record.rootUid && record.rootKey !== '') index.set(rootKey, record);
  }
  return index;
}
const manifestIndex = () => loadIndex(manifestMapKey, RoutebookOfflineManifest);
const taskIndex = () => loadIndex(downloadTaskMapKey, RoutebookOfflineDownloadTask);
const indexText = (index: ReadonlyMap<string, object>) => JSON.stringify(Object.fromEntries(index));
