import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { files } from '../../../../platform/files';
import { offlineDownloadKeepAlive } from '../../../../platform/offline_download_keep_alive';
import { downloadedFile } from '../../../../services/offline_store/downloaded_media';
import { offlineDirectory } from '../../../../services/offline_store/file_names';
import { localPathsIn } from '../../../../services/offline_store/media_addresses';
import { filesOf, type RoutebookOfflineManifest } from '../../../../services/offline_store/offline_records';
import { routebookOfflineCacheStoreProvider } from '../../../../services/offline_store/routebook_offline_cache_store';
import { stopRunningDownload } from '../../../../services/offline_store/running_download';
import { freshDevice, logInAs } from '../../../../testing/device';
import type { JsonObject } from '../../../../utils/json';
import { resetProviders } from '../../../../utils/notifier';
import {
  RoutebookOfflineDownloadCancelledException,
  RoutebookOfflineDownloadPausedException,
  routebookOfflineDownloadServiceProvider as service,
} from './offline_download_service';

// After a refusal by a busy server, the app waits before it tries again. Tests need not wait.
vi.mock('../../../../utils/promises', async original => ({
  ...(await original<typeof import('../../../../utils/promises')>()),
  delay: async () => {},
}));

const site = 'http://127.0.0.1';
const picture = (name: string) => `${site}/${name}.jpg`;
const base64 = btoa('%PDF');

const place = (poiUid: string) => ({
  poiUid,
  cnName: `地点${poiUid}`,
  type: 1,
  imageList: [picture(poiUid), picture(`${poiUid}-more`)],
});
const articles: Record<string, JsonObject[]> = {
  A0: [
    { type: 'text', content: `<p><img alt="a" src='${picture('text')}?a=1&amp;b=2'></p>` },
    { type: 'video', url: `${site}/waves.mp4` },
    { type: 'audio', url: `${site}/song.mp3` },
    { type: 'poi', uid: 'P9', url: picture('card') },
    { type: 'article', uid: 'A9' },
  ],
  A1: [{ type: 'image', url: picture('lava') }],
  A9: [{ type: 'article', uid: 'A10' }],
};
const stop = (poiUid: string, articleUid?: string) => ({
  poiUid,
  cnName: poiUid,
  coverImage: picture(`${poiUid}-cover`),
  articleList: articleUid ? [{ uid: articleUid, name: articleUid }] : [],
});
const days = [
  { cnName: '雷克雅未克', dayPoiList: [stop('P1', 'A1'), stop('P2')] },
  { cnName: '黑沙滩', dayPoiList: [stop('P3', 'A1')] },
];

/** The server's answers. A test may change them. */
let answers: Record<string, (query: URLSearchParams) => unknown>;
/** The requests, without the server's name. */
let asked: string[];
let network: (url: URL) => Response | Promise<never> | undefined;

beforeEach(async () => {
  answers = {
    '/app/trip/v1/getTrip': query => ({ tripUid: query.get('uid'), name: '冰岛环岛', inChina: true, dayList: days }),
    '/app/trip/getTripArticleList': () => [{ uid: 'A0', name: '出发前', coverImage: picture('A0') }],
    '/app/trip/downloadPdfTrip': () => ({ name: '路书.pdf', file: base64 }),
    '/app/trip/downloadExcel': () => ({ name: '路书.xlsx', file: base64 }),
    '/app/trip/bookkeeping/preview': () => ({ total: 1250 }),
    '/app/poi/getPoiDetail': query => place(query.get('poiUid') ?? ''),
    '/app/poi/getArticleDetail': query => {
      const articleUid = query.get('articleUid') ?? '';
      return { articleUid, name: articleUid, contentList: articles[articleUid] };
    },
  };
  asked = [];
  network = () => undefined;
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    const url = new URL(address);
    asked.push(url.pathname + url.search);
    const refusal = network(url);
    if (refusal)
      return Promise.race([
        refusal,
        new Promise<never>((_, reject) => {
          init?.signal?.addEventListener('abort', () => reject(new Error('cut')));
        }),
      ]);
    if (!url.pathname.startsWith('/app/')) return new Response('jpeg');
    return Response.json({ code: 200, data: answers[url.pathname]?.(url.searchParams) ?? null });
  });
  await freshDevice();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const offline = () => Promise.reject(new TypeError('Failed to fetch'));
