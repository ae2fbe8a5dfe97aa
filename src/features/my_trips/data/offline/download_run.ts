import { isCancellation, isLoginRefused } from '../../../../network/api_exception';
import { isConnectionLost } from '../../../../network/network_error_util';
import { TransportError } from '../../../../network/transport';
import { downloadedFile } from '../../../../services/offline_store/downloaded_media';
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
import { isOutage, Patience, statusOf, wait } from './patience';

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
  /** What did not come since this was last emptied, though it may come yet. */
  readonly missing = new Set<string>();
  stopReason?: 'paused' | 'cancelled';
  /** What ended the run too early, other than the user. */
  failure?: unknown;
  private readonly end = new AbortController();
  readonly isDry: boolean = false;
  readonly isLoggedIn = hasLogin();
  private readonly missingBefore: readonly string[];
  private readonly fileHosts = new Patience();

  constructor(
    protected readonly surroundings: Surroundings,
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
  keepJson(key: string, body: Json, list: () => Partial<Task> = () => ({})) {
    return this.surroundings.store.inTurn(() => this.writeJson(key, body, list));
  }
  /** The same for one that lies there, as it is by then. */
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
    await this.record({ ...list(), imagePathList: distinct(this.task.imagePathList, media) });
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
    const files = await this.fetchFiles(filesIn(payload, change), scope, report);
    return change(payload, url => files.get(url));
  }
  /** Fetches what a stored payload still names of the web. */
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
    if (files.size) await mediaUrlMap.save();
    return files;
  }
  private async fetchFile(scope: string, url: string): Promise<string> {
    let failure: unknown = new NothingThereError('no web address');
    for (const downloadUrl of downloadAddresses(url))
      try {
        const fetch = () =>
          this.surroundings.store.cacheArticleBinary({ scope, url, downloadUrl }, this.cancel, path =>
            this.record({ imagePathList: distinct(this.task.imagePathList, [path]) }),
          );
        return await (isOperatorFile(url)
          ? this.fileHosts.ask(new URL(downloadUrl).host, fetch, this.cancel)
          : fetch());
      } catch (error) {
        if (isCancellation(error) || error instanceof NotStoredError) throw error;
        if (isNothingThere(failure)) failure = error; // one host may lack what another is only too busy to give
      }
    throw failure;
  }

  /** Goes on without what does not come now. But what would fail everything that is left ends the run. */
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
      // A phone that changes its network loses what it was just asking for, and nothing else.
      if (isConnectionLost(error) && !isLastTry) return this.optional(what, work, { mayComeLater, isLastTry: true });
      console.debug(`Not downloaded: ${what}: ${error}`);
      if (!mayComeLater || isNothingThere(error) || isLoginRefused(error)) await this.leaveOut([what]);
      else this.missing.add(what);
    }
  }
  private leaveOut(what: readonly string[]) {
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
   * Looks through all of it again until nothing is missing, as long as something comes. What then did not come in the run
   * before either is left out; anything else that is missing ends the run.
   */
  async complete(lookThrough: () => Promise<unknown>) {
    let pause = 1000;
    for (;;) {
      const before = [...this.missing];
      this.missing.clear();
      await lookThrough();
      if (!this.missing.size) return;
      const hasSomethingCome = !before.length || before.some(what => !this.missing.has(what));
      pause = hasSomethingCome ? 1000 : 2 * pause;
      if (pause > 8000) break;
      await wait(pause, this.cancel);
    }
    const missing = [...this.missing];
    const again = missing.filter(what => this.missingBefore.includes(what));
    await this.record({ missingList: missing });
    if (again.length && (await this.isServerThere())) await this.leaveOut(again);
    const rest = missing.filter(what => !this.task.leftOutList.includes(what));
    if (rest.length) throw new Error(`Still missing: ${rest.join(', ')}`);
  }

  /** Waits for a request that cannot be cancelled no longer than the run lasts. */
  whileRunning<T>(request: Promise<T>): Promise<T> {
    const end = new Promise<never>((_, reject) => {
      this.cancel.addEventListener('abort', () => reject(new TransportError('cancel')));
    });
    return Promise.race([request, end]);
  }
}

/** Pictures may also be written out in full, or be missing. */
const filesIn = (payload: Json, change: MediaChange) =>
  addressesIn(payload, change).filter(url => downloadAddresses(url).length);

/** The server has answered that it does not have it. */
export class NothingThereError extends Error {}

const isNothingThere = (error: unknown) =>
  error instanceof NothingThereError || statusOf(error).some(code => code === 404 || code === 410);

/** Tells what a download lacks, without asking for anything or storing it. */
export class DryRun extends DownloadRun {
  override readonly isDry = true;
  override async record(change: Partial<Task>) {
    this.task = { ...this.task, ...change };
  }
  override async fetchFiles(addresses: readonly string[]) {
    for (const url of addresses) if (!downloadedFile(url)) await this.optional(`the file ${url}`);
    return new Map<string, string>();
  }
  override async optional(what: string) {
    if (!this.task.leftOutList.includes(what)) this.missing.add(what);
  }
}

export const distinct = (...lists: (readonly string[])[]) => [...new Set(lists.flat())];
