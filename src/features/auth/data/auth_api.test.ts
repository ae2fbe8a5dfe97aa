import 'fake-indexeddb/auto';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { apiResponseFromJson } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import { PushService } from '../../../services/push_service';
import { type Json, parseJson } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { AuthApi } from './auth_api';

const post = vi.fn();
const api = new AuthApi({ post } as unknown as ApiService);
const answers = (body: Json) =>
  post.mockImplementation(async (_, { parse = (payload?: Json) => payload }) => apiResponseFromJson(body, parse));

beforeEach(async () => {
  post.mockReset();
  await StorageUtil.init();
  await StorageUtil.clear();
});

describe('the calling code', () => {
  test.each([
    [' +852 ', '852'],
    ['', '86'],
  ])('"%s" is sent as %s', async (given, nationCode) => {
    await api.sendSms('1', given);
    expect(post.mock.lastCall?.[1].data).toEqual({ phone: '1', nationCode });
  });
  test('is left out of a login without one', async () => {
    await api.loginBySms('1', '2', ' ');
    expect(post.mock.lastCall?.[1].data).toEqual({ phone: '1', smsCode: '2' });
  });
});

test.each([
  [' 今日短信已达上限 ', '今日短信已达上限'],
  ['java.lang.RuntimeException', '验证码发送失败，请稍候重试'],
  ['NullPointer at line 3', '验证码发送失败，请稍候重试'],
  [' ', '验证码发送失败，请稍候重试'],
])('when no SMS is sent because of "%s", the user reads "%s"', async (message, shown) => {
  post.mockRejectedValue(new ApiException(message, { status: 200, code: 500 }));
  await expect(api.sendSms('1', '86')).rejects.toMatchObject({ message: shown, status: 200, code: 500 });
});

test.each<[string, Json, Json | undefined]>([
  ['in the envelope', { code: 200, data: { token: 'T', extra: 1 } }, { token: 'T', extra: 1 }],
  ['beside it', { code: 200, msg: 'ok', data: {}, token: 'T', userId: 7 }, { token: 'T', userId: 7 }],
  ['nowhere', { code: 200, data: null, other: 1 }, undefined],
  ['in no object at all', 'ok', undefined],
])('the answer to a WeChat login is found %s', async (_, body, payload) => {
  answers(body);
  expect((await api.loginByWeChat('C', 'S')).data).toEqual(payload);
});

describe('a stored login', () => {
  const caches = ['routebook_my_book_cache', 'routebook_my_itinerary_cache'];
  const keptCaches = () => caches.filter(StorageUtil.containsKey).length;

  test.each([
    ['another user', { userId: '8' }, 0],
    ['the same user', { userId: 7, phone: '1' }, 2],
    ['nobody known', { nickName: '旅人' }, 2],
  ])('of %s keeps or drops the trips stored before', async (_, user, kept) => {
    await api.saveLoginSession({ token: 'old', userId: '7' });
    for (const cache of caches) await StorageUtil.setString(cache, '{}');
    await api.saveLoginSession({ token: 'new', ...user });
    expect([StorageUtil.getString('auth_token'), keptCaches()]).toEqual(['new', kept]);
  });

  test('keeps long ids, names the picture twice and gives the push alias', async () => {
    const sync = vi.spyOn(PushService.instance, 'syncAliasFromUserInfo');
    const payload = parseJson('{"token":"T","userId":1798234567890123456,"avatar":"a.png"}') as { token: string };
    await api.saveLoginSession(payload);
    expect(api.getCachedUserInfo()).toEqual({ ...payload, avatar: 'a.png', avatarUrl: 'a.png' });
    expect(sync).toHaveBeenCalledWith(expect.objectContaining(payload));
  });

  test('is whole or absent when the device is full', async () => {
    await api.saveLoginSession({ token: 'old', userId: '7' });
    vi.spyOn(StorageUtil, 'setString').mockResolvedValueOnce(true).mockResolvedValueOnce(false);
    await expect(api.saveLoginSession({ token: 'new', userId: '8' })).rejects.toThrow();
    expect([StorageUtil.getString('auth_token'), api.getCachedUserInfo()]).toEqual([undefined, undefined]);
  });

  test.each(['', '{"cut', '[1]'])('that reads "%s" counts as none', async stored => {
    await StorageUtil.setString('user_info', stored);
    expect(api.getCachedUserInfo()).toBeUndefined();
  });
});

test('after a logout nothing is left, however the clearing of downloads ends', async () => {
  const { files } = await import('../../../platform/files');
  await api.saveLoginSession({ token: 'T' });
  vi.spyOn(files, 'deleteFolder').mockRejectedValueOnce(new Error('busy'));
  await expect(api.clearLocalCache()).rejects.toThrow('busy');
  expect(StorageUtil.getString('auth_token')).toBeUndefined();

  vi.spyOn(StorageUtil, 'clear').mockResolvedValueOnce(false);
  await expect(api.clearLocalCache()).rejects.toThrow('did not forget');

  const path = '/documents/routebook_offline_cache/json/a';
  await files.write(path, new Blob(['{}']));
  await api.clearLocalCache();
  expect(await files.read(path)).toBeUndefined();
});
