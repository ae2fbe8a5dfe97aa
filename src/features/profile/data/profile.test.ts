/*
 * Runs the real notifier and its API classes against a fake `get` that answers by path. The table
 * of answers is read at the moment of each call, so a test can change it between two refreshes.
 * Stored logins and counts live on a device that is fresh for each test, and a second `open()`
 * acts as the next start of the app.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { apiResponseFromJson } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import { SessionManager } from '../../../services/session_manager';
import { freshDevice, logInAs } from '../../../testing/device';
import { type Json, writeJson } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { AuthApi } from '../../auth/data/auth_api';
import { ProfileNotifier } from './profile';
import { ProfileApi } from './profile_api';
import { ProfilePvApi } from './profile_pv_api';

const paths = {
  orderState: '/app/order/checkClientOrderState',
  unread: '/app/notifications/getUnreadCount',
  messages: '/app/notifications/getPage',
  orders: '/app/order/page',
  coupons: '/app/coupon/getMyList',
  release: '/app/appUpdateLog/latest',
};
const counts = { hasOrderNotPay: true, unreadCount: 2, msgCount: 14, orderCount: 7, couponCount: 1 };

/**
 * By path, either the body of the answer or a function that throws instead.
 */
let answers: Record<string, Json | (() => never)>;
const get = vi.fn(async (path: string) => {
  const answer = answers[path];
  return apiResponseFromJson(typeof answer === 'function' ? answer() : (answer as Json), payload => payload);
});
/**
 * Without a status the error counts as a missing connection.
 */
const fails = (status?: number) => () => {
  throw new ApiException('failed', { status });
};
/**
 * The release is left out because the constructor asks for it too, apart from `refresh`, which
 * would disturb the expected order.
 */
const asked = () => get.mock.calls.map(([path]) => path).filter(path => path !== paths.release);

function open() {
  const service = { get } as unknown as ApiService;
  return new ProfileNotifier(new ProfileApi(service), new AuthApi(service), new ProfilePvApi());
}
async function logIn(identify: Json = 42) {
  await StorageUtil.setString('auth_token', `token of ${identify}`);
  // The `identify` field is blank, so only `userId` tells the stored users apart.
  await StorageUtil.setString('user_info', writeJson({ identify: ' ', userId: identify }));
}

beforeEach(async () => {
  await freshDevice();
  // Forgets the recorded calls but keeps the implementation.
  get.mockClear();
  answers = {
    [paths.orderState]: { data: { hasNotPayOrder: true } },
    [paths.unread]: { data: 2 },
    [paths.messages]: { rows: [], total: 14 },
    [paths.orders]: { rows: [], total: 7 },
    [paths.coupons]: { data: { availableList: [{}] } },
    [paths.release]: { data: { id: 5, version: '1.1.0', versionCode: '30' } },
  };
});

test('without a login only the newest release is asked for', async () => {
  const profile = open();
  await profile.refresh();
  expect(asked()).toEqual([]);
  expect(profile.state).toMatchObject({ loggedIn: false, versionLabel: '1.0.0', hasNewVersion: true });
});

test('the counts come one after another, and show at once on the next start', async () => {
  await logIn();
  await open().refresh();
  expect(asked()).toEqual([paths.orderState, paths.unread, paths.messages, paths.orders, paths.coupons]);
  expect(open().state).toMatchObject({ loggedIn: true, ...counts });
  // The stored counts belong to user 42. For user 43 they are unknown, which is undefined and not
  // 0.
  await logIn(43);
  expect(open().state).toMatchObject({ loggedIn: true, msgCount: undefined });
});

describe('a count that cannot be had', () => {
  test.each([
    ['no connection', undefined, true],
    ['a time-out', 408, true],
    ['a server in trouble', 502, true],
    ['a refusal', 404, false],
    ['a failure in the envelope', 200, false],
  ])('for %s stays as it was; the others go on', async (_, status, isNetworkPoor) => {
    await logIn();
    const profile = open();
    await profile.refresh();
    // The failing request comes before the one for orders. The message count stays 14, and the
    // order count still moves from 7 to 8.
    answers = { ...answers, [paths.messages]: fails(status), [paths.orders]: { rows: [], total: 8 } };
    await profile.refresh();
    expect(profile.state).toMatchObject({ ...counts, orderCount: 8, isNetworkPoor });
  });
});

test('the numbers of a login that ended meanwhile are neither shown nor kept', async () => {
  await logIn();
  const profile = open();
  // This is not awaited, so that the login ends while the counts are still being loaded.
  const refreshed = profile.refresh();
  await SessionManager.handleUnauthorized(401, { usedToken: 'token of 42' });
  expect(profile.state.loggedIn).toBe(false);
  await refreshed;
  // Without a login the counts are known to be zero, so they are not undefined here.
  expect(profile.state).toMatchObject({ loggedIn: false, userInfo: undefined, hasOrderNotPay: false, msgCount: 0 });
  expect(StorageUtil.containsKey('profile_stats')).toBe(false);
});

test('after another user has logged in, no numbers of the first user show, even if all requests fail', async () => {
  await logInAs(1);
  const profile = open();
  await profile.refresh();
  expect(profile.state).toMatchObject(counts);
  // A failed count falls back to the one in the state. The numbers of user 1 would therefore come
  // back if the change of login had not reset them.
  for (const path of Object.values(paths)) answers[path] = fails();
  await logInAs(2);
  await profile.refresh();
  expect(profile.state).toMatchObject({ loggedIn: true, hasOrderNotPay: undefined, msgCount: undefined });
});

test('a failed release request leaves the version', async () => {
  answers[paths.release] = fails();
  const profile = open();
  await profile.refresh();
  // A failure here does not pass through the handling of the counts, so the network is not
  // reported as poor.
  expect(profile.state).toMatchObject({ versionLabel: '1.0.0', hasNewVersion: false, isNetworkPoor: false });
});

test('the region changes only if it is another one and the device stores it; an unknown one shows as the default', async () => {
  const profile = open();
  const choose = async (region: string) => [await profile.updateServerSelection(region), profile.state.serverSelected];
  expect(await choose('default')).toEqual([false, 'default']);
  expect(await choose('eur')).toEqual([true, 'eur']);
  // "US" is not a known region, so "default" is stored. That still is a change, because "eur" was
  // selected before.
  expect(await choose('US')).toEqual([true, 'default']);
  vi.spyOn(StorageUtil, 'setString').mockResolvedValueOnce(false);
  // The selection is read back from the device after the write, so a refused write shows the old
  // region.
  expect(await choose('us')).toEqual([false, 'default']);
});
