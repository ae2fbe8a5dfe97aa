/*
 * Checks what AuthApi sends to the server, how it reads the answers, and what a login or logout
 * leaves on the device. The server is replaced by one mocked post method, while storage and files
 * are really written and read back. Each test starts with a reset mock and a fresh device, so
 * neither calls nor stored logins carry over. Failing writes are provoked by aborting a database
 * transaction.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { apiResponseFromJson } from '../../../network/api_response';
import { files } from '../../../platform/files';
import type { ApiService } from '../../../services/api_service';
import { registerDownloadStop } from '../../../services/offline_store/running_download';
import { PushService } from '../../../services/push_service';
import { freshDevice } from '../../../testing/device';
import { type Json, parseJson } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { AuthApi } from './auth_api';

/**
 * Only post exists on this service, so a tested method that used get would fail here.
 */
const post = vi.fn();
const api = new AuthApi({ post } as unknown as ApiService);
/**
 * Runs the caller's parse function as part of the answer. loginByWeChat passes none, so its
 * payload goes through unchanged and is searched afterwards.
 */
const answers = (body: Json) =>
  post.mockImplementation(async (_, { parse = (payload?: Json) => payload }) => apiResponseFromJson(body, parse));

/** The device accepts the next change but fails to store it, like a full device. */
const refuseNextWrite = () =>
  vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementationOnce(function (this: IDBTransaction) {
    // The replacement is a regular function because it needs the transaction as its this value. It
    // applies to one commit; later ones run normally.
    this.abort();
  });

beforeEach(async () => {
  post.mockReset();
  await freshDevice();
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
    // The blank code is trimmed to nothing, so no nationCode key is sent at all, whereas sendSms
    // would fall back to 86.
    await api.loginBySms('1', '2', ' ');
    expect(post.mock.lastCall?.[1].data).toEqual({ phone: '1', smsCode: '2' });
  });
});

// In the second case data is an empty object and is passed over. The fields beside it are taken
// because token is a known login key, and code, msg and data are dropped. In the third case, other
// is no login key, so nothing is found.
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

  // The stored id is the text 7 and the second login brings the number 7, which must count as the
  // same user. A login without any id keeps the trips as well.
  test.each([
    ['another user', { userId: '8' }, 0],
    ['the same user', { userId: 7, phone: '1' }, 2],
    ['nobody known', { nickName: '旅人' }, 2],
  ])('of %s: trips stored before are deleted only if this is another user', async (_, user, kept) => {
    await api.saveLoginSession({ token: 'old', userId: '7' });
    for (const cache of caches) await StorageUtil.setString(cache, '{}');
    await api.saveLoginSession({ token: 'new', ...user });
    expect([StorageUtil.getString('auth_token'), keptCaches()]).toEqual(['new', kept]);
  });

  test('keeps long ids, names the picture twice and gives the push alias', async () => {
    const sync = vi.spyOn(PushService.instance, 'syncAliasFromUserInfo');
    // This id is larger than 2^53 - 1, beyond which a JavaScript number cannot hold every integer
    // exactly, so JSON.parse would change its digits.
    const payload = parseJson('{"token":"T","userId":1798234567890123456,"avatar":"a.png"}') as { token: string };
    await api.saveLoginSession(payload);
    expect(api.getCachedUserInfo()).toEqual({ ...payload, avatar: 'a.png', avatarUrl: 'a.png' });
    expect(sync).toHaveBeenCalledWith(expect.objectContaining(payload));
  });

  test('replaces the old login completely, or not at all', async () => {
    await api.saveLoginSession({ token: 'old', userId: '7' });
    refuseNextWrite();
    expect(await api.saveLoginSession({ token: 'new', userId: '8' })).toBe(false);
    // Token and user are checked together, because a new token beside the old user would mix two
    // accounts.
    expect([StorageUtil.getString('auth_token'), api.getCachedUserInfo()?.['userId']]).toEqual(['old', '7']);
  });

  test.each(['', '{"cut', '[1]'])('that reads "%s" counts as none', async stored => {
    await StorageUtil.setString('user_info', stored);
    expect(api.getCachedUserInfo()).toBeUndefined();
  });
});

describe('after a logout', () => {
  const late = '/documents/routebook_offline_cache/json/late';
  // Writes a file while the logout is under way. Both the download stop and the alias removal
  // below call it, so the test passes only if clearLocalCache waits for them before it clears the
  // store.
  const storeLate = () => files.write(late, new Blob(['{}']));

  test('that the device refused, the user is still logged in', async () => {
    await api.saveLoginSession({ token: 'T' });
    refuseNextWrite();
    // The rejection matters as much as the kept token: a caller must not take the user for logged
    // out while the login is still stored.
    await expect(api.clearLocalCache()).rejects.toThrow('did not forget');
    expect(StorageUtil.getString('auth_token')).toBe('T');
  });

  test('the device stores nothing any more, not even picked pictures and what was written during the logout', async () => {
    await api.saveLoginSession({ token: 'T' });
    await files.write('/temporary/picked/1.jpg', new Blob(['picture']));
    const stopDownload = vi.fn(storeLate);
    registerDownloadStop(stopDownload);
    vi.spyOn(PushService.instance, 'clearAlias').mockImplementationOnce(storeLate);
    await api.clearLocalCache();
    expect(stopDownload).toHaveBeenCalled();
    expect([await files.list(''), StorageUtil.keysFrom('')]).toEqual([[], []]);
  });
});
