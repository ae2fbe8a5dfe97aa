import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { StorageUtil } from '../utils/storage_util';
import { PushService } from './push_service';
import { SessionManager } from './session_manager';

const cleared = vi.fn();
const releaseAlias = vi.spyOn(PushService.instance, 'clearAlias');
SessionManager.onSessionCleared.listen(cleared);

beforeEach(async () => {
  cleared.mockReset();
  releaseAlias.mockResolvedValue();
  await StorageUtil.init();
  await StorageUtil.clear();
  await StorageUtil.setString('auth_token', 'new');
  await StorageUtil.setString('server_host', 'eur');
});
afterEach(() => vi.useRealTimers());

test('two requests that fail with 401 at once clear the login once; settings stay', async () => {
  await Promise.all([
    SessionManager.handleUnauthorized(401, { usedToken: 'new' }),
    SessionManager.handleUnauthorized(200, { errorCode: 401, usedToken: 'new' }),
  ]);
  expect(cleared).toHaveBeenCalledOnce();
  expect([StorageUtil.getString('auth_token'), StorageUtil.getString('server_host')]).toEqual([undefined, 'eur']);
});

test('a late 401 of an older login leaves the new one alone', async () => {
  await SessionManager.handleUnauthorized(401, { usedToken: 'old' });
  expect([StorageUtil.getString('auth_token'), cleared.mock.calls]).toEqual(['new', []]);
});

test('without a login, no event says that the login has ended', async () => {
  await StorageUtil.setString('auth_token', ' ');
  await SessionManager.clearAuthSession();
  expect(cleared).not.toHaveBeenCalled();
});

test('if the device cannot delete the login, no event says that it has ended', async () => {
  vi.spyOn(IDBObjectStore.prototype, 'delete').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  await SessionManager.handleUnauthorized(401, { usedToken: 'new' });
  vi.mocked(IDBObjectStore.prototype.delete).mockRestore();
  expect([StorageUtil.getString('auth_token'), cleared.mock.calls]).toEqual(['new', []]);
});

test('if the push SDK never answers, the login ends after 3 seconds', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  releaseAlias.mockReturnValue(new Promise(() => {}));
  const clearing = SessionManager.clearAuthSession();
  expect(StorageUtil.getString('auth_token')).toBeUndefined();
  await vi.advanceTimersByTimeAsync(3000);
  await clearing;
  expect(cleared).toHaveBeenCalledOnce();
});
