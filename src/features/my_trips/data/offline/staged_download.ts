import type { RoutebookOfflineDownloadTask } from '../../../../services/offline_store/offline_records';
import { hashOf, payloadOf, withPayload } from '../../../../services/offline_store/payloads';
import type { Json, JsonObject } from '../../../../utils/json';
import type { DownloadRun, Report } from './download_run';
import type { MediaChange } from './local_media';
import type { DownloadContents, Links, PlacesAndArticles } from './place_and_article';

/** The places and articles of a day. */
export interface DayContents extends Links {
  name: string;
}

/** A trip or a roadbook. */
export interface StagedRoot {
  /** The key under which the trip or roadbook itself is stored. */
  detailKey: string;
  /** Which of its addresses are stored as files, and in which folder. */
  media: MediaChange;
  scope: string;
  /** Loads it from the server. Fails if the server does not have it. */
  load(): Promise<Json | undefined>;
  daysOf(payload: JsonObject): readonly DayContents[];
  /** Stores everything else that does not belong to a day. */
  storeRest(): Promise<void>;
  /** Like `storeRest`, but only what is still missing. */
  completeRest(): Promise<void>;
}

const stages = {
  analysis: '正在分析路书内容，规划下载任务',
  basic_info: '正在下载路书基本信息内容',
  finalize: '正在处理已下载的数据，即将下载完成',
};
/** The stages before the days. After the days comes one last stage. */
const stagesBeforeDays = 2;

export const stagedContents = (run: DownloadRun, root: StagedRoot, items: PlacesAndArticles): DownloadContents => ({
  download: () => downloadInStages(run, root, items),
  lookThrough: async () => {
    await run.completeMedia(root.detailKey, root.media, root.scope);
    await items.completeMedia();
    await root.completeRest();
    // Loads the latest list of days, because the user may have added places.
    for (const day of root.daysOf(payloadOf(await run.readJson(root.detailKey)))) await storeDay(run, items, day);
    await storePending(run, items);
  },
});

/** Downloads a trip or a roadbook in stages. An interrupted download continues at its last stage. */
async function downloadInStages(run: DownloadRun, root: StagedRoot, items: PlacesAndArticles) {
  // This is reported first, because loading the content may take a dozen requests.
  if (['', 'analysis'].includes(run.task.currentStage))
    await run.record({ currentStage: 'analysis', currentStageIndex: 1, stageMessage: stages.analysis });
  const stored = await storedContents(run, root.detailKey);
  const body = stored ?? (await root.load());
  const days = root.daysOf(payloadOf(body));
  const first = stored ? interruptedStage(run.task, days.length) : Math.min(interruptedStage(run.task, days.length), 2);
  const lastStage = days.length + stagesBeforeDays + 1;

  const report = (index: number, currentStage: string, stageMessage: string, done: number, currentDayIndex = 0) =>
    run.report({
      status: 'downloading',
      progress: Math.min((index - 1 + done) / lastStage, 1),
      currentStage,
      stageMessage,
      totalStageCount: lastStage,
      currentStageIndex: index,
      totalDayCount: days.length,
      currentDayIndex,
    });

  await run.record({ dayDisplayNames: days.map(day => day.name) });
  if (first <= 1) await report(1, 'analysis', stages.analysis, 1);
  if (first <= 2) {
    await report(2, 'basic_info', stages.basic_info, 0);
    await storeDetail(run, root, body, done => report(2, 'basic_info', stages.basic_info, done));
    await root.storeRest();
    await report(2, 'basic_info', stages.basic_info, 1);
  }
  for (const [i, day] of days.entries()) {
    const index = stagesBeforeDays + 1 + i;
    if (index < first) continue;
    await storeDay(run, items, day, done => report(index, 'day', `正在下载第${i + 1}天内容`, done, i + 1));
  }

  await report(lastStage, 'finalize', stages.finalize, 0);
  await storePending(run, items, (done, message) => report(lastStage, 'finalize', message, done));
}

/** Stores the trip or roadbook itself, with its pictures. */
export async function storeDetail(
  run: DownloadRun,
  { detailKey, media, scope }: Pick<StagedRoot, 'detailKey' | 'media' | 'scope'>,
  body: Json | undefined,
  report?: Report,
) {
  const complete = withPayload(body, await run.withLocalMedia(payloadOf(body), media, scope, report));
  await run.keepJson(detailKey, complete, () => ({ detailCacheKey: detailKey, detailHash: hashOf(complete) }));
}

/** Stores the content of a day. Reports the progress after each item. */
async function storeDay(
  run: DownloadRun,
  items: PlacesAndArticles,
  { poiUids, articleUids }: DayContents,
  report: Report = async () => {},
) {
  const count = poiUids.length + articleUids.length;
  let done = 0;
  const afterEach = () => report(++done / count);
  await report(0);
  await run.recordLinks(await items.storeArticles(articleUids, afterEach));
  await items.storePlaces(poiUids, afterEach);
  await report(1);
}

/** Stores the places and articles that stored articles refer to. */
async function storePending(
  run: DownloadRun,
  items: PlacesAndArticles,
  report: (done: number, message: string) => Promise<void> = async () => {},
) {
  const { pendingNestedPoiUidList: poiUids, pendingNestedArticleUidList: articleUids } = run.task;
  const steps = poiUids.length + articleUids.length + 2;
  let step = 0;
  const reportStep = (message: string) => report(++step / steps, message);
  await items.storePlaces(poiUids, () => reportStep('正在整理关联地点数据'));
  // The links in these articles are not followed any further.
  await items.storeArticles(articleUids, () => reportStep('正在整理关联文章数据'));
  await run.record({ pendingNestedPoiUidList: [], pendingNestedArticleUidList: [] });
  await reportStep('正在计算已下载内容大小');
}

/** The content that this download has stored before. Other stored content may have different places. */
async function storedContents(run: DownloadRun, key: string): Promise<Json | undefined> {
  const { detailCacheKey, detailHash } = run.task;
  if (!detailCacheKey || !detailHash) return undefined;
  const stored = await run.readJson(key);
  return stored !== undefined && hashOf(stored) === detailHash ? stored : undefined;
}

/** The stage to continue with. An interrupted day is downloaded again. */
function interruptedStage(task: RoutebookOfflineDownloadTask, dayCount: number): number {
  const { currentStage, currentStageIndex, currentDayIndex } = task;
  const last = stagesBeforeDays + dayCount + 1;
  if (currentStage === 'day' && currentDayIndex > 0) return Math.min(stagesBeforeDays + currentDayIndex, last);
  if (currentStage === 'finalize' || currentStageIndex >= last) return last;
  return currentStageIndex === 2 || currentStage === 'basic_info' ? 2 : 1;
}
