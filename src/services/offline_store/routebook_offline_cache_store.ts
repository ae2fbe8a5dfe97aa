import { download } from '../../network/transport';
import { files } from '../../platform/files';
import { type Json, tryParseJson, writeJson } from '../../utils/json';
import { provider } from '../../utils/notifier';
import { attempt } from '../../utils/promises';
import { StorageUtil } from '../../utils/storage_util';
import { inTurn } from '../in_turn';
import { isOfAnotherUser } from '../stored_login';
import { DownloadIndex, isShownAs, rootKeyOf } from './download_index';
import { isInOfflineStore, isPayload, mediaPath, offlineDirectory, offlinePath, payloadPath } from './file_names';
import { localPathsIn } from './media_addresses';
import { mediaUrlMap, mediaUrlMapKey } from './media_url_map';
import { NotStoredError } from './not_stored_error';
import { payloadKeysOfRoot, RoutebookOfflineCacheKeys, type RoutebookOfflineRootType } from './offline_cache_keys';
import { filesOf, RoutebookOfflineDownloadTask, RoutebookOfflineManifest } from './offline_records';

/** It changes when a download is finished or removed. */
export const finishedDownloadsKey = 'routebook_offline_manifest_map';
/** Files of removed downloads that are still to be deleted. */
const removedFilesKey = 'routebook_offline_removed_file_list';

interface MediaSource {
  /** Folder of the record that the file belongs to. */
  scope: string;
  /** The address in the record. The file is found by this address later. */
  url: string;
  /** Where the file is fetched from. */
  downloadUrl: string;
}

/**
 * Server payloads and files kept for reading without a network.
 * Reads answer undefined for whatever is missing or broken; a failed write, as on a full device, throws.
 */
export class RoutebookOfflineCacheStore {
  private readonly manifests = new DownloadIndex(finishedDownloadsKey, RoutebookOfflineManifest);
  private readonly tasks = new DownloadIndex('routebook_offline_download_task_map', RoutebookOfflineDownloadTask);

  /**
   * Runs one piece of work at a time, in all tabs of a browser together. A download first stores a file and then lists
   * it. Without turns, another call could delete the file in between, because no download lists it yet.
   */
  inTurn<T>(work: () => Promise<T>): Promise<T> {
    const indexes = [this.manifests.key, this.tasks.key, mediaUrlMapKey, removedFilesKey];
    return inTurn('offline store', async () => {
      await StorageUtil.renew(indexes);
      return work();
    });
  }

  async readJson(key: string): Promise<Json | undefined> {
    return readPayload(payloadPath(key));
  }
  /** Fails where the device cannot tell. */
  async hasJson(key: string): Promise<boolean> {
    return (await files.read(payloadPath(key))) !== undefined;
  }
  async writeJson(key: string, value: unknown) {
    await write(payloadPath(key), new Blob([writeJson(value)], { type: 'application/json' }));
  }
  /** For a copy that is only a by-product: if it cannot be stored, the request still succeeds. */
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
    await write(path, new Blob([bytes]));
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

