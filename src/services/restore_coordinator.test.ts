/*
 * Follows the one stored snapshot through its life: written from a registered editor, read at the
 * next start, then handed over, given up or deleted. A second coordinator over the same storage
 * stands for the restarted app, because only stored data passes between the two. The foreground
 * state, the reservation between tabs and the host's permission are replaced, and by default they
 * say foreground, granted and allowed. Single tests change one of these answers to reach the other
 * paths.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { reserve } from '../platform/other_tabs';
import { restoreEligibilityChannel } from '../platform/restore_eligibility';
import { freshDevice } from '../testing/device';
import { StorageUtil } from '../utils/storage_util';
import { RestoreCoordinator } from './restore_coordinator';
import { removeLogin, storeLogin } from './stored_login';

vi.mock('../platform/lifecycle', () => ({ isInForeground: () => true }));
// Every call is granted by default, so a second coordinator can own the snapshot although the
// first has never released it.
vi.mock('../platform/other_tabs', () => ({ reserve: vi.fn(async () => () => {}) }));

const key = 'app_restore_snapshot';
const now = 1_800_000_000_000;
const day = 86_400_000;
/**
 * Complete and exactly at the age limit of 24 hours, so that a case below fails because of the one
 * field it changes. Its day 2 differs from the 5 that the registered editor captures, which shows
 * whose snapshot is stored.
 */
const valid = {
  schemaVersion: 3,
  savedAtMs: now - day,
  routeLocation: '/trip/edit?tripUid=A',
  rootUid: 'A',
  restoreKind: 'tripEdit',
  loggedIn: false,
  userKey: null,
  uiState: { day: 2 },
};

let coordinator: RestoreCoordinator;
beforeEach(async () => {
  // Only Date is faked. Promises, microtasks and the polling of waitFor run as usual.
  vi.useFakeTimers({ toFake: ['Date'], now });
  vi.spyOn(restoreEligibilityChannel, 'invoke').mockResolvedValue(true);
  await freshDevice();
  coordinator = new RestoreCoordinator();
});
const register = (uid = 'A') =>
  coordinator.registerActiveContent({
    routeLocation: '/trip/edit?createDraft=true',
    rootUid: uid,
    kind: 'tripEdit',
    capture: () => ({ day: 5 }),
  });

test('an interrupted edit is handed back once, to its own trip', async () => {
  // The spaces are trimmed, and the address has no tripUid yet, so registering adds tripUid=A to
  // it.
  register(' A ');
  await coordinator.persistActiveSnapshot();
  const next = new RestoreCoordinator();
  expect(await next.resolveInitialLocation()).toBe('/trip/edit?createDraft=true&tripUid=A');
  // Asking for another trip must leave the waiting edit in place for its own editor.
  expect(next.consumeIntent('B')).toBeUndefined();
  expect(next.consumeIntent('A')?.uiState).toEqual({ day: 5 });
  expect([next.consumeIntent('A'), StorageUtil.containsKey(key)]).toEqual([undefined, false]);
});

test('a reload of the editor takes up the state of its own trip only', async () => {
  register();
  await coordinator.persistActiveSnapshot();
  const reloaded = new RestoreCoordinator();
  await reloaded.resume('A');
  expect(reloaded.consumeIntent('A')?.uiState).toEqual({ day: 5 });

  // The first coordinator still has its registration and its reservation, so it can write a second
  // snapshot. Resuming trip B finds that of A and deletes it.
  await coordinator.persistActiveSnapshot();
  await reloaded.resume('B');
  expect([reloaded.consumeIntent('A'), StorageUtil.containsKey(key)]).toEqual([undefined, false]);
});