const never = () => new Promise<never>(() => {});
const uidOfQuery = (url: URL) => [...url.searchParams.values()].join();
/** Answers all requests until this item is requested. */
const until =
  (uid: string, then: typeof network): typeof network =>
  url =>
    uidOfQuery(url) === uid ? then(url) : undefined;
/** Starts a download that never gets an answer for this item. */
async function haltedAt(uid: string, start: () => Promise<unknown>) {
  network = until(uid, never);
  asked = [];
  const end = start();
  await vi.waitFor(() => expect(asked.at(-1)).toContain(`=${uid}`));
  return { end };
}

const shown = async () => [...(await service().loadManifestMap()).keys()];
const taskOf = async (rootKey: string) => (await service().loadDownloadTaskMap()).get(rootKey);
const missingFiles = async (manifest: RoutebookOfflineManifest) => {
  const stored = await files.list(offlineDirectory);
  return filesOf(manifest).filter(path => !stored.includes(path));
};
/** The stored content of a place, an article or a trip. */
const contents = async (key: string) =>
  ((await routebookOfflineCacheStoreProvider().readJson(key)) as JsonObject | undefined)?.['data'] as JsonObject;
const local = expect.stringMatching(`^file://${offlineDirectory}/`);

test('a trip is stored with all that its pages lead to, and tells how far it is', async () => {
  const steps: string[] = [];
  service().onTaskChanged.listen(({ currentStage, progress }) => {
    const step = `${currentStage} ${progress.toFixed(2)}`;
    if (steps.at(-1) !== step) steps.push(step);
  });
  const manifest = await service().downloadItinerary('T', { cacheArticleVideos: true, version: 3 });
  expect(manifest).toMatchObject({
    displayTitle: '冰岛环岛',
    displayCategory: '路书',
    version: 3,
    poiUidList: ['P1', 'P2', 'P3', 'P9'],
    articleUidList: ['A0', 'A1', 'A9'],
  });
  expect(manifest.downloadFilePathList.map(path => path.split('/').at(-1))).toEqual(['excel.xlsx', 'pdf_zh.pdf']);
  expect(await missingFiles(manifest)).toEqual([]);
  expect(steps.filter(step => !step.startsWith('finalize'))).toEqual([
    ' 0.00',
    'analysis 0.00',
    'analysis 0.20',
    'basic_info 0.20',
    'basic_info 0.27',
    'basic_info 0.33',
    'basic_info 0.40',
    'day 0.40',
    'day 0.47',
    'day 0.53',
    'day 0.60',
    'day 0.70',
    'day 0.80',
  ]);
  expect(steps.at(-1)).toBe('finalize 1.00');
  expect([await shown(), await taskOf('itinerary:T')]).toEqual([['itinerary:T'], undefined]);

  const trip = await contents('itinerary_detail_T');
  expect(trip).toMatchObject({
    bookkeepingPreview: { total: 1250 },
    dayList: [{ dayPoiList: [{ coverImage: local }, {}] }, {}],
  });
  const [text, video, audio, card] = (await contents('article_detail_A0'))['contentList'] as JsonObject[];
  expect([text?.['content'], video?.['url'], audio?.['url'], card?.['url']]).toEqual([
    expect.stringMatching(/src='file:[^']+'/),
    local,
    `${site}/song.mp3`,
    local,
  ]);
  expect((await contents('poi_detail_P1'))['imageList']).toEqual([local, picture('P1-more')]);
  expect(downloadedFile(`${picture('text')}?a=1&b=2&/webp/thumbnail/600x`)).toEqual(local);
  expect(await service().buildContentSummary(manifest)).toMatchObject({
    scenicCount: 4,
    articleCount: 3,
    videoCount: 1,
  });
});