  /**
   * Gives the local copy of a picture, video or sound. It is fetched only if no earlier download has it. `list` notes
   * the file in its download. Call `mediaUrlMap.save` after several files: it stores their addresses.
   */
  async cacheArticleBinary(
    { scope, url, downloadUrl }: MediaSource,
    cancel?: AbortSignal,
    list: (path: string) => Promise<unknown> = async () => {},
  ): Promise<string> {
    const source = downloadUrl.trim();
    const ownPath = mediaPath(scope, url, source);
    if (!ownPath) throw new Error('scope is not allowed');
    if (!/^https?:\/\//i.test(source)) throw new Error('downloadUrl is no web address'); // else the app's own pages
    const take = async (path: string) => {
      // The record's own address leads to the file as well, because later answers of the server name only that address.
      mediaUrlMap.record(path, source, url.trim(), url.trim().replaceAll('&amp;', '&'));
      await list(path);
      return path;
    };
    const known = await this.inTurn(async () => {
      const earlier = mediaUrlMap.pathOf(source);
      if (earlier && (await readFile(earlier))) return take(earlier);
      if (earlier) await mediaUrlMap.forgetFiles([earlier]);
      return (await readFile(ownPath)) && take(ownPath);
    });
    if (known) return known;
    const file = await fetchMedia(source, cancel);
    return this.inTurn(async () => {
      await write(ownPath, file);
      return take(ownPath);
    });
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
  loadManifestMap() {
    return this.manifests.shown();
  }
  /** Running, paused and failed downloads by root key. */
  loadDownloadTaskMap() {
    return this.tasks.shown();
  }
  /** True if only other users have downloaded it. The current user may not use their copy. */
  isOfOthers(type: RoutebookOfflineRootType, uid: string): boolean {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(type, uid);
    const downloads = [this.manifests, this.tasks].flatMap(index => [...index.all().values()]);
    const owners = downloads.filter(each => rootKeyOf(each) === rootKey);
    return owners.length > 0 && owners.every(isOfAnotherUser);
  }
  /**
   * The task without what is gone, for example after a removal that was cut off. It is fetched again, and so are places
   * and articles that name a lost picture.
   */
  async withWhatIsThere(task: RoutebookOfflineDownloadTask): Promise<RoutebookOfflineDownloadTask> {
    const stored = new Set(await files.list(offlineDirectory));
    const isThere = (path: string) => stored.has(path);
    const isWhole = async (key: string) =>
      isThere(payloadPath(key)) &&
      localPathsIn(await this.readJson(key))
        .filter(isInOfflineStore)
        .every(isThere);
    const whole = async (uids: readonly string[], keyOf: (uid: string) => string) => {
      const are = await Promise.all(uids.map(uid => isWhole(keyOf(uid))));
      return uids.filter((_, i) => are[i]);
    };
    return {
      ...task,
      poiUidList: await whole(task.poiUidList, RoutebookOfflineCacheKeys.poiDetail),
      articleUidList: await whole(task.articleUidList, RoutebookOfflineCacheKeys.articleDetail),
      imagePathList: task.imagePathList.filter(isThere),
      downloadFilePathList: task.downloadFilePathList.filter(isThere),
    };
  }
  /** Call it within a turn: otherwise it could undo what another tab has just listed. */
  saveTask(task: RoutebookOfflineDownloadTask) {
    return keep({ [this.tasks.key]: this.tasks.textWith(task) });
  }
  /** Marks the download as finished. Files that only its earlier version needed are deleted. */
  async saveManifest(manifest: RoutebookOfflineManifest) {
    const rootKey = rootKeyOf(manifest);
    await this.inTurn(() => {
      const earlier = [this.manifests.shown().get(rootKey), this.tasks.shown().get(rootKey)];
      return keep({
        [this.manifests.key]: this.manifests.textWith(manifest),
        [this.tasks.key]: this.tasks.textWithout(rootKey),
        [removedFilesKey]: [...removedFiles(), ...earlier.flatMap(each => (each ? filesOf(each) : []))],
      });
    });
    await this.deleteRemovedFiles();
  }
  /** A finished download whose contents are gone can be continued. Does nothing if it has changed meanwhile. */
  reopen(manifest: RoutebookOfflineManifest): Promise<RoutebookOfflineDownloadTask | undefined> {
    return this.inTurn(async () => {
      const rootKey = rootKeyOf(manifest);
      const isSame = this.manifests.shown().get(rootKey)?.updatedAtMs === manifest.updatedAtMs;
      if (!isSame || this.tasks.shown().has(rootKey)) return undefined;
      const { rootType, rootUid, owner, version, cacheArticleVideos } = manifest;
      const known = { rootType, rootUid, owner, version, cacheArticleVideos };
      const task = RoutebookOfflineDownloadTask.fromJson({ ...known, startedAtMs: Date.now(), status: 'failed' });
      await keep({
        [this.manifests.key]: this.manifests.textWithout(rootKey),
        [this.tasks.key]: this.tasks.textWith(task),
      });
      return task;
    });
  }
  /** Removes a download, finished or not, with all files that no other download needs. False if there is none. */
  async removeDownload(rootKey: string): Promise<boolean> {
    const removed = this.downloads().filter(each => isShownAs(rootKey, each));
    if (!removed.length) return false;
    const files = removed.flatMap(filesOf);
    const forget = () =>
      this.inTurn(() =>
        keep({
          [this.manifests.key]: this.manifests.textWithout(rootKey),
          [this.tasks.key]: this.tasks.textWithout(rootKey),
          [removedFilesKey]: [...removedFiles(), ...files],
        }),
      );
    await forget().catch(async () => {
      // A full device cannot even store this change before the files are deleted.
      await this.inTurn(async () => {
        const others = this.downloads().filter(each => !isShownAs(rootKey, each));
        await deleteFiles(await neededByNone(others, files));
      });
      await forget();
    });
    await this.deleteRemovedFiles();
    return true;
  }
  /** What fails here is done by the next start. */
  deleteRemovedFiles() {
    return this.inTurn(async () => {
      const removed = new Set(removedFiles());
      if (!removed.size) return;
      await attempt('Files of a removed download are still there', async () => {
        // A download that was cut off may have left pictures that it had not yet listed.
        const media = await files.list(`${offlineDirectory}/article_images`);
        await deleteFiles(await neededByNone(this.downloads(), [...removed, ...media]));
        await StorageUtil.setStringList(
          removedFilesKey,
          removedFiles().filter(path => !removed.has(path)),
        );
      });
    });
  }

  /** The downloads of all users, finished or not. */
  private downloads() {
    return [...this.manifests.all().values(), ...this.tasks.all().values()];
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
    const sizes = await Promise.all(paths.map(async path => (await files.read(path))?.size ?? 0));
    return sizes.reduce((total, size) => total + size, 0);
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

async function neededByNone(downloads: readonly Parameters<typeof filesOf>[0][], paths: readonly string[]) {
  const listed = new Set(downloads.flatMap(filesOf));
  const rest = paths.filter(path => !listed.has(path));
  if (!rest.length) return rest;
  // A shared content names the pictures of the download that stored it last. The other downloads do not list these.
  const payloads = await Promise.all([...listed].filter(isPayload).map(readPayload));
  const named = new Set(payloads.flatMap(localPathsIn));
  return rest.filter(path => !named.has(path));
}
const readPayload = async (path: string) => tryParseJson(await (await readFile(path))?.text());

async function fetchMedia(url: string, cancel?: AbortSignal): Promise<Blob> {
  const file = await download(url, cancel);
  // Some hosts report a failure with status 200 and JSON.
  if (!file.size || /json/i.test(file.type)) throw new Error('download binary failed');
  return file;
}

async function write(path: string, file: Blob) {
  await files.write(path, file).catch(error => {
    throw new NotStoredError(`The device did not store a file: ${error}`);
  });
}
const keep = (values: Parameters<typeof StorageUtil.setAll>[0]) => NotStoredError.unless(StorageUtil.setAll(values));

async function deleteFiles(paths: readonly string[]) {
  await files.delete(...paths.filter(isInOfflineStore));
  await mediaUrlMap.forgetFiles(paths);
}
const removedFiles = () => StorageUtil.getStringList(removedFilesKey) ?? [];
