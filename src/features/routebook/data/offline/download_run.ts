import { ApiException, isCancellation, isLoginRefused } from '../../../../network/api_exception';
import { isConnectionLost, isLikelyNetworkError } from '../../../../network/network_error_util';
import { TransportError } from '../../../../network/transport';
import { isInOfflineStore } from '../../../../services/offline_store/file_names';
import { downloadAddresses, localPathsIn } from '../../../../services/offline_store/media_addresses';
import { mediaUrlMap } from '../../../../services/offline_store/media_url_map';
import { NotStoredError } from '../../../../services/offline_store/not_stored_error';
import type { RoutebookOfflineDownloadTask } from '../../../../services/offline_store/offline_records';
import type { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import { hasLogin } from '../../../../services/stored_login';
import type { Json } from '../../../../utils/json';
import { fewAtOnce, oneAtATime } from '../../../../utils/promises';
import { addressesIn, type MediaChange } from './local_media';

type Task = RoutebookOfflineDownloadTask;

/** Told which part of some work is done. */
export type Report = (done: number) => Promise<void>;

interface Surroundings {
  store: RoutebookOfflineCacheStore;
  /** Told of each step. */
  onStep: (task: Task) => void;
  /** Any answer tells that the server can be reached. */
  askServer: (cancel: AbortSignal) => Promise<unknown>;
}

/** One run of a download, from its start or its resumption to its end. All that it stores is listed in its task. */
export class DownloadRun {
  stopReason?: 'paused' | 'cancelled';
  /** What ended the run too early, other than the user. */
  failure?: unknown;
  private readonly end = new AbortController();
  private readonly isLoggedIn = hasLogin();

  constructor(
    private readonly surroundings: Surroundings,
    public task: Task,
  ) {}

  get cancel() {
    return this.end.signal;
  }
  stop(reason: 'paused' | 'cancelled') {
    if (this.stopReason !== 'cancelled') this.stopReason = reason;
    this.end.abort();
  }
  fail(error: unknown) {
    this.failure ??= error;
    this.end.abort();
  }
  throwIfStopped() {
    if (this.cancel.aborted) throw new TransportError('cancel');
  }

  readJson(key: string) {
    return this.surroundings.store.readJson(key);
  }
  async record(change: Partial<Task>) {
    this.task = { ...this.task, ...change };
    const { store, onStep } = this.surroundings;
    await store.saveTask(this.task).finally(() => onStep(this.task));
  }
  /** Where stored articles lead, to be fetched at the end. */
  recordLinks({ poiUids = [], articleUids = [] }: { poiUids?: readonly string[]; articleUids?: readonly string[] }) {
    const { pendingNestedPoiUidList, pendingNestedArticleUidList, poiUidList, articleUidList } = this.task;
    const missing = (stored: readonly string[], ...linked: (readonly string[])[]) =>
      distinct(...linked).filter(uid => !stored.includes(uid));
    return this.record({
      pendingNestedPoiUidList: missing(poiUidList, pendingNestedPoiUidList, poiUids),
      pendingNestedArticleUidList: missing(articleUidList, pendingNestedArticleUidList, articleUids),
    });
  }
  /** Stores a payload, then lists it with all files that it names. */
  keepJson(key: string, payload: Json, list: () => Partial<Task>) {
    const { store } = this.surroundings;
    return store.inTurn(async () => {
      await store.writeJson(key, payload);
      const media = localPathsIn(payload).filter(isInOfflineStore);
      await this.record({ ...list(), imagePathList: distinct(this.task.imagePathList, media) });
    });
  }
  keepDocument(bytes: Uint8Array<ArrayBuffer>, relativePath: string) {
    const { store } = this.surroundings;
    return store.inTurn(async () => {
      const path = await store.writeBinaryFile(bytes, relativePath);
      await this.record({ downloadFilePathList: distinct(this.task.downloadFilePathList, [path]) });
    });
  }

  /** The payload with files of the device in the place of its pictures and videos, as far as they can be had. */
  async withLocalMedia(payload: Json, change: MediaChange, scope: string, report?: Report): Promise<Json> {
    const files = new Map<string, string>();
    const addresses = addressesIn(payload, change);
    let done = 0;
    await fewAtOnce(addresses, 4, async url => {
      await this.optional(`the file ${url}`, async () => {
        files.set(url, `file://${await this.fetchFile(scope, url)}`);
      });
      await report?.(++done / addresses.length);
    });
    await mediaUrlMap.save();
    return change(payload, url => files.get(url));
  }
  private async fetchFile(scope: string, url: string): Promise<string> {
    let failure: unknown = new Error('no web address');
    for (const downloadUrl of downloadAddresses(url))
      try {
        return await this.surroundings.store.cacheArticleBinary({ scope, url, downloadUrl }, this.cancel, path =>
          this.record({ imagePathList: distinct(this.task.imagePathList, [path]) }),
        );
      } catch (error) {
        if (isCancellation(error) || error instanceof NotStoredError) throw error;
        failure = error;
      }
    throw failure;
  }

  /** Goes on without what cannot be had. But what would fail everything that is left ends the run. */
  async optional(what: string, work: () => Promise<unknown>, isLastTry = false): Promise<void> {
    this.throwIfStopped();
    try {
      await work();
    } catch (error) {
      if (!this.cancel.aborted && (await this.concernsAll(error))) this.fail(error);
      this.throwIfStopped();
      // A phone that changes its network loses what it was just asking for, and nothing else.
      if (isConnectionLost(error) && !isLastTry) return this.optional(what, work, true);
      console.debug(`Downloaded without ${what}: ${error}`);
    }
  }
  private async concernsAll(error: unknown): Promise<boolean> {
    if (error instanceof NotStoredError || (this.isLoggedIn && isLoginRefused(error))) return true;
    return isOutage(error) && !(await this.isServerThere());
  }
  private readonly isServerThere = oneAtATime(() =>
    this.surroundings.askServer(this.cancel).then(
      () => true,
      error => !isOutage(error),
    ),
  );

  /** Waits for a request that cannot be cancelled no longer than the run lasts. */
  whileRunning<T>(request: Promise<T>): Promise<T> {
    const end = new Promise<never>((_, reject) => {
      this.cancel.addEventListener('abort', () => reject(new TransportError('cancel')));
    });
    return Promise.race([request, end]);
  }
}

/** Whether nothing is there that could answer, rather than an answer that something is amiss. */
function isOutage(error: unknown): boolean {
  const codes = error instanceof ApiException ? [error.status, error.code] : [];
  if (error instanceof TransportError) codes.push(error.response?.status);
  return isLikelyNetworkError(error) || codes.some(code => [429, 502, 503, 504].includes(code ?? 0));
}

export const distinct = (...lists: (readonly string[])[]) => [...new Set(lists.flat())];