test('a roadbook comes with its map, its document, its notices and what only the designer knows of a place', async () => {
  const entered = {
    cnName: '接机处',
    imageList: [picture('gate'), picture('car')],
    bookingInfo: { imageList: [`${site}/ticket.pdf`] },
  };
  answers['/app/book/getBookDetail'] = query => ({
    bookUid: query.get('bookUid'),
    name: '挪威四日',
    topImageList: [picture('fjord')],
    noticeList: [{ uid: 'A1', name: '须知' }],
    dayInfoList: [{ dayName: '奥斯陆', dayPoiList: [{ ...stop('P1'), imageList: [picture('other')] }, entered] }],
  });
  answers['/app/book/getMapOverview'] = () => ({ dayList: [{ dayName: '奥斯陆' }] });
  answers['/app/book/downloadPdfBook'] = () => ({ name: '路书.pdf', file: base64 });
  const manifest = await service().downloadRoadbook('B');
  expect(manifest).toMatchObject({
    displayTitle: '挪威四日',
    coverImage: local,
    mapCacheKey: 'roadbook_map_overview_B',
    poiUidList: ['P1'],
    articleUidList: ['A1'],
    downloadFilePathList: [`${offlineDirectory}/downloads/roadbook/B/book_pdf.pdf`],
  });
  expect(await missingFiles(manifest)).toEqual([]);
  expect(await contents('roadbook_detail_B')).toMatchObject({
    dayInfoList: [
      {
        dayPoiList: [
          { coverImage: local, imageList: [picture('other')] },
          { imageList: [local, local], bookingInfo: { imageList: [expect.stringMatching(/^file:.*\.pdf$/)] } },
        ],
      },
    ],
  });
});

test('if the app is killed during a download, it does not count as done, and goes on later', async () => {
  const whole = await service().downloadItinerary('T');
  const wholeFiles = await files.list(offlineDirectory);
  const put = IDBObjectStore.prototype.put;
  for (let kept = 0, isKilled = true; isKilled; kept += 3) {
    await freshDevice();
    let writes = 0;
    const writing = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
      this: IDBObjectStore,
      ...value
    ) {
      if (writes++ >= kept) throw new Error('killed');
      return put.apply(this, value);
    });
    isKilled = await service()
      .downloadItinerary('T')
      .then(
        () => false,
        () => true,
      );
    writing.mockRestore();
    resetProviders(); // the app starts again

    const unfinished = await taskOf('itinerary:T');
    if (isKilled) expect(await shown()).toEqual([]);
    if (unfinished) expect(unfinished).toMatchObject({ status: 'paused', stageMessage: '下载已中断，可继续下载' });
    if (isKilled) await (unfinished ? service().resumeDownload('itinerary', 'T') : service().downloadItinerary('T'));
    const manifest = (await service().loadManifestMap()).get('itinerary:T');
    expect({ ...manifest, updatedAtMs: 0 }).toEqual({ ...whole, updatedAtMs: 0 });
    expect(await files.list(offlineDirectory)).toEqual(wholeFiles);
  }
});

