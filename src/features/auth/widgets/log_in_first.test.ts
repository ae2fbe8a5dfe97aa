import { beforeEach, expect, test, vi } from 'vitest';
import { nav, type RouteTable } from '../../../navigation/navigator';
import { removeLogin } from '../../../services/stored_login';
import { later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { ensureLoggedIn, logIn, whileLoggedIn } from './log_in_first';

const pages = { '/auth': { build: () => '' }, '/settings': { build: () => '' } };
const shown = () => nav.top.path;

beforeEach(async () => {
  await freshDevice();
  nav.start({ tabs: ['/home'], shell: '', notFound: '', pages } as RouteTable, '/home');
  nav.push('/settings');
});

test('who is logged in goes on; who refuses stays on the page', async () => {
  const isRefused = ensureLoggedIn();
  nav.pop();
  expect([await isRefused, shown()]).toEqual([false, '/settings']);
  await StorageUtil.setString('auth_token', 'T');
  expect([await ensureLoggedIn(), shown()]).toEqual([true, '/settings']);
});

test('work that one user has begun does not go on when another user has logged in', async () => {
  await logInAs(1);
  await removeLogin();
  for (const [user, canGoOn] of [
    [2, false],
    [2, true],
  ] as const) {
    const isDone = logIn();
    await logInAs(user);
    nav.pop();
    expect(await isDone).toBe(canGoOn);
  }
});

test('work that a logout has cut short is not offered to whoever logs in next', async () => {
  await logInAs(1);
  const sent = later<boolean>();
  const send = vi.fn(() => sent.promise);
  whileLoggedIn(send);
  await vi.waitFor(() => expect(send).toHaveBeenCalled());
  await StorageUtil.clear(); // as a logout does
  sent.fail(new Error('offline'));
  await new Promise(resolve => setTimeout(resolve));
  expect(shown()).toBe('/settings');
});

test.each([
  ['after a login the page goes on', true, () => nav.pop(), true],
  ['without a login the page does not go on', false, () => nav.pop(), false],
  ['a page that was closed during the login does not go on', true, () => nav.go('/home'), false],
])('%s', async (_, hasLogin, leave, expected) => {
  const canGoOn = logIn();
  expect(shown()).toBe('/auth');
  if (hasLogin) await StorageUtil.setString('auth_token', 'T');
  leave();
  expect(await canGoOn).toBe(expected);
});
