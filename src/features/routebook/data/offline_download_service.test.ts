/*
 * Checks which stored contents go and which stay when a download is removed, cancelled or cut off
 * halfway. Each test runs on a fresh device with the same five payloads, and gives them owners by
 * saving manifests for finished downloads and tasks for unfinished ones. It then acts through the
 * service and looks at what remains: the root keys in both maps, the payloads and, in one test,
 * the binary files.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { files } from '../../../platform/files';
import { offlineDirectory } from '../../../services/offline_store/file_names';
import {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../services/offline_store/offline_records';
import {
  RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { freshDevice } from '../../../testing/device';
import type { JsonObject } from '../../../utils/json';
import { resetProviders } from '../../../utils/notifier';
import { StorageUtil } from '../../../utils/storage_util';
import { RoutebookOfflineDownloadService } from './offline_download_service';

const store = new RoutebookOfflineCacheStore();
const service = new RoutebookOfflineDownloadService(store);

const trip = { rootType: 'itinerary', rootUid: '1' };
const finished = (...manifests: JsonObject[]) =>
  store.saveManifestMap(new Map(manifests.map(json => [keyOf(json), RoutebookOfflineManifest.fromJson(json)])));
const unfinished = (json: JsonObject) =>
  store.saveDownloadTaskMap(new Map([[keyOf(json), RoutebookOfflineDownloadTask.fromJson(json)]]));
const keyOf = ({ rootType, rootUid }: JsonObject) => `${rootType}:${rootUid}`;

const write = (path: string) => store.writeBinaryFile(new Uint8Array([1]), path);
const payloads = ['itinerary_detail_1', 'itinerary_article_list_1', 'poi_detail_1', 'poi_detail_2', 'article_detail_1'];
/** What is still there of these payloads. */
const payloadsLeft = async () => {
  const found = await Promise.all(payloads.map(key => store.readJson(key)));
  // Filtering the constant list by index keeps its order, so tests can compare with a plain array.
  return payloads.filter((_, i) => found[i]);
};
const downloadsLeft = async () => [
  ...(await service.loadManifestMap()).keys(),
  ...(await service.loadDownloadTaskMap()).keys(),
];

beforeEach(async () => {
  await freshDevice();
  // The payloads exist before any download names them; the manifests and tasks that a test saves
  // decide who needs which.
  for (const key of payloads) await store.writeJson(key, { key });
});
afterEach(() => {
  vi.restoreAllMocks();
});

test('a download goes with all that no other needs, finished or not', async () => {
  const [shared, paused, own] = await Promise.all(['shared.jpg', 'paused.jpg', 'own.pdf'].map(write));
  const pictures = { articleImagePathList: [shared, paused] as string[], downloadFilePathList: [own] as string[] };
  // The trip lists both places, but roadbook:9 also needs place 2 and shared.jpg, and the paused
  // article:1 below needs its own text and paused.jpg. That leaves the two itinerary payloads,
  // poi_detail_1 and own.pdf to go with the trip.
  await finished(
    { ...trip, ...pictures, poiUidList: ['1', '2'], articleUidList: ['1'] },
    { rootType: 'roadbook', rootUid: '9', poiUidList: ['2'], articleImagePathList: [shared as string] },
  );
  await unfinished({ rootType: 'article', rootUid: '1', status: 'paused', imagePathList: [paused as string] });

  await service.removeRoot('itinerary', '1');
  expect(await downloadsLeft()).toEqual(['roadbook:9', 'article:1']);
  expect(await payloadsLeft()).toEqual(['poi_detail_2', 'article_detail_1']);
  expect(await files.list(offlineDirectory)).toEqual(expect.arrayContaining([shared, paused]));
  expect(await store.readBinaryFilePath('own.pdf')).toBeUndefined();
});

test('an unfinished download is given up together with an earlier one of the same trip', async () => {
  await finished({ ...trip, poiUidList: ['1'] });
  await unfinished({ ...trip, status: 'paused', poiUidList: ['2'] });
  // There is no task for itinerary:2, so the answer is false.
  expect(await service.cancelDownload('itinerary', '2')).toBe(false);
  expect(await service.cancelDownload('itinerary', '1')).toBe(true);
  expect(await downloadsLeft()).toEqual([]);
  // Place 1 was listed by the finished copy and place 2 by the task. The article stays because
  // neither of them listed it.
  expect(await payloadsLeft()).toEqual(['article_detail_1']);
});

test('a removal that was cut off is finished by the next start, but for what was downloaded again', async () => {
  await finished({ ...trip, poiUidList: ['1', '2'] });
  // Just the first deletion fails. The removal still resolves and the trip is off the list, but
  // its payloads are all on the device.
  vi.spyOn(files, 'delete').mockRejectedValueOnce(new Error('killed'));
  await service.removeRoot('itinerary', '1');
  expect(await downloadsLeft()).toEqual([]);
  expect(await payloadsLeft()).toEqual(payloads);

  // This new task claims place 2, which the interrupted removal would otherwise still delete.
  await unfinished({ rootType: 'poi', rootUid: '2' });
  // After the reset, the next line builds a new store, as a start of the app does. Its cleanup
  // cannot be awaited here, hence the polling.
  resetProviders();
  routebookOfflineCacheStoreProvider();
  await vi.waitFor(async () => expect(await payloadsLeft()).toEqual(['poi_detail_2', 'article_detail_1']));
});

test('a download that the device does not take off its list keeps its contents', async () => {
  await finished(trip);
  // The spy comes after the manifest is saved, so the refused write is the one that takes the trip
  // off the list. Contents may go only once that write has succeeded, or a listed download would
  // lack them.
  vi.spyOn(StorageUtil, 'setAll').mockResolvedValueOnce(false);
  await expect(service.removeRoot('itinerary', '1')).rejects.toThrow();
  expect(await payloadsLeft()).toEqual(payloads);
});