test.each<[string, typeof network]>([
  ['the network is lost', offline],
  ['the server is down', () => new Response(null, { status: 503 })],
  ['the network wants a sign-in', () => new Response('<html>', { headers: { 'content-type': 'text/html' } })],
])('%s: the download ends, and goes on from there', async (_, answer) => {
  let hasReached = false;
  network = url => {
    hasReached ||= uidOfQuery(url) === 'P2';
    return hasReached && url.pathname.startsWith('/app/') ? answer(url) : undefined;
  };
  await expect(service().downloadItinerary('T')).rejects.toThrow();
  expect(await shown()).toEqual([]);
  expect(await taskOf('itinerary:T')).toMatchObject({ status: 'failed', currentDayIndex: 1, poiUidList: ['P1'] });

  network = () => undefined;
  asked = [];
  const messages = new Set<string>();
  service().onTaskChanged.listen(({ stageMessage }) => messages.add(stageMessage));
  expect(await service().resumeDownload('itinerary', 'T')).toMatchObject({ poiUidList: ['P1', 'P2', 'P3', 'P9'] });
  expect([...messages].slice(0, 2)).toEqual(['', '正在下载第1天内容']); // the message about the earlier failure is gone
  expect(asked.filter(path => /getTrip|P1|A1/.test(path))).toEqual([]); // stored content is not downloaded again
});

const status = (code: number) => () => new Response(null, { status: code });
const isFile = ({ pathname }: URL) => !pathname.startsWith('/app/');

test('where every third request is lost, and the host of pictures is busy for a while, a trip comes whole', async () => {
  const whole = await service().downloadItinerary('T', { cacheArticleVideos: true });
  await freshDevice();
  let [count, files] = [0, 0];
  network = url => {
    if (isFile(url) && ++files < 40) return files % 2 ? status(503)() : Response.json({ code: 503 });
    return ++count % 3 ? undefined : [offline, status(503), status(429)][(count % 7) % 3]?.();
  };
  const manifest = await service().downloadItinerary('T', { cacheArticleVideos: true });
  expect({ ...manifest, updatedAtMs: 0 }).toEqual({ ...whole, updatedAtMs: 0 });
  expect(manifest.leftOutList).toEqual([]);
});

test('a server that fails only now and then does not end a download at its first request', async () => {
  let failures = 2;
  network = () => (failures-- > 0 ? status(500)() : undefined);
  expect(await service().downloadPoi('P1')).toMatchObject({ poiUidList: ['P1'], leftOutList: [] });
});

test.each<[string, (url: URL) => boolean]>([
  ['a place', url => uidOfQuery(url) === 'P2'],
  ['a document', url => url.pathname.includes('downloadPdfTrip')],
  ['a picture of a place', url => url.pathname === '/P1.jpg'],
  ['the supplement of the trip', url => url.pathname.includes('getPoiBindInfoList')],
])('if %s never comes, the first run fails, and the second run leaves it out', async (_, isBroken) => {
  network = url => (isBroken(url) ? status(500)() : undefined);
  await expect(service().downloadItinerary('T')).rejects.toThrow('missing');
  expect([await shown(), (await taskOf('itinerary:T'))?.status]).toEqual([[], 'failed']);
  const manifest = await service().resumeDownload('itinerary', 'T');
  expect(manifest.leftOutList).toHaveLength(1);
  expect(manifest.articleUidList).toEqual(['A0', 'A1', 'A9']);
});

test('a download is complete even if the server finds no way between two stops', async () => {
  const refusal = () => Response.json({ code: 500, msg: '未找到路线' });
  network = url => (url.pathname.includes('getPoiBindInfoList') ? refusal() : undefined);
  expect((await service().downloadItinerary('T')).leftOutList).toEqual([]);
});

test('a download that goes on fetches what was missing before, also pictures of stored places', async () => {
  const isLost = (url: URL) => /P1.jpg|downloadExcel/.test(url.pathname) || uidOfQuery(url) === 'A0';
  network = url => (isLost(url) ? status(503)() : undefined);
  await expect(service().downloadItinerary('T')).rejects.toThrow('missing');
  expect(await contents('poi_detail_P1')).toMatchObject({ imageList: [picture('P1'), picture('P1-more')] });
  network = () => undefined;
  const manifest = await service().resumeDownload('itinerary', 'T');
  expect(manifest).toMatchObject({ articleUidList: ['A0', 'A1', 'A9'], leftOutList: [] });
  expect(manifest.downloadFilePathList).toHaveLength(2);
  expect(await contents('poi_detail_P1')).toMatchObject({ imageList: [local, picture('P1-more')] });
});

