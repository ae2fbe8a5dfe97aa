import { offlineDownloadKeepAlive } from '../../../../platform/offline_download_keep_alive';
import { countKeptFiles, keepAppFiles } from '../../../../platform/offline_start';
import { onTakeOver, takeOver } from '../../../../platform/other_tabs';
import { NotStoredError } from '../../../../services/offline_store/not_stored_error';
import {
  RoutebookOfflineCacheKeys,
  type RoutebookOfflineRootType,
} from '../../../../services/offline_store/offline_cache_keys';
import {
  RoutebookOfflineDownloadTask,
  type RoutebookOfflineManifest,
} from '../../../../services/offline_store/offline_records';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../../services/offline_store/routebook_offline_cache_store';
import { registerDownloadStop } from '../../../../services/offline_store/running_download';
import { loginChanges, loginOwnerKey, storedUser } from '../../../../services/stored_login';
import { Events } from '../../../../utils/events';
import { provider } from '../../../../utils/notifier';
import { attempt, oneAtATime } from '../../../../utils/promises';
import { DestinationApi } from '../../../destination/data/destination_api';
import { BookkeepingApi } from '../../../itinerary/expense_book/data/bookkeeping_api';
import { ItineraryApi } from '../../../itinerary/trip/data/itinerary_api';
import type { TripArticleItem } from '../../../itinerary/trip/data/trip_models';
import { RoadbookArticleApi } from '../../../roadbook/data/article_api';
import { RoadbookDetailApi } from '../../../roadbook/data/roadbook_detail_api';
import { contentSummaryOf, type RoutebookOfflineContentSummary } from './content_summary';
import { contentsOf } from './contents';
import { DownloadRun } from './download_run';
import { manifestOf, withCurrentLook } from './manifest';
import { PatientApiService } from './patience';
import { type DownloadContents, named } from './place_and_article';
import { estimateOf, type RoutebookOfflineEstimateResult } from './size_estimate';
import type { DownloadSources } from './sources';

/** Thrown by a download that the user has paused or cancelled. */
export class RoutebookOfflineDownloadPausedException extends Error {}
export class RoutebookOfflineDownloadCancelledException extends Error {}

interface DownloadOptions {
  /** Whether the videos of articles are also downloaded. */
  cacheArticleVideos?: boolean;
  /** The version of the content, as in the list of trips. */
  version?: number;
}
interface TripOptions extends DownloadOptions {
  /** The articles of the trip, if they are known already. */
  articleListSeed?: readonly TripArticleItem[];
}

const titles: Record<RoutebookOfflineRootType, string> = {
  itinerary: '行程下载中',
  roadbook: '路书下载中',
  article: '攻略下载中',
  poi: '地点下载中',
};

/** The downloads on this device. They share files. Each file is deleted with the last download that needs it. */
export class RoutebookOfflineDownloadService {
  /** Each stored step of the running download, and the root key of each download that has ended or was cancelled. */
  readonly onTaskChanged = new Events<RoutebookOfflineDownloadTask>();
  readonly onTaskRemoved = new Events<string>();
  /** The running download. There is only one at a time. */
  private active?: { run: DownloadRun; end: Promise<RoutebookOfflineManifest> };

  constructor(
    private readonly store: RoutebookOfflineCacheStore,
    private readonly sources: DownloadSources,
    private readonly askServer: (cancel: AbortSignal) => Promise<unknown>,
  ) {
    loginChanges().listen(() => {
      const run = this.active?.run;
      const owner = run?.task.owner;
      if (owner && owner !== loginOwnerKey(storedUser())) run.fail(new Error('The login has changed'));
    });
    onTakeOver(rootKey => {
      if (this.active?.run.task.rootKey === rootKey) this.active.run.stop('paused');
    });
    registerDownloadStop(async () => {
      this.active?.run.stop('paused');
      await this.active?.end.catch(() => {});
    });
  }

  /** These four resolve when the download is complete, and reject if it ends before that. */
  downloadItinerary(tripUid: string, options: TripOptions = {}) {
    return this.download('itinerary', tripUid, options);
  }
  downloadRoadbook(bookUid: string, options: DownloadOptions = {}) {
    return this.download('roadbook', bookUid, options);
  }
  downloadArticle(articleUid: string, options: DownloadOptions = {}) {
    return this.download('article', articleUid, { cacheArticleVideos: true, ...options });
  }
  downloadPoi(poiUid: string, options: DownloadOptions = {}) {
    return this.download('poi', poiUid, { cacheArticleVideos: true, ...options });
  }
  /** Continues a download that was paused, has failed or was interrupted. */
  async resumeDownload(rootType: RoutebookOfflineRootType, rootUid: string): Promise<RoutebookOfflineManifest> {
    const task = (await this.loadDownloadTaskMap()).get(RoutebookOfflineCacheKeys.rootKey(rootType, rootUid));
    if (!task) throw new Error('offline download task not found');
    if (rootType === 'itinerary') return this.downloadItinerary(rootUid, task);
    if (rootType === 'roadbook') return this.downloadRoadbook(rootUid, task);
    return rootType === 'article' ? this.downloadArticle(rootUid, task) : this.downloadPoi(rootUid, task);
  }

