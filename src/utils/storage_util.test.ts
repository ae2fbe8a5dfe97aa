import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { StorageUtil } from './storage_util';

/** The device takes the next change, but gives up before it is stored, as when it is full. */
const refuseNextWrite = () =>
  vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementationOnce(function (this: IDBTransaction) {
    this.abort();
  });

beforeEach(async () => {
  await StorageUtil.init();
  await StorageUtil.clear();
});
afterEach(() => {
  vi.restoreAllMocks();
});

test('values that belong together are stored together or not at all', async () => {
  await StorageUtil.setString('user_info', 'old');
  refuseNextWrite();
  expect(await StorageUtil.setAll({ auth_token: 'T', user_info: undefined })).toBe(false);
  expect([StorageUtil.getString('auth_token'), StorageUtil.getString('user_info')]).toEqual([undefined, 'old']);
  expect(await StorageUtil.setAll({ auth_token: 'T', user_info: undefined })).toBe(true);
  expect([StorageUtil.getString('auth_token'), StorageUtil.containsKey('user_info')]).toEqual(['T', false]);
});

test('after refused changes reads give what is stored', async () => {
  await StorageUtil.setInt('level', 1);
  refuseNextWrite();
  refuseNextWrite();
  expect(await Promise.all([StorageUtil.setInt('level', 2), StorageUtil.setInt('level', 3)])).toEqual([false, false]);
  expect(StorageUtil.getInt('level')).toBe(1);
});

test('a list is handed over, not shared', async () => {
  const list = ['a'];
  const written = StorageUtil.setStringList('list', list);
  list.push('b');
  await written;
  StorageUtil.getStringList('list')?.push('c');
  expect(StorageUtil.getStringList('list')).toEqual(['a']);
});