test.each([
  ['contents that the server refuses once are downloaded with the next try', 1, []],
  [
    'contents that the server always refuses are left out, and the download goes on',
    Number.POSITIVE_INFINITY,
    ['/P1.jpg', 'A1', 'P2'],
  ],
])('%s', async (_, times, leftOut) => {
  // An article of two days is asked for twice before the download looks through what is missing.
  const left = new Map([
    ['/P1.jpg', times],
    ['P2', times],
    ['A1', 2 * times],
  ]);
  network = url => {
    const what = uidOfQuery(url) || url.pathname;
    const count = left.get(what) ?? 0;
    left.set(what, count - 1);
    if (count <= 0) return undefined;
    return isFile(url) ? status(403)() : Response.json({ code: 500, msg: '内容已下架' });
  };
  const { leftOutList } = await service().downloadItinerary('T');
  expect(leftOutList.map(what => what.replace(/.*(?=\/)|.* /, '')).sort()).toEqual(leftOut);
});

test('files that the server does not have, and files of other sites, are left out at once', async () => {
  const foreign = 'https://a.cn/foreign.jpg';
  answers['/app/poi/getPoiDetail'] = query => ({ ...place(query.get('poiUid') ?? ''), imageList: [foreign] });
  answers['/app/trip/downloadPdfTrip'] = () => ({ name: '路书.pdf', file: '' });
  network = url => (url.href === foreign ? offline() : uidOfQuery(url) === 'P2' ? status(404)() : undefined);
  const manifest = await service().downloadItinerary('T');
  expect(manifest.poiUidList).toEqual(['P1', 'P3', 'P9']);
  expect(manifest.leftOutList).toEqual([expect.stringContaining('pdf_zh'), `the file ${foreign}`, 'the place P2']);
});

test('a download that the browser has dropped from a full device is offered again', async () => {
  await service().downloadItinerary('T', { version: 3 });
  await files.delete(...(await files.list(offlineDirectory)));
  resetProviders(); // the app starts again
  await shown();
  await vi.waitFor(async () => expect(await taskOf('itinerary:T')).toMatchObject({ status: 'failed', progress: 0 }));
  expect(await shown()).toEqual([]);
  expect(await missingFiles(await service().resumeDownload('itinerary', 'T'))).toEqual([]);
});

test('a download ends if the server refuses the login; without a login only what needs one is missing', async () => {
  network = until('P2', () => new Response(null, { status: 401 }));
  expect(await service().downloadItinerary('T')).toMatchObject({ poiUidList: ['P1', 'P3', 'P9'] });
  await logInAs(1);
  await expect(service().downloadItinerary('U')).rejects.toThrow();
  expect(await taskOf('itinerary:U')).toMatchObject({ status: 'failed', poiUidList: ['P1'] });
});

test('a download can be paused, goes on where it was, and is the only one meanwhile', async () => {
  const told: string[] = [];
  for (const call of ['start', 'update', 'stop'] as const)
    vi.spyOn(offlineDownloadKeepAlive, call).mockImplementation(async () => {
      told.push(call);
    });
  const run = await haltedAt('P3', () => service().downloadItinerary('T', { cacheArticleVideos: true }));
  await expect(service().downloadPoi('P8')).rejects.toThrow('another offline download is active');
  await expect(service().downloadItinerary('T')).rejects.toThrow('offline download is already active');
  await Promise.all([
    expect(run.end).rejects.toBeInstanceOf(RoutebookOfflineDownloadPausedException),
    service().pauseDownload('itinerary', 'T'),
  ]);
  expect(await taskOf('itinerary:T')).toMatchObject({
    status: 'paused',
    currentDayIndex: 2,
    stageMessage: '正在下载第2天内容',
  });
  network = () => undefined;
  expect(told.slice(told.indexOf('stop'))).toEqual(['stop', 'stop']); // a later update would bring the notification back
  expect(await service().resumeDownload('itinerary', 'T')).toMatchObject({ cacheArticleVideos: true });
  await expect(service().resumeDownload('itinerary', 'T')).rejects.toThrow('not found');
});

