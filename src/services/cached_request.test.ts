/*
 * Runs cachedGet and cachedAnswer against a mocked get and the preferences of a fresh device. A
 * good answer first leaves its copy under the key "copy", or a test writes that copy by hand; then
 * get fails, dawdles or is cancelled, and the test looks at what the caller receives. The mock is
 * shared, so each test sets its own behaviour before it asks.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException, isLoginRefused } from '../network/api_exception';
import { apiResponseFromJson } from '../network/api_response';
import { TransportError } from '../network/transport';
import { freshDevice } from '../testing/device';
import { type Json, parseJson, textOf } from '../utils/json';
import { delay } from '../utils/promises';
import { StorageUtil } from '../utils/storage_util';
import type { ApiService } from './api_service';
import { cachedAnswer, cachedGet } from './cached_request';

const get = vi.fn();
const api = { get } as unknown as ApiService;
const parse = (payload: Json | undefined) => textOf(payload) ?? 'none';
const ask = () => cachedGet(api, '/app/x', { key: 'copy', parse });
const answer = (body: Json) => get.mockImplementation(async () => apiResponseFromJson(body, parse));

beforeEach(() => freshDevice());

test('the last good answer stands in for a failed one, with all its digits', async () => {
  // The body is parsed from text because this number is above 2^53: as a JavaScript number literal
  // it would already have lost its last digits.
  answer(parseJson('{"code":200,"data":1798234567890123456,"total":3}'));
  expect(await ask()).toMatchObject({ code: 200, data: '1798234567890123456' });
  get.mockRejectedValue(new ApiException('服务器开小差了，请稍后重试', { code: 500 }));
  // The code -1 marks a stored copy. The total comes back too, since without a keep function the
  // whole body is stored.
  const kept = { code: -1, msg: 'offline_cache', data: '1798234567890123456', total: 3 };
  expect(await ask()).toMatchObject(kept);
  expect(cachedAnswer('copy', parse)).toMatchObject(kept);
});

// No copy, an empty one, a JSON null and a cut-off text all count as no copy, so cachedGet throws
// the very error that get gave.
test.each([undefined, '', 'null', '{"data":'])('with the copy %j a failure stays one', async copy => {
  if (copy !== undefined) await StorageUtil.setString('copy', copy);
  const failure = new ApiException('网络连接失败，请检查网络');
  get.mockRejectedValue(failure);
  await expect(ask()).rejects.toBe(failure);
  expect(cachedAnswer('copy', parse)).toBeUndefined();
});

test('the copy is there while a slow network keeps the answer back', async () => {
  // Only these two functions are faked, which is enough to control the 3000 ms timer in cachedGet.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const onSlow = vi.fn();
  const askSlowly = (seconds: number) => {
    get.mockImplementationOnce(async () => {
      await delay(seconds * 1000);
      return apiResponseFromJson({ data: '新' }, parse);
    });
    const asked = cachedGet(api, '/app/x', { key: 'copy', parse, onSlow });
    // The clock must move before the answer is awaited: faked time stands still by itself, and the
    // request would never end.
    return vi.advanceTimersByTimeAsync(seconds * 1000).then(() => asked);
  };
  // The timer fires after 3 seconds and finds nothing to show; the answer after 20 seconds then
  // leaves a copy.
  await askSlowly(20); // there is no copy yet
  // Now there is a copy, but the answer comes after 2 seconds and the timer is cleared before it
  // fires.
  await askSlowly(2);
  expect(onSlow).not.toHaveBeenCalled();
  // Another text than the server's, so that the copy and the answer can be told apart.
  await StorageUtil.setString('copy', '{"data":"旧"}');
  expect(await askSlowly(20)).toMatchObject({ data: '新' });
  expect(onSlow.mock.calls).toMatchObject([[{ code: -1, data: '旧' }]]);
  vi.useRealTimers();
});

test('a cancelled request is never answered', async () => {
  answer({ data: 1 });
  await ask();
  const cancelled = new ApiException('请求已取消', { error: new TransportError('cancel') });
  get.mockRejectedValue(cancelled);
  await expect(ask()).rejects.toBe(cancelled);
});

test('a failure that the caller calls final is never answered', async () => {
  answer({ data: 1 });
  await ask();
  const refused = new ApiException('登录已过期', { code: 401 });
  get.mockRejectedValue(refused);
  // Without isFinal this failure would be answered with the copy stored above.
  await expect(cachedGet(api, '/app/x', { key: 'copy', parse, isFinal: isLoginRefused })).rejects.toBe(refused);
});

test('an answer that comes after a logout leaves no copy for the next user', async () => {
  await StorageUtil.setString('auth_token', 'T');
  // The storage is emptied between the two owner checks of cachedGet, before and after the
  // request. The owners then differ, and the write is skipped.
  get.mockImplementation(async () => {
    await StorageUtil.clear();
    return apiResponseFromJson({ data: 1 }, parse);
  });
  expect(await ask()).toMatchObject({ data: '1' });
  expect(StorageUtil.containsKey('copy')).toBe(false);
});

test('an answer counts although the device refuses its copy', async () => {
  answer({ data: 1 });
  // A refused write resolves to false and does not throw; cachedGet ignores that result and still
  // returns the answer.
  vi.spyOn(StorageUtil, 'setString').mockResolvedValueOnce(false);
  expect(await ask()).toMatchObject({ data: '1' });
});
