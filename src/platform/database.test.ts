/*
 * Runs the database module on an in-memory IndexedDB and disturbs it: work that throws midway, a
 * transaction that never reports its end, and a database deleted while preferences are open.
 */
import 'fake-indexeddb/auto';
import { afterEach, expect, test, vi } from 'vitest';
import { change, read, result } from './database';

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test('nothing is stored of a change that breaks off', async () => {
  const broken = change('preferences', preferences => {
    preferences.put('first', 'a');
    throw new Error('broken off');
  });
  await expect(broken).rejects.toThrow('broken off');
  expect(await read('preferences', preferences => result(preferences.get('a')))).toBeUndefined();
});

test.each([
  ['the browser closes the database', (db: EventTarget) => db.dispatchEvent(new Event('close'))],
  ['no event comes for 30 seconds', () => vi.advanceTimersByTime(30_000)],
])('a change that a full device neither stores nor refuses fails when %s', async (_, happen) => {
  await change('preferences', () => {}); // the database is open
  const db = new EventTarget();
  const silent = { db, error: null, objectStore: () => {}, commit: vi.fn() };
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockReturnValue(silent as unknown as IDBTransaction);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const changed = expect(change('files', () => {})).rejects.toThrow('not stored');
  // `carryOut` sets its close listener and its timer in the same synchronous run as `commit`, so
  // once this call is seen, either event can end the wait.
  await vi.waitFor(() => expect(silent.commit).toHaveBeenCalled());
  happen(db);
  await changed;
});

test.each([
  ['the browser drops under the running app begins with the preferences', true],
  ['the user clears stays empty', false],
])('a database that %s', async (_, isFull) => {
  vi.resetModules(); // a new start of the app
  const { openPreferences } = await import('./preferences');
  const preferences = await openPreferences();
  await preferences.set({ draft: '冰岛' });
  if (isFull) {
    // One refused put sets `hasRefused`, which lets the next creation of the database call
    // `refill`; mocking it only once leaves later puts working.
    vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(() => {
      throw new Error('full');
    });
    await expect(preferences.set({ more: '…' })).rejects.toThrow('full');
  }
  // Deletion waits for open connections; `onversionchange` closes them and forgets the database,
  // so the next access creates it anew.
  await new Promise(resolve => {
    indexedDB.deleteDatabase('app').onsuccess = resolve;
  });
  await preferences.renew();
  expect(preferences.get('draft')).toBe(isFull ? '冰岛' : undefined);
});
