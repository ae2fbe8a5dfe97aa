/*
 * Checks how `ProfileApi` turns server answers into plain values and what it keeps on the device.
 * One mock stands for both `get` and `post`, and `answers` sets the body that the next calls
 * receive. The stored values are checked as text where their exact form matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { apiResponseFromJson } from '../../../network/api_response';
import { files } from '../../../platform/files';
import type { ApiService } from '../../../services/api_service';
import { freshDevice } from '../../../testing/device';
import type { Json } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { publishDateLabel } from './app_update_log';
import { ProfileApi } from './profile_api';
import { noStats } from './profile_stats';

const call = vi.fn();
const api = new ProfileApi({ get: call, post: call } as unknown as ApiService);
const answers = (body: Json) => call.mockResolvedValue(apiResponseFromJson(body, payload => payload));

beforeEach(async () => {
  await freshDevice();
});

// Numbers may come as text, and what cannot be read counts as 0 or false. In the last row for
// orders the total is missing, so the result is 0 although there is a row.
test.each<[keyof ProfileApi, Json, unknown]>([
  ['checkHasOrderNotPay', { data: { hasNotPayOrder: true } }, true],
  ['checkHasOrderNotPay', { data: { hasNotPayOrder: 1 } }, false],
  ['checkHasOrderNotPay', { data: null }, false],
  ['getUnreadCount', { data: '7' }, 7],
  ['getUnreadCount', { data: 'abc' }, 0],
  ['getMsgTotal', { rows: [], total: 45 }, 45],
  ['getOrderTotal', { rows: [], total: '7' }, 7],
  ['getOrderTotal', { rows: [1] }, 0],
  ['getCouponCount', { data: { availableList: [{}, {}, {}] } }, 3],
  ['getCouponCount', { data: { availableList: [{}], invalidList: [{}] } }, 2],
])('%s reads %j as %j', async (operation, body, expected) => {
  answers(body);
  expect(await (api[operation] as () => Promise<unknown>)()).toBe(expected);
});

test('release notes are read from what servers send, and an empty one is none', async () => {
  // The types differ from the ones the app uses: the id is text, the version a number, and the
  // time has spaces around it.
  const sent = { id: '12', version: 2, forceUpdate: '1', publishTime: ' 2024-12-05 08:00 ' };
  answers({ rows: [sent, 'other'], total: 9 });
  const { items, total } = await api.getAppUpdatePage(1, 'android');
  // The entry 'other' is no object and is dropped, but the total stays the server's 9.
  expect([items.length, total]).toEqual([1, 9]);
  expect(items[0]).toMatchObject({ id: 12, version: '2', versionCode: '', forceUpdate: true });
  expect(items.map(publishDateLabel)).toEqual(['2024-12-05']);
  for (const data of [{}, null]) {
    answers({ data });
    expect(await api.getLatestAppUpdate('android')).toBeUndefined();
  }
});

test('the stored counts belong to one user', async () => {
  await api.setCachedStats({ ...noStats, userKey: 'A', msgCount: 3 });
  // Without a key the counts are returned whoever owns them.
  expect([api.getCachedStats('A')?.msgCount, api.getCachedStats('B'), api.getCachedStats()?.msgCount]).toEqual([
    3,
    undefined,
    3,
  ]);
  // The closing brace is missing, so the text cannot be parsed and counts as nothing stored. With
  // the brace, "12" and 12.9 both become 12, while the text "true" is not true.
  await StorageUtil.setString('profile_stats', '{"msgCount":"12","orderCount":12.9,"hasOrderNotPay":"true"');
  expect(api.getCachedStats()).toBeUndefined();
  await StorageUtil.setString('profile_stats', '{"msgCount":"12","orderCount":12.9,"hasOrderNotPay":"true"}');
  expect(api.getCachedStats()).toMatchObject({ msgCount: 12, orderCount: 12, hasOrderNotPay: false });
});

test('a changed name and picture reach the stored login, if there is one', async () => {
  expect(await api.updateCachedUserInfo('b.png', '新名字')).toBeUndefined();
  expect(StorageUtil.containsKey('user_info')).toBe(false);
  // The user id has 19 digits, more than a JavaScript number holds exactly. It must survive
  // reading and writing digit by digit.
  await StorageUtil.setString('user_info', '{"userId":1798234567890123456,"avatar":"a.png"}');
  await api.updateCachedUserInfo('b.png', '新名字');
  const stored = '{"userId":1798234567890123456,"avatar":"b.png","nickName":"新名字","avatarUrl":"b.png"}';
  expect(StorageUtil.getString('user_info')).toBe(stored);
});

test('a picked picture is sent as a file under its name', async () => {
  await files.write('/temporary/picked/1.jpg', new Blob(['picture'], { type: 'image/jpeg' }));
  answers({ data: 'https://pictures/1.jpg' });
  expect(await api.uploadAvatar('/temporary/picked/1.jpg')).toBe('https://pictures/1.jpg');
  const file = call.mock.lastCall?.[1].data.get('file');
  expect([file.name, await file.text()]).toEqual(['1.jpg', 'picture']);
  // No file was written under this path, so the upload must reject instead of sending something
  // empty.
  await expect(api.uploadAvatar('/temporary/picked/2.jpg')).rejects.toThrow();
});