test('a trip that was renewed while its download was paused is looked through again', async () => {
  const run = await haltedAt('P3', () => service().downloadItinerary('T'));
  await Promise.all([expect(run.end).rejects.toThrow(), service().pauseDownload('itinerary', 'T')]);
  answers['/app/trip/v1/getTrip'] = () => ({
    tripUid: 'T',
    inChina: true,
    dayList: [{ dayPoiList: [stop('P7')] }, ...days],
  });
  await routebookOfflineCacheStoreProvider().writeJson('itinerary_detail_T', { data: { tripUid: 'T', dayList: [] } });
  network = () => undefined;
  asked = [];
  expect(await service().resumeDownload('itinerary', 'T')).toMatchObject({
    poiUidList: ['P1', 'P2', 'P3', 'P7', 'P9'],
  });
  expect(asked.filter(path => /P1|A1/.test(path))).toEqual([]);
});

test('files that were deleted from the device while a download was paused are downloaded again', async () => {
  for (const lost of [/./, /images\/(poi_detail_P1|A0)/]) {
    const run = await haltedAt('P3', () => service().downloadItinerary('T'));
    await Promise.all([expect(run.end).rejects.toThrow(), service().pauseDownload('itinerary', 'T')]);
    await files.delete(...(await files.list(offlineDirectory)).filter(path => lost.test(path)));
    network = () => undefined;
    expect(await missingFiles(await service().resumeDownload('itinerary', 'T'))).toEqual([]);
    const pictures = [await contents('poi_detail_P1'), await contents('article_detail_A0')].flatMap(localPathsIn);
    expect(await files.list(offlineDirectory)).toEqual(expect.arrayContaining(pictures));
    await service().removeRoot('itinerary', 'T');
  }
});

test('a place that is added while the trip is downloaded comes too', async () => {
  const dayPoiList = [stop('P1'), stop('P7', 'A9')];
  service().onTaskChanged.listen(({ currentDayIndex }) => {
    if (currentDayIndex === 2)
      routebookOfflineCacheStoreProvider().writeJson('itinerary_detail_T', {
        data: { tripUid: 'T', dayList: [{ dayPoiList }] },
      });
  });
  expect(await service().downloadItinerary('T')).toMatchObject({ poiUidList: ['P1', 'P2', 'P3', 'P7', 'P9'] });
});

test('a cancelled download deletes its files, except those of other downloads', async () => {
  const other = await service().downloadPoi('P1');
  const before = await files.list(offlineDirectory);
  for (const stage of ['analysis', 'day', 'finalize', '']) {
    const end = service().onTaskChanged.listen(({ currentStage, progress }) => {
      if (currentStage === stage || (!stage && progress === 1)) service().cancelDownload('itinerary', 'T');
    });
    await expect(service().downloadItinerary('T')).rejects.toBeInstanceOf(RoutebookOfflineDownloadCancelledException);
    end();
    expect([await shown(), await taskOf('itinerary:T')]).toEqual([['poi:P1'], undefined]);
    expect(await files.list(offlineDirectory)).toEqual(before);
    expect(await missingFiles(other)).toEqual([]);
  }
  expect(await service().cancelDownload('itinerary', 'T')).toBe(false);
});

test('of two downloads that share places, articles and pictures each keeps its own, also a paused one', async () => {
  await service().downloadItinerary('T');
  const second = await service().downloadItinerary('U');
  await service().removeRoot('itinerary', 'T');
  expect(await missingFiles(second)).toEqual([]);

  const run = await haltedAt('A9', () => service().downloadItinerary('T'));
  await Promise.all([expect(run.end).rejects.toThrow(), service().pauseDownload('itinerary', 'T')]);
  await service().removeRoot('itinerary', 'U');
  network = () => undefined;
  expect(await missingFiles(await service().resumeDownload('itinerary', 'T'))).toEqual([]);
  await service().removeRoot('itinerary', 'T');
  expect(await files.list(offlineDirectory)).toEqual([]);
});