  private async download(
    rootType: RoutebookOfflineRootType,
    rootUid: string,
    { articleListSeed, ...options }: TripOptions,
  ): Promise<RoutebookOfflineManifest> {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    if (this.active)
      throw new Error(
        this.active.run.task.rootKey === rootKey
          ? 'offline download is already active'
          : 'another offline download is active',
      );
    const { store, askServer } = this;
    const onStep = (step: RoutebookOfflineDownloadTask) => {
      this.onTaskChanged.emit(step);
      if (!run.cancel.aborted)
        offlineDownloadKeepAlive.update(rootKey, step.progress, step.stageMessage || titles[rootType]);
    };
    const run = new DownloadRun({ store, askServer, onStep }, this.taskFor(rootType, rootUid, options));
    const end = this.inThisTab(rootKey, () => {
      run.task = this.taskFor(rootType, rootUid, options); // another tab may have stored more of it
      return this.runToEnd(run, contentsOf(run, this.sources, articleListSeed));
    }).finally(() => {
      this.active = undefined;
    });
    this.active = { run, end };
    return end;
  }
  /** Continues the task of an earlier run, if there is one. */
  private taskFor(
    rootType: RoutebookOfflineRootType,
    rootUid: string,
    { version, cacheArticleVideos = false }: DownloadOptions,
  ): RoutebookOfflineDownloadTask {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    const earlier = this.store.loadDownloadTaskMap().get(rootKey);
    const finished = this.store.loadManifestMap().get(rootKey);
    const { owner } = earlier ?? finished ?? { owner: loginOwnerKey(storedUser()) };
    const fresh = RoutebookOfflineDownloadTask.fromJson({ rootType, rootUid, owner, startedAtMs: Date.now() });
    return {
      ...(earlier ?? fresh),
      status: 'downloading',
      stageMessage: '', // the old message may say that the download has failed
      leftOutList: [], // this time they may be available
      version: version ?? earlier?.version,
      cacheArticleVideos,
    };
  }

  /** Another tab that runs this download pauses it first. */
  private async inThisTab<T>(rootKey: string, work: () => T): Promise<Awaited<T>> {
    const release = await takeOver(rootKey);
    try {
      await this.store.inTurn(async () => {}); // reads what the other tab has stored
      return await work();
    } finally {
      release?.();
    }
  }

  private async runToEnd(run: DownloadRun, contents: DownloadContents) {
    const { rootKey, rootType } = run.task;
    offlineDownloadKeepAlive.start(rootKey, titles[rootType]);
    try {
      await run.record(await this.store.withWhatIsThere(run.task));
      await contents.download();
      await run.complete(contents.lookThrough);
      await run.complete(() => this.keepApp(run));
      const manifest = await manifestOf(run.task, this.store);
      await run.record({ progress: 1, stageMessage: run.task.currentStage && '已完成离线数据整理' });
      run.throwIfStopped();
      await this.store.saveManifest(manifest);
      if (run.stopReason === 'cancelled') throw new RoutebookOfflineDownloadCancelledException();
      this.onTaskRemoved.emit(rootKey);
      return manifest;
    } catch (error) {
      throw await this.endEarly(run, run.failure ?? error);
    } finally {
      offlineDownloadKeepAlive.stop(rootKey);
    }
  }
  /** A download is useless if the app itself cannot start without a network. */
  private async keepApp(run: DownloadRun) {
    const onLoad = async () => {
      if (!run.cancel.aborted) await run.record({ stageMessage: '正在保存应用文件，没网也能打开' });
    };
    // The rest has another name once more files are kept, so `complete` sees that some have come.
    const rest = `the files of the app after ${await attempt('Nobody knows what is kept', countKeptFiles)}`;
    await run.optional(rest, async () => {
      const hasRoom = await run.whileRunning(keepAppFiles(onLoad));
      if (!hasRoom) await run.leaveOut([rest]);
    });
  }
  /** Stores how the download has ended. Returns the error for the caller. */
  private async endEarly(run: DownloadRun, error: unknown): Promise<unknown> {
    const { rootKey, stageMessage } = run.task;
    if (run.stopReason === 'cancelled') {
      await this.store.removeDownload(rootKey);
      this.onTaskRemoved.emit(rootKey);
      return new RoutebookOfflineDownloadCancelledException();
    }
    const isPaused = run.stopReason === 'paused';
    if (!isPaused) console.debug(`Download failed: ${error}`);
    await attempt('The end of a download was not stored', () =>
      run.record(
        isPaused
          ? { status: 'paused' }
          : { status: 'failed', lastErrorMessage: String(error), stageMessage: stageMessage || '下载失败' },
      ),
    );
    return isPaused ? new RoutebookOfflineDownloadPausedException() : error;
  }

