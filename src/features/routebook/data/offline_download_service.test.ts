import 'fake-indexeddb/auto';
import { beforeEach, expect, test } from 'vitest';
import { downloadTaskFromJson, manifestFromJson } from '../../../services/offline_store/offline_records';
import { RoutebookOfflineCacheStore } from '../../../services/offline_store/routebook_offline_cache_store';
import type { JsonObject } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { RoutebookOfflineDownloadService } from './offline_download_service';

const store = new RoutebookOfflineCacheStore();
const service = new RoutebookOfflineDownloadService(store);

async function finished(json: JsonObject) {
  const manifest = manifestFromJson(json);
  if (manifest)
    await store.saveManifestMap(
      (await store.loadManifestMap()).set(`${json['rootType']}:${json['rootUid']}`, manifest),
    );
}
const write = (path: string) => store.writeBinaryFile(new Uint8Array([1]), path);
const keysLeft = async (...keys: string[]) => {
  const payloads = await Promise.all(keys.map(key => store.readJson(key)));
  return keys.filter((_, i) => payloads[i]);
};

beforeEach(async () => {
  await StorageUtil.init();
  await StorageUtil.clear();
  for (const key of [
    'itinerary_detail_1',
    'itinerary_article_list_1',
    'poi_detail_1',
    'poi_detail_2',
    'article_detail_1',
  ])
    await store.writeJson(key, { key });
});

test('a download goes with all that no other needs', async () => {
  const [shared, own] = [await write('downloads/shared.jpg'), await write('downloads/own.pdf')];
  const trip = { rootType: 'itinerary', rootUid: '1', poiUidList: ['1', '2'], articleUidList: ['1'] };
  await finished({ ...trip, articleImagePathList: [shared], downloadFilePathList: [own] });
  await finished({ rootType: 'roadbook', rootUid: '9', poiUidList: ['2'], articleImagePathList: [shared] });
  await finished({ rootType: 'article', rootUid: '1' });

  await service.removeRoot('itinerary', '1');
  expect([...(await service.loadManifestMap()).keys()]).toEqual(['roadbook:9', 'article:1']);
  const keys = ['itinerary_detail_1', 'itinerary_article_list_1', 'poi_detail_1', 'poi_detail_2', 'article_detail_1'];
  expect(await keysLeft(...keys)).toEqual(['poi_detail_2', 'article_detail_1']);
  expect(await store.readBinaryFileBytes('downloads/shared.jpg')).toBeDefined();
  expect(await store.readBinaryFileBytes('downloads/own.pdf')).toBeUndefined();
});

test('an unfinished download is given up together with an earlier one of the same trip', async () => {
  await finished({ rootType: 'itinerary', rootUid: '1', poiUidList: ['1'] });
  const task = downloadTaskFromJson({ rootType: 'itinerary', rootUid: '1', status: 'paused', poiUidList: ['2'] });
  if (task) await store.saveDownloadTaskMap(new Map([['itinerary:1', task]]));
  expect(await service.cancelDownload('itinerary', '2')).toBe(false);
  expect(await service.cancelDownload('itinerary', '1')).toBe(true);
  expect((await service.loadManifestMap()).size + (await service.loadDownloadTaskMap()).size).toBe(0);
  expect(await keysLeft('itinerary_detail_1', 'poi_detail_1', 'poi_detail_2')).toEqual([]);
});
