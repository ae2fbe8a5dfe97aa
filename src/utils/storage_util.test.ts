/*
 * Checks that the store reports truthfully whether a change was kept, and what is read after one
 * was not. Failures are made by replacing the commit or the opening of IndexedDB for a single
 * call, so the calls after it work normally. Where a time limit matters, only `setTimeout` is
 * faked and the test moves the clock itself.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../testing/device';
import { StorageUtil } from './storage_util';

/** The device takes the next change, but gives up before it is stored, as when it is full. */
const refuseNextWrite = () =>
  vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementationOnce(function (this: IDBTransaction) {
    this.abort();
  });

beforeEach(() => freshDevice());
afterEach(() => {
  vi.restoreAllMocks();
});

test('values that belong together are stored together or not at all', async () => {
  await StorageUtil.setString('user_info', 'old');
  refuseNextWrite();
  expect(await StorageUtil.setAll({ auth_token: 'T', user_info: undefined })).toBe(false);
  // The new token is gone again and the removed value is back, so the failed change left no half
  // behind.
  expect([StorageUtil.getString('auth_token'), StorageUtil.getString('user_info')]).toEqual([undefined, 'old']);
  expect(await StorageUtil.setAll({ auth_token: 'T', user_info: undefined })).toBe(true);
  expect([StorageUtil.getString('auth_token'), StorageUtil.containsKey('user_info')]).toEqual(['T', false]);
});

test('after changes that the device refused, the old value is read', async () => {
  await StorageUtil.setInt('level', 1);
  refuseNextWrite();
  refuseNextWrite();
  // Both changes start before either has failed. Going back merely to the value before the second
  // one would leave 2, which was never stored.
  expect(await Promise.all([StorageUtil.setInt('level', 2), StorageUtil.setInt('level', 3)])).toEqual([false, false]);
  expect(StorageUtil.getInt('level')).toBe(1);
});

test('a stored list does not change when the caller changes its own list', async () => {
  const list = ['a'];
  const written = StorageUtil.setStringList('list', list);
  // Happens while the write is still under way, so the list must have been copied when it was
  // passed in.
  list.push('b');
  await written;
  StorageUtil.getStringList('list')?.push('c');
  expect(StorageUtil.getStringList('list')).toEqual(['a']);
});

test('a database that does not answer keeps nobody waiting, and serves once it opens', async () => {
  // A real connection, kept aside to be handed over later as the late answer.
  const opening = indexedDB.open('app', 1);
  const silent = {} as { result: IDBDatabase; onsuccess(): void };
  await new Promise(resolve => {
    opening.onsuccess = resolve;
  });
  // A newly loaded module has no open store yet, unlike the one imported above.
  vi.resetModules();
  const { StorageUtil: freshStart } = await import('./storage_util');
  vi.spyOn(indexedDB, 'open').mockReturnValueOnce(silent as unknown as IDBOpenDBRequest);
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const start = expect(freshStart.init()).rejects.toThrow('answer');
  await vi.advanceTimersByTimeAsync(5000);
  await start;
  // The clock stands still here, so this start has to fail without waiting another 5 seconds.
  await expect(freshStart.init()).rejects.toThrow('answer');

  silent.result = opening.result;
  silent.onsuccess();
  // Moves no time, but lets the promises that wait for the opening continue.
  await vi.advanceTimersByTimeAsync(0);
  await freshStart.init();
  expect(await freshStart.setInt('level', 1)).toBe(true);
  vi.useRealTimers();
});

test('a change that never ends is reported as not stored', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementationOnce(function (this: IDBTransaction) {
    // A transaction can also complete without `commit`, so a handler set from here on is discarded
    // and its end goes unnoticed.
    Object.defineProperty(this, 'oncomplete', { set: () => {} });
  });
  const stored = StorageUtil.setInt('level', 1);
  // Reaches the limit that a write is given; without it the next line would wait forever.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await stored).toBe(false);
  vi.useRealTimers();
});