  /** Pauses a download. `resumeDownload` continues it. */
  async pauseDownload(rootType: RoutebookOfflineRootType, rootUid: string) {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    if (await this.stopActive(rootKey, 'paused')) return;
    await this.store.inTurn(async () => {
      const task = this.store.loadDownloadTaskMap().get(rootKey);
      if (task) await this.store.saveTask({ ...task, status: 'paused' });
    });
  }
  /** Cancels an unfinished download and deletes an earlier one of the same content. Returns false if there is none. */
  async cancelDownload(rootType: RoutebookOfflineRootType, rootUid: string): Promise<boolean> {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    if (await this.stopActive(rootKey, 'cancelled')) return true;
    return this.store.loadDownloadTaskMap().has(rootKey) && this.store.removeDownload(rootKey);
  }
  /** Deletes a download, finished or not. */
  async removeRoot(rootType: RoutebookOfflineRootType, rootUid: string) {
    const rootKey = RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
    if (!(await this.stopActive(rootKey, 'cancelled'))) await this.store.removeDownload(rootKey);
  }
  /** Resolves with true when this download has stopped, and with false if it is not running. */
  private async stopActive(rootKey: string, reason: 'paused' | 'cancelled'): Promise<boolean> {
    offlineDownloadKeepAlive.stop(rootKey); // the host may still show a download from before the app was killed
    if (this.active?.run.task.rootKey !== rootKey) {
      await this.inThisTab(rootKey, () => {});
      return false;
    }
    const { run, end } = this.active;
    run.stop(reason);
    await end.catch(error => {
      if (error instanceof NotStoredError) throw error;
    });
    return true;
  }

  async loadManifestMap(): Promise<Map<string, RoutebookOfflineManifest>> {
    const manifests = this.store.loadManifestMap();
    this.offerLost();
    const entries = [...manifests].map(
      async ([rootKey, manifest]) => [rootKey, await withCurrentLook(manifest, this.store)] as const,
    );
    return new Map(await Promise.all(entries));
  }
  /** A full browser may have deleted finished downloads. The user can start them again. */
  private readonly offerLost = oneAtATime(async () => {
    for (const manifest of this.store.loadManifestMap().values())
      await attempt('A download was not checked', async () => {
        if (await this.store.hasJson(manifest.detailCacheKey)) return;
        const task = await this.store.reopen(manifest);
        if (task) this.onTaskChanged.emit(task);
      });
  });
  /** A download that was interrupted by the end of the app counts as paused. */
  async loadDownloadTaskMap(): Promise<Map<string, RoutebookOfflineDownloadTask>> {
    const tasks = this.store.loadDownloadTaskMap();
    const running = this.active?.run.task.rootKey;
    for (const [rootKey, task] of tasks)
      if (task.status === 'downloading' && rootKey !== running)
        tasks.set(rootKey, { ...task, status: 'paused', stageMessage: '下载已中断，可继续下载' });
    return tasks;
  }

  async estimateTripDownloadSize(
    rootType: 'itinerary' | 'roadbook',
    uid: string,
  ): Promise<RoutebookOfflineEstimateResult> {
    const daysOf = {
      itinerary: async () => (await this.sources.trips.getTripMainDetail(uid)).data.dayList,
      roadbook: async () => (await this.sources.roadbooks.getBookDetail(uid)).data.dayInfoList,
    }[rootType];
    const stops = (await daysOf()).flatMap(day => day.dayPoiList.map(stop => stop.poiUid));
    return estimateOf(named(stops).length);
  }
  buildContentSummary(manifest: RoutebookOfflineManifest): Promise<RoutebookOfflineContentSummary> {
    return contentSummaryOf(manifest, this.store);
  }
}

export const routebookOfflineDownloadServiceProvider = provider(() => {
  const api = new PatientApiService();
  const store = routebookOfflineCacheStoreProvider();
  return new RoutebookOfflineDownloadService(
    store,
    {
      trips: new ItineraryApi(api, store),
      roadbooks: new RoadbookDetailApi(api, store),
      places: new DestinationApi(api, store),
      articles: new RoadbookArticleApi(api, store),
      books: new BookkeepingApi(api),
    },
    cancel => api.get('/app/common/getMapKey', { cancel }),
  );
});
