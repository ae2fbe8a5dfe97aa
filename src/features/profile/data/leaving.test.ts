/*
 * Checks what a logout and a cancelled account leave on the device, with the server calls replaced
 * by spies. Each test starts with a login of user 1 and a stored text size of 2, so the text size
 * tells whether everything was deleted or only the login ended. The code under test remembers a
 * cancellation that got no answer, so the order of the answers within a test matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import type { ApiResponse } from '../../../network/api_response';
import { SessionManager } from '../../../services/session_manager';
import { hasLogin, storeLogin } from '../../../services/stored_login';
import { later, offline } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import type { Json } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { authApiProvider } from '../../auth/data/auth_api';
import { userSessionProvider } from '../../auth/data/user_session';
import { cancelAccount, logOut } from './leaving';

const refuse = (message: string, code: number): never => {
  throw new ApiException(message, { status: 200, code });
};
const failure = '账号注销失败，请稍候重试';
const unpaid = '您有未完成的订单';

beforeEach(async () => {
  // Without this, a mocked `StorageUtil.clear` would still refuse to delete in the tests that
  // follow.
  vi.restoreAllMocks();
  await freshDevice({ app_text_size_level: 2 });
  await storeLogin({ userId: 1, token: 'T' });
});

test('a logout forgets everything, also when the server does not answer', async () => {
  vi.spyOn(authApiProvider(), 'logout').mockImplementation(offline);
  expect(await logOut()).toBe('');
  expect([hasLogin(), StorageUtil.getInt('app_text_size_level')]).toEqual([false, undefined]);
  expect(userSessionProvider().state.loggedIn).toBe(false);
});

test('if the device cannot delete the login, the logout fails and the user still shows', async () => {
  vi.spyOn(authApiProvider(), 'logout').mockResolvedValue({ data: null, raw: null });
  vi.spyOn(StorageUtil, 'clear').mockResolvedValue(false);
  expect(await logOut()).toBe('退出登录失败，请稍候重试');
  expect(userSessionProvider().state.loggedIn).toBe(true);
});

test('a failed cancellation keeps the login; after a successful one it is deleted, if need be at the second try', async () => {
  const cancel = vi.spyOn(authApiProvider(), 'cancelAccount').mockImplementation(offline);
  expect([await cancelAccount(), hasLogin()]).toEqual([failure, true]);
  cancel.mockResolvedValue({ data: null, raw: null });
  // Only the first deletion fails. `cancelAccount` returns '' all the same, because the server did
  // cancel, and the second call deletes again.
  const clear = vi.spyOn(StorageUtil, 'clear').mockResolvedValueOnce(false);
  expect(await cancelAccount()).toBe('');
  expect([await cancelAccount(), hasLogin()]).toEqual(['', false]);
  expect(clear).toHaveBeenCalledTimes(2);
});

test.each([
  ['after a cancellation without an answer the account is gone', offline, failure, undefined],
  ['after a refused cancellation only the login has ended', async () => refuse(unpaid, 500), unpaid, 2],
])('a login that the server refuses: %s', async (_, cancel, reason, textSize) => {
  vi.spyOn(authApiProvider(), 'cancelAccount').mockImplementation(cancel);
  expect(await cancelAccount()).toBe(reason);
  // 'T' is the token stored before each test. The end of the session deletes the text size only if
  // the cancellation is still remembered as unanswered; a refusal has removed that note.
  await SessionManager.handleUnauthorized(401, { usedToken: 'T' });
  // The listener starts the deletion without anyone awaiting it, so the result can come after the
  // line above has finished.
  await vi.waitFor(() => expect(StorageUtil.getInt('app_text_size_level')).toBe(textSize));
  expect(hasLogin()).toBe(false);
});

test('if the first cancellation got no answer and the second is refused, the account counts as gone', async () => {
  const cancel = vi.spyOn(authApiProvider(), 'cancelAccount').mockImplementation(async () => refuse('请先登录', 401));
  expect(await cancelAccount()).toBe('请先登录');
  // This covers one call; the next one meets the 401 again. The same refusal that was a failure
  // above now means success, because the user is noted as unanswered.
  cancel.mockImplementationOnce(offline);
  expect([await cancelAccount(), await cancelAccount()]).toEqual([failure, '']);
});

test('a logout does not wait for a network that stands still, nor does a late answer end the next login', async () => {
  // With faked timers the 5000 ms limit of `logOut` passes at once.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.spyOn(authApiProvider(), 'logout').mockReturnValue(new Promise(() => {}));
  const cancelled = later<ApiResponse<Json>>();
  vi.spyOn(authApiProvider(), 'cancelAccount').mockReturnValue(cancelled.promise);
  const cancelling = cancelAccount();
  const loggedOut = logOut();
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  expect([await loggedOut, hasLogin()]).toEqual(['', false]);
  await logInAs(2);
  // The cancellation noted user 1 as its owner when it began. User 2 is logged in by now, so
  // nothing is deleted.
  cancelled.give({ data: null, raw: null });
  expect([await cancelling, hasLogin()]).toEqual(['', true]);
});