describe('which snapshots open', () => {
  // A snapshot aged 86,400,000 ms still opens, and one of 86,400,001 ms does not. A negative age
  // is refused too, and the version has to be the number 3, not the text.
  test.each([
    ['saved a day ago', {}, '/trip/edit?tripUid=A'],
    ['a moment older', { savedAtMs: now - day - 1 }, '/home'],
    ['from the future', { savedAtMs: now + 1 }, '/home'],
    ['of an older form', { schemaVersion: '3' }, '/home'],
    ['of another trip', { rootUid: 'B' }, '/home'],
    ['of another page', { routeLocation: '/trip/detail?tripUid=A' }, '/home'],
    ['of a login that is gone', { loggedIn: true }, '/home'],
    ['of another user', { userKey: 'userId:8' }, '/home'],
    ['of this user', { userKey: 'userId:7' }, '/trip/edit?tripUid=A'],
  ])('%s', async (_, change, location) => {
    // This gives the device the owner userId:7 but no login, which is why a snapshot with loggedIn
    // true is refused.
    await StorageUtil.setString('user_info', '{"userId":7}');
    await StorageUtil.setString(key, JSON.stringify({ ...valid, ...change }));
    expect(await coordinator.resolveInitialLocation()).toBe(location);
    // A refused snapshot is deleted at once; an accepted one stays stored until its editor
    // consumes it.
    expect(StorageUtil.containsKey(key)).toBe(location !== '/home');
  });

  // Text that does not parse, JSON that is no object and blank text all lead to the home tab
  // instead of a failed start.
  test.each([['{"schemaVersion":3'], ['[]'], [' ']])('broken: %s', async stored => {
    await StorageUtil.setString(key, stored);
    expect(await coordinator.resolveInitialLocation()).toBe('/home');
  });

  test('that of a user whose login has ended meanwhile, unless another one has come', async () => {
    await storeLogin({ token: 'a', userId: 7 });
    await removeLogin();
    // Written after the logout, the snapshot has loggedIn false but still names user 7 as its
    // owner. It opens until user 8 becomes the owner.
    register();
    await coordinator.persistActiveSnapshot();
    expect(await new RestoreCoordinator().resolveInitialLocation()).toContain('/trip/edit');
    await storeLogin({ token: 'b', userId: 8 });
    expect(await new RestoreCoordinator().resolveInitialLocation()).toBe('/home');
  });

  test('none when the host forbids it, but a host that cannot be asked does not', async () => {
    await StorageUtil.setString(key, JSON.stringify(valid));
    // Only an explicit false forbids the restore. This first start leaves the snapshot stored, so
    // the second one has something to refuse.
    vi.mocked(restoreEligibilityChannel.invoke).mockRejectedValueOnce(new Error('no channel'));
    expect(await coordinator.resolveInitialLocation()).toBe('/trip/edit?tripUid=A');
    vi.mocked(restoreEligibilityChannel.invoke).mockResolvedValueOnce(false);
    expect(await coordinator.resolveInitialLocation()).toBe('/home');
  });
});

test('while a restore waits its snapshot is not overwritten; once given up, new ones are written', async () => {
  await StorageUtil.setString(key, JSON.stringify(valid));
  await coordinator.resolveInitialLocation();
  register();
  await coordinator.persistActiveSnapshot();
  expect(StorageUtil.getString(key)).toContain('"day":2');
  // Giving up deletes the snapshot and its reservation but not the registration, so the next write
  // reserves again and succeeds.
  await coordinator.abandonPendingRestore();
  await coordinator.persistActiveSnapshot();
  expect(StorageUtil.getString(key)).toContain('"day":5');
});

test('the snapshot of an editor in another tab is neither opened nor changed, until that tab gives it back', async () => {
  await StorageUtil.setString(key, JSON.stringify(valid));
  // No reservation means that another tab holds the snapshot. Starting, giving up, writing and
  // closing must then all leave the stored text as it is.
  vi.mocked(reserve).mockResolvedValue(undefined);
  expect(await coordinator.resolveInitialLocation()).toBe('/home');
  await coordinator.abandonPendingRestore();
  register('B');
  await coordinator.persistActiveSnapshot();
  coordinator.unregisterActiveContent('B');
  expect(StorageUtil.getString(key)).toBe(JSON.stringify(valid));

  // A refused reservation is not remembered, so the next write asks again.
  vi.mocked(reserve).mockResolvedValue(() => {});
  register('B');
  await coordinator.persistActiveSnapshot();
  expect(StorageUtil.getString(key)).toContain('"rootUid":"B"');
});

test('several moves into the background write once; closing the editor deletes the snapshot', async () => {
  const write = vi.spyOn(StorageUtil, 'setString');
  register();
  // The first call queues a microtask and the second finds it waiting. Neither returns a promise,
  // hence the polling below.
  coordinator.schedulePersistActiveSnapshot();
  coordinator.schedulePersistActiveSnapshot();
  await vi.waitFor(() => expect(StorageUtil.containsKey(key)).toBe(true));
  expect(write).toHaveBeenCalledTimes(1);
  // The app counts as being in the foreground, so closing the editor deletes its snapshot; in the
  // background it would be kept.
  coordinator.unregisterActiveContent('A');
  expect(StorageUtil.containsKey(key)).toBe(false);
});
