import { isCancellation, isLoginRefused } from '../../../../network/api_exception';
import { isConnectionLost } from '../../../../network/network_error_util';
import { TransportError } from '../../../../network/transport';
import { isInOfflineStore } from '../../../../services/offline_store/file_names';
import { downloadAddresses, isOperatorFile, localPathsIn } from '../../../../services/offline_store/media_addresses';
import { mediaUrlMap } from '../../../../services/offline_store/media_url_map';
import { NotStoredError } from '../../../../services/offline_store/not_stored_error';
import type { RoutebookOfflineDownloadTask } from '../../../../services/offline_store/offline_records';
import { hashOf, payloadOf, withPayload } from '../../../../services/offline_store/payloads';
import type { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import { hasLogin } from '../../../../services/stored_login';
import type { Json, JsonObject } from '../../../../utils/json';
import { fewAtOnce, oneAtATime } from '../../../../utils/promises';
import { addressesIn, type MediaChange } from './local_media';
import { isOutage, isRefusal, Patience, statusOf, wait } from './patience';

type Task = RoutebookOfflineDownloadTask;

/** Reports which fraction of the work is done. */
export type Report = (done: number) => Promise<void>;

interface Surroundings {
  store: RoutebookOfflineCacheStore;
  /** Called after each step. */
  onStep: (task: Task) => void;
  /** Asks the server for anything. Any answer shows that it can be reached. */
  askServer: (cancel: AbortSignal) => Promise<unknown>;
}

/** One run of a download, from its start or resumption to its end. Its task lists everything that it stores. */
export class DownloadRun {
  /** Content that could not be loaded, but may still come, and whether the server has refused it. */
  private readonly missing = new Map<string, boolean>();
  stopReason?: 'paused' | 'cancelled';
  /** The error that ended the run. Missing if the user ended it. */
  failure?: unknown;
  private readonly end = new AbortController();
  readonly isLoggedIn = hasLogin();
  private readonly missingBefore: readonly string[];
  private readonly fileHosts = new Patience();

  constructor(
    private readonly surroundings: Surroundings,
    public task: Task,
  ) {
    this.missingBefore = task.missingList;
  }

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
  record(change: Partial<Task>): Promise<void> {
    this.task = { ...this.task, ...change };
    return this.surroundings.store.inTurn(() => this.recordInTurn({}));
  }
  /** Shows how far the run is. This is stored together with the next content. */
  async report(progress: Partial<Task>) {
    this.task = { ...this.task, ...progress };
    this.surroundings.onStep(this.task);
  }
  /** For changes that belong to a turn which already runs. */
  private async recordInTurn(change: Partial<Task>) {
    this.task = { ...this.task, ...change };
    const { store, onStep } = this.surroundings;
    await store.saveTask(this.task).finally(() => onStep(this.task));
  }
  /** Notes the places and articles that stored articles refer to. They are downloaded at the end. */
  recordLinks({ poiUids = [], articleUids = [] }: { poiUids?: readonly string[]; articleUids?: readonly string[] }) {
    const { pendingNestedPoiUidList, pendingNestedArticleUidList, poiUidList, articleUidList } = this.task;
    const missing = (stored: readonly string[], ...linked: (readonly string[])[]) =>
      distinct(...linked).filter(uid => !stored.includes(uid));
    return this.record({
      pendingNestedPoiUidList: missing(poiUidList, pendingNestedPoiUidList, poiUids),
      pendingNestedArticleUidList: missing(articleUidList, pendingNestedArticleUidList, articleUids),
    });
  }
  /** Stores a payload. Then lists it in the task, together with all files in it. */
  keepJson(key: string, body: Json, list: () => Partial<Task> = () => ({})) {
    return this.surroundings.store.inTurn(() => this.writeJson(key, body, list));
  }
  /** Changes a stored payload in its latest version. */
  changeJson(key: string, change: (payload: JsonObject) => Json) {
    return this.surroundings.store.inTurn(async () => {
      const body = await this.readJson(key);
      if (body === undefined) return;
      const changed = withPayload(body, change(payloadOf(body)));
      const isOwn = key === this.task.detailCacheKey && hashOf(body) === this.task.detailHash;
      await this.writeJson(key, changed, () => (isOwn ? { detailHash: hashOf(changed) } : {}));
    });
  }
  private async writeJson(key: string, body: Json, list: () => Partial<Task>) {
    await this.surroundings.store.writeJson(key, body);
    const media = localPathsIn(body).filter(isInOfflineStore);
    await this.recordInTurn({ ...list(), imagePathList: distinct(this.task.imagePathList, media) });
  }
  keepDocument(bytes: Uint8Array<ArrayBuffer>, relativePath: string) {
    const { store } = this.surroundings;
    return store.inTurn(async () => {
      const path = await store.writeBinaryFile(bytes, relativePath);
      await this.recordInTurn({ downloadFilePathList: distinct(this.task.downloadFilePathList, [path]) });
    });
  }

  /** The payload with local files instead of its pictures and videos, as far as these can be downloaded. */
  async withLocalMedia(payload: Json, change: MediaChange, scope: string, report?: Report): Promise<Json> {
    const files = await this.fetchFiles(filesIn(payload, change), scope, report);
    return change(payload, url => files.get(url));
  }
  /** Downloads the files that a stored payload still refers to on the web. */
  async completeMedia(key: string, change: MediaChange, scope: string) {
    const addresses = filesIn(payloadOf(await this.readJson(key)), change);
    const files = await this.fetchFiles(addresses, scope);
    if (files.size) await this.changeJson(key, payload => change(payload, url => files.get(url)));
  }
  async fetchFiles(addresses: readonly string[], scope: string, report?: Report): Promise<Map<string, string>> {
    const files = new Map<string, string>();
    let done = 0;
    await fewAtOnce(addresses, 4, async url => {
      const fetch = async () => {
        files.set(url, `file://${await this.fetchFile(scope, url)}`);
      };
      await this.optional(`the file ${url}`, fetch, { mayComeLater: isOperatorFile(url) });
      await report?.(++done / addresses.length);
    });
    if (files.size) await this.surroundings.store.inTurn(mediaUrlMap.save);
    return files;
  }
  private async fetchFile(scope: string, url: string): Promise<string> {
    let failure: unknown = new NothingThereError('no web address');
    for (const downloadUrl of downloadAddresses(url))
      try {
        const fetch = () =>
          this.surroundings.store.cacheArticleBinary({ scope, url, downloadUrl }, this.cancel, path =>
            this.recordInTurn({ imagePathList: distinct(this.task.imagePathList, [path]) }),
          );
        return await (isOperatorFile(url)
          ? this.fileHosts.ask(new URL(downloadUrl).host, fetch, this.cancel)
          : fetch());
      } catch (error) {
        if (isCancellation(error) || error instanceof NotStoredError) throw error;
        // A busy host matters more than one that refuses the file, and that one more than a host without it.
        if (isNothingThere(failure) || (isRefusal(failure) && !isNothingThere(error))) failure = error;
      }
    throw failure;
  }

  /** Does work that may fail, and continues without it. A failure that affects everything else ends the run. */
  async optional(
    what: string,
    work: () => Promise<unknown>,
    { mayComeLater = true, isLastTry = false } = {},
  ): Promise<void> {
    this.throwIfStopped();
    if (this.task.leftOutList.includes(what)) return;
    try {
      await work();
    } catch (error) {
      if (!this.cancel.aborted && (await this.concernsAll(error))) this.fail(error);
      this.throwIfStopped();
      // When a phone changes its network, it loses the running request. So this is tried once more.
      if (isConnectionLost(error) && !isLastTry) return this.optional(what, work, { mayComeLater, isLastTry: true });
      console.debug(`Not downloaded: ${what}: ${error}`);
      if (!mayComeLater || isNothingThere(error) || isLoginRefused(error)) await this.leaveOut([what]);
      else this.missing.set(what, isRefusal(error));
    }
  }
  leaveOut(what: readonly string[]) {
    for (const each of what) this.missing.delete(each);
    return this.record({ leftOutList: distinct(this.task.leftOutList, what) });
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

  /**
   * Tries to load what is missing, again and again, as long as something new arrives. What the server refuses a second
   * time is left out, and so is content that was also missing in the run before. If anything else is still missing, the
   * run fails.
   */
  async complete(lookThrough: () => Promise<unknown>) {
    let pause = 1000;
    for (;;) {
      const before = new Map(this.missing);
      this.missing.clear();
      await lookThrough();
      const refused = [...this.missing.keys()].filter(what => before.get(what) && this.missing.get(what));
      if (refused.length) await this.leaveOut(refused);
      if (!this.missing.size) return;
      const hasSomethingCome = !before.size || [...before.keys()].some(what => !this.missing.has(what));
      pause = hasSomethingCome ? 1000 : 2 * pause;
      if (pause > 8000) break;
      await wait(pause, this.cancel);
    }
    const missing = [...this.missing.keys()];
    const again = missing.filter(what => this.missingBefore.includes(what));
    await this.record({ missingList: missing });
    if (again.length && (await this.isServerThere())) await this.leaveOut(again);
    if (this.missing.size) throw new Error(`Still missing: ${[...this.missing.keys()].join(', ')}`);
  }

  /** Waits for a request that cannot be cancelled, but stops waiting when the run ends. */
  whileRunning<T>(request: Promise<T>): Promise<T> {
    const end = new Promise<never>((_, reject) => {
      this.cancel.addEventListener('abort', () => reject(new TransportError('cancel')));
    });
    return Promise.race([request, end]);
  }
}

/** Addresses that can be downloaded. Some pictures are empty or are data URLs. */
const filesIn = (payload: Json, change: MediaChange) =>
  addressesIn(payload, change).filter(url => downloadAddresses(url).length);

/** The server has answered that the content does not exist. */
export class NothingThereError extends Error {}

const isNothingThere = (error: unknown) =>
  error instanceof NothingThereError || statusOf(error).some(code => code === 404 || code === 410);

export const distinct = (...lists: (readonly string[])[]) => [...new Set(lists.flat())];
