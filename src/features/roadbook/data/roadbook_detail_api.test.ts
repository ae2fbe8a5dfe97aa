/*
 * Runs the detail API against a real offline store with only the network call mocked. Each test
 * queues server answers or failures, calls the API in the same order, and then checks what came
 * back and what remained stored. The tests cover downloaded files that survive a reload, answers
 * too incomplete to replace a stored copy, and copies that stay with the user who read them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { apiResponseFromJson } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import { mediaPath, offlineDirectory } from '../../../services/offline_store/file_names';
import { mediaUrlMap } from '../../../services/offline_store/media_url_map';
import { RoutebookOfflineCacheStore } from '../../../services/offline_store/routebook_offline_cache_store';
import { storeLogin } from '../../../services/stored_login';
import { freshDevice } from '../../../testing/device';
import { parseJson } from '../../../utils/json';
import { RoadbookDetailApi } from './roadbook_detail_api';

const get = vi.fn();
/**
 * Each call queues one answer for one request. The body goes through the parser that the API
 * passed in, so the real record parsers are tested too.
 */
const answer = (body: string) =>
  get.mockImplementationOnce(async (_, { parse }) => apiResponseFromJson(parseJson(body), parse));
/**
 * Without details the error carries no login refusal, so the API may fall back to its stored copy.
 */
const fail = (details = {}) => get.mockRejectedValueOnce(new ApiException('失败', details));
let store: RoutebookOfflineCacheStore;
let api: RoadbookDetailApi;

beforeEach(async () => {
  await freshDevice();
  store = new RoutebookOfflineCacheStore();
  await store.deleteRootTempData('roadbook', '7');
  api = new RoadbookDetailApi({ get } as unknown as ApiService, store);
});

test('a downloaded roadbook that is loaded again still uses its downloaded files', async () => {
  const file = (name: string) => `${offlineDirectory}/article_images/roadbook_material_7/${name}`;
  const known = mediaPath('roadbook_material_7', 'https://host/map.png', 'https://host/map.png') as string;
  // The cover is tied to its address by this record, while the map picture is found by the file
  // name derived from its address.
  await mediaUrlMap.record(file('cover'), 'https://host/cover.jpg');
  await store.writeJson('roadbook_detail_7', {
    data: {
      bookUid: '7',
      topImageList: [`file://${file('old')}`, `file://${file('cover')}`, `file://${known}`],
      bookkeepingPreview: { total: 5 },
    },
  });
  answer(
    '{"code":200,"data":{"bookUid":"7","topImageList":["https://host/new.jpg","https://host/cover.jpg?imageView2/1","https://host/map.png"]}}',
  );
  const fresh = await api.getBookDetail('7');
  // The caller gets the server's addresses. Only the stored copy points to the files, and the
  // cover matches although its address now has a query.
  expect(fresh.data.topImageList[1]).toBe('https://host/cover.jpg?imageView2/1');
  expect(await api.readCachedBookDetail('7')).toMatchObject({
    topImageList: ['https://host/new.jpg', `file://${file('cover')}`, `file://${known}`],
    bookkeepingPreview: { total: 5 },
  });
});

test('the stored copy stays if an answer lacks the roadbook or its days; if the login is refused, it is not shown', async () => {
  answer('{"code":200,"data":{"bookUid":"7","allMileage":1200.0}}');
  answer('{"code":200}');
  // The first answer is stored; the second has no bookUid and must leave that copy alone.
  for (let i = 0; i < 2; i++) await api.getBookDetail('7');
  fail();
  expect(await api.getBookDetail('7')).toMatchObject({ code: -1, data: { bookUid: '7', allMileage: '1200.0' } });
  fail({ status: 401 });
  // A copy is still stored here, yet status 401 must reach the caller as an error.
  await expect(api.getBookDetail('7')).rejects.toMatchObject({ status: 401 });

  answer('{"data":{"dayList":[{"dayName":"D1"}]}}');
  answer('{"data":{"dayList":[]}}');
  for (let i = 0; i < 2; i++) await api.getMapOverview('7');
  fail();
  expect((await api.getMapOverview('7')).data.dayList).toMatchObject([{ dayName: 'D1' }]);
});

test('what one user has read, another one does not find without a network', async () => {
  await storeLogin({ token: 'T1', userId: '1' });
  answer('{"code":200,"data":{"bookUid":"7"}}');
  await api.getBookDetail('7');
  await storeLogin({ token: 'T2', userId: '2' });
  fail();
  await expect(api.getBookDetail('7')).rejects.toThrow('失败');
  expect(await api.readCachedBookDetail('7')).toBeUndefined();
  // A new token for the same user id still opens the copy, so ownership follows the user and not
  // the token.
  await storeLogin({ token: 'T3', userId: '1' });
  fail();
  expect(await api.getBookDetail('7')).toMatchObject({ code: -1, data: { bookUid: '7' } });
});