test('a place that a later download has renewed keeps its new pictures when that one is removed', async () => {
  await service().downloadItinerary('T');
  answers['/app/poi/getPoiDetail'] = query => ({
    ...place('P1'),
    poiUid: query.get('poiUid'),
    imageList: [picture('new')],
  });
  await service().downloadPoi('P1');
  await service().downloadPoi('P8');
  const stored = async () => (await files.list(offlineDirectory)).map(path => `file://${path}`);
  for (const uid of ['P1', 'P8']) {
    await service().removeRoot('poi', uid);
    expect(await stored()).toContain(((await contents('poi_detail_P1'))['imageList'] as string[])[0]);
  }
  await service().removeRoot('itinerary', 'T');
  expect(await stored()).toEqual([]);
});

test('requests that fail while the phone changes its network are sent again', async () => {
  const broken = new Set(['P2', 'A1', '/lava.jpg']);
  network = url => (broken.delete(uidOfQuery(url) || url.pathname) ? offline() : undefined);
  const manifest = await service().downloadItinerary('T');
  expect(manifest).toMatchObject({ poiUidList: ['P1', 'P2', 'P3', 'P9'], articleUidList: ['A0', 'A1', 'A9'] });
  expect(await contents('article_detail_A1')).toMatchObject({ contentList: [{ url: local }] });
});

test('a download can be removed from a device that is full to the last byte', async () => {
  const other = await service().downloadPoi('P1');
  await service().downloadItinerary('T');
  const put = IDBObjectStore.prototype.put;
  const remove = IDBObjectStore.prototype.delete;
  let isFull = true;
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, ...value) {
    if (isFull) throw new Error('full');
    return put.apply(this, value);
  });
  vi.spyOn(IDBObjectStore.prototype, 'delete').mockImplementation(function (this: IDBObjectStore, key) {
    isFull = false;
    return remove.call(this, key);
  });
  await service().removeRoot('itinerary', 'T');
  expect(await shown()).toEqual(['poi:P1']);
  expect(await missingFiles(other)).toEqual([]);
});

test('an answer without the place, the article or the trip leaves the copy that is there', async () => {
  await service().downloadItinerary('T');
  const before = await contents('itinerary_detail_T');
  for (const path of ['getPoiDetail', 'getArticleDetail']) answers[`/app/poi/${path}`] = () => ({});
  await expect(service().downloadPoi('P1')).rejects.toThrow('no place');
  await expect(service().downloadArticle('A1')).rejects.toThrow('no article');
  answers['/app/trip/v1/getTrip'] = () => ({});
  await expect(service().downloadItinerary('T')).rejects.toThrow('no trip');
  expect(await contents('itinerary_detail_T')).toEqual(before);
  expect(await contents('poi_detail_P1')).toMatchObject({ poiUid: 'P1' });
  expect(await shown()).toEqual(['itinerary:T']);
});

test('two users each have their own download of a place; a running download ends with the login', async () => {
  await logInAs(1);
  const first = await service().downloadPoi('P1');
  await logInAs(2);
  expect(await shown()).toEqual([]);
  await service().downloadPoi('P1');
  await service().removeRoot('poi', 'P1');
  expect(await shown()).toEqual([]);
  await logInAs(1);
  expect(await shown()).toEqual(['poi:P1']);
  expect(await missingFiles(first)).toEqual([]);

  const run = await haltedAt('P2', () => service().downloadPoi('P2'));
  await Promise.all([expect(run.end).rejects.toThrow(), logInAs(2)]);
  expect(await taskOf('poi:P2')).toBeUndefined();
  const last = service().downloadPoi('P2');
  await Promise.all([expect(last).rejects.toThrow(), stopRunningDownload()]);
});
