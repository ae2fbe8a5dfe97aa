/*
 * Runs the download service against a real cache store, with the two server calls and `fetch`
 * replaced, and judges it by what is left on the device afterwards. The removal tests put
 * manifests, tasks and payloads there by hand through `finished` and `unfinished`, then compare
 * `downloadsLeft` and `payloadsLeft`. The download tests set up the server's answer first, let the
 * service store it, and read it back. The store and the service are shared by the tests, so
 * `beforeEach` has to renew what lies under them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { isCancellation } from '../../../../network/api_exception';
import { files } from '../../../../platform/files';
import { downloadedFile } from '../../../../services/offline_store/downloaded_media';
import { offlineDirectory } from '../../../../services/offline_store/file_names';
import {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../../services/offline_store/offline_records';
import {
  RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../../services/offline_store/routebook_offline_cache_store';
import { stopRunningDownload } from '../../../../services/offline_store/running_download';
import { freshDevice } from '../../../../testing/device';
import type { JsonObject } from '../../../../utils/json';
import { resetProviders } from '../../../../utils/notifier';
import { StorageUtil } from '../../../../utils/storage_util';
import type { DestinationApi } from '../../../destination/data/destination_api';
import type { RoadbookArticleApi } from '../../../roadbook/data/article_api';
import { RoadbookArticleDetail } from '../../../roadbook/data/article_models';
import { RoutebookOfflineDownloadService } from './offline_download_service';

const store = new RoutebookOfflineCacheStore();
const getPoiDetail = vi.fn<DestinationApi['getPoiDetail']>();
const getArticleDetail = vi.fn<RoadbookArticleApi['getArticleDetail']>();
const service = new RoutebookOfflineDownloadService(store, { getPoiDetail }, { getArticleDetail });

const trip = { rootType: 'itinerary', rootUid: '1' };
/**
 * Hands over the whole map in one call, so a test passes together all the manifests that it wants
 * side by side.
 */
const finished = (...manifests: JsonObject[]) =>
  store.saveManifestMap(new Map(manifests.map(json => [keyOf(json), RoutebookOfflineManifest.fromJson(json)])));
/**
 * The same for a task, which stands for a download that has not ended yet.
 */
const unfinished = (json: JsonObject) =>
  store.saveDownloadTaskMap(new Map([[keyOf(json), RoutebookOfflineDownloadTask.fromJson(json)]]));
/**
 * Has to give the key that the service builds from the same type and uid, such as `itinerary:1`;
 * otherwise a removal would not find the entry.
 */
const keyOf = ({ rootType, rootUid }: JsonObject) => `${rootType}:${rootUid}`;

/**
 * One byte is enough, as the tests ask whether a file exists and not what it holds.
 */
const write = (path: string) => store.writeBinaryFile(new Uint8Array([1]), path);
const payloads = ['itinerary_detail_1', 'itinerary_article_list_1', 'poi_detail_1', 'poi_detail_2', 'article_detail_1'];
/** What is still there of these payloads. */
const payloadsLeft = async () => {
  // The order is that of `payloads`, whatever order the removal works in, so the tests can compare
  // whole lists.
  const found = await Promise.all(payloads.map(key => store.readJson(key)));
  return payloads.filter((_, i) => found[i]);
};
/**
 * Finished downloads come before unfinished ones, and a trip that is both would be listed twice.
 */
const downloadsLeft = async () => [
  ...(await service.loadManifestMap()).keys(),
  ...(await service.loadDownloadTaskMap()).keys(),
];

beforeEach(async () => {
  // Comes before the payloads are written, as they belong on the new device. No manifest or task
  // names them yet; each test decides which are needed.
  await freshDevice();
  for (const key of payloads) await store.writeJson(key, { key });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test('a download goes with all that no other needs, finished or not', async () => {
  const [shared, paused, own] = await Promise.all(['shared.jpg', 'paused.jpg', 'own.pdf'].map(write));
  // The casts are there because `Promise.all` over a mapped array gives no fixed length, so the
  // compiler takes each path as possibly undefined.
  const pictures = { articleImagePathList: [shared, paused] as string[], downloadFilePathList: [own] as string[] };
  // The trip shares place 2 and `shared.jpg` with the roadbook, and `paused.jpg` with the paused
  // article. Place 1 and `own.pdf` are needed by the trip alone.
  await finished(
    { ...trip, ...pictures, poiUidList: ['1', '2'], articleUidList: ['1'] },
    { rootType: 'roadbook', rootUid: '9', poiUidList: ['2'], articleImagePathList: [shared as string] },
  );
  // Article 1 is on no list of this task. It is kept because it is the root of the task itself.
  await unfinished({ rootType: 'article', rootUid: '1', status: 'paused', imagePathList: [paused as string] });

  await service.removeRoot('itinerary', '1');
  expect(await downloadsLeft()).toEqual(['roadbook:9', 'article:1']);
  // Both itinerary payloads went although the manifest names no key for them: the type and uid of
  // the root are enough to find them.
  expect(await payloadsLeft()).toEqual(['poi_detail_2', 'article_detail_1']);
  // `arrayContaining` leaves room for whatever else lies in the directory.
  expect(await files.list(offlineDirectory)).toEqual(expect.arrayContaining([shared, paused]));
  expect(await store.readBinaryFilePath('own.pdf')).toBeUndefined();
});

test('an unfinished download is given up together with an earlier one of the same trip', async () => {
  await finished({ ...trip, poiUidList: ['1'] });
  // Same trip, but another place than in the manifest: place 1 hangs on the finished entry and
  // place 2 on the task, so both must be followed.
  await unfinished({ ...trip, status: 'paused', poiUidList: ['2'] });
  // Trip 2 has no task, so the answer is false and trip 1 stays as it is.
  expect(await service.cancelDownload('itinerary', '2')).toBe(false);
  expect(await service.cancelDownload('itinerary', '1')).toBe(true);
  expect(await downloadsLeft()).toEqual([]);
  // The article stays since neither entry of the trip names it.
  expect(await payloadsLeft()).toEqual(['article_detail_1']);
});

test('a removal that was cut off is finished by the next start, but for what was downloaded again', async () => {
  await finished({ ...trip, poiUidList: ['1', '2'] });
  // Fails the first deletion only; later ones reach the real `files.delete` again.
  vi.spyOn(files, 'delete').mockRejectedValueOnce(new Error('killed'));
  // Resolves in spite of the failed deletion: the entry is off the list by then, and the contents
  // wait to be cleared.
  await service.removeRoot('itinerary', '1');
  expect(await downloadsLeft()).toEqual([]);
  expect(await payloadsLeft()).toEqual(payloads);

  // Claims place 2 anew before the clean-up goes on, which therefore has to look at what is needed
  // now and not at what was needed when the removal began.
  await unfinished({ rootType: 'poi', rootUid: '2' });
  // Drops the provided instances, so that the next call builds a new store as a start of the app
  // does.
  resetProviders();
  routebookOfflineCacheStoreProvider();
  // Nothing hands out a promise for the clean-up, so the test polls. Article 1 was never part of
  // the trip and stays too.
  await vi.waitFor(async () => expect(await payloadsLeft()).toEqual(['poi_detail_2', 'article_detail_1']));
});

test('a download that the device does not take off its list keeps its contents', async () => {
  await finished(trip);
  // `false` is how the storage says that it did not save. The removal must then fail before it
  // deletes anything, or a download still on the list would have lost its contents.
  vi.spyOn(StorageUtil, 'setAll').mockResolvedValueOnce(false);
  await expect(service.removeRoot('itinerary', '1')).rejects.toThrow();
  expect(await payloadsLeft()).toEqual(payloads);
});

const site = 'https://a.cn';
/** The server's place 9, and pictures of which one is gone. */
function servePlace(fetchPicture: typeof fetch) {
  // The second address contains `gone`, which `picture` answers with 404.
  const imageList = [`${site}/1.jpg`, `${site}/gone.jpg`];
  const poiParkList = [{ name: 'P1', imageList: [`${site}/2.jpg`] }];
  const raw = { code: 200, data: { poiUid: '9', cnName: '冰河湖', enName: 'Jökulsárlón', imageList, poiParkList } };
  // `data` can stay undefined because storing a place reads `raw` alone.
  getPoiDetail.mockResolvedValue({ raw, data: undefined as never });
  vi.stubGlobal('fetch', fetchPicture);
}
const picture = async (url: Parameters<typeof fetch>[0]) =>
  String(url).includes('gone') ? new Response(null, { status: 404 }) : new Response('jpeg');

test('a place is stored with its pictures; one that is gone does not cost the others', async () => {
  servePlace(picture);
  const manifest = await service.downloadPoi('9');
  // The title joins the Chinese and the foreign name with a space.
  expect(manifest).toMatchObject({ displayTitle: '冰河湖 Jökulsárlón', displayCategory: '地点', poiUidList: ['9'] });
  // The two pictures that arrive are four bytes each, 8 in all, so a total above 100 shows that
  // the stored page is counted as well.
  expect(manifest.totalBytes).toBeGreaterThan(100);
  expect(await downloadsLeft()).toEqual(['poi:9']);
  const stored = (await store.readJson('poi_detail_9')) as JsonObject;
  const local = expect.stringMatching(`^file://${offlineDirectory}/`);
  // The missing picture keeps its web address and its position; the nested list of the park is
  // rewritten like the outer one.
  expect(stored['data']).toMatchObject({
    imageList: [local, `${site}/gone.jpg`],
    poiParkList: [{ name: 'P1', imageList: [local] }],
  });
  await service.removeRoot('poi', '9');
  expect(await store.readJson('poi_detail_9')).toBeUndefined();
});

test('an article is stored as the server sent it; its pictures are found by their addresses', async () => {
  vi.stubGlobal('fetch', picture);
  // The first picture sits inside HTML, in single quotes and with an escaped `&amp;`. The others
  // are items of their own, of which audio and website are not downloaded.
  const contentList = [
    { type: 'text', content: `<p><img alt="a" src='${site}/1.jpg?a=1&amp;b=2'></p>` },
    { type: 'image', url: `${site}/gone.jpg` },
    { type: 'video', url: `${site}/waves.mp4` },
    { type: 'audio', url: `${site}/song.mp3` },
    { type: 'website', url: site },
  ];
  const article = { articleUid: '7', name: '黑沙滩', coverImage: `${site}/cover.jpg`, contentList };
  const raw = { code: 200, data: article };
  getArticleDetail.mockResolvedValue({ raw, data: RoadbookArticleDetail.fromJson(article) });
  expect(await service.downloadArticle('7')).toMatchObject({ displayTitle: '黑沙滩', articleUidList: ['7'] });
  // Unlike a place, an article keeps its web addresses in storage, so its pictures are looked up
  // by address when shown.
  expect(await store.readJson('article_detail_7')).toEqual(raw);
  const addresses = ['1.jpg?a=1&amp;b=2', 'gone.jpg', 'waves.mp4', 'song.mp3', 'cover.jpg?/webp/thumbnail/600x'];
  // In the order of `addresses`: `gone.jpg` is missing because of the 404, while `song.mp3` would
  // have been answered and is missing because it was not asked for.
  expect(addresses.map(address => Boolean(downloadedFile(`${site}/${address}`)))).toEqual([
    true,
    false,
    true,
    false,
    true,
  ]);
});

test('a lost network and a logout end a download, of which there is one at a time', async () => {
  // A `TypeError` from `fetch` counts as a lost network, not as one broken picture, so the whole
  // download fails.
  servePlace(async () => Promise.reject(new TypeError('Failed to fetch')));
  await expect(service.downloadPoi('9')).rejects.toThrow();

  // A request that stays open until it is aborted keeps the first download running for the checks
  // below.
  servePlace(
    (_, init) => new Promise((_, fail) => init?.signal?.addEventListener('abort', () => fail(new Error('cut')))),
  );
  // Not awaited on purpose. The service marks itself busy before its first wait, so the second
  // call is refused at once.
  const running = service.downloadPoi('9');
  await expect(service.downloadPoi('8')).rejects.toThrow('Another');
  await stopRunningDownload();
  // `fetch` failed with a plain error, yet the caller sees a cancellation and can tell a stop from
  // a fault.
  await expect(running).rejects.toSatisfy(isCancellation);
  // The entry is written last, so a download that ended early is not listed.
  expect(await downloadsLeft()).toEqual([]);
});
