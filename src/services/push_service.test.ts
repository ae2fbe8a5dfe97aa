/*
 * Runs PushService and the navigator against a scripted native host. The answers decide what a
 * channel call returns, the list of questions keeps their order, and the stored handlers let a
 * test speak as the host. Before each test the record and the handlers are emptied and the
 * navigator starts on the splash page; freshPush then prepares the device, the consent and the
 * answers. The handlers exist only after something has called ensureInitialized, directly or
 * through another method.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { nav, type RouteTable } from '../navigation/navigator';
import { pushChannel } from '../platform/push';
import { freshDevice } from '../testing/device';
import { StorageUtil } from '../utils/storage_util';
import { type PushEvent, PushService, resolveAliasFromUserInfo } from './push_service';

// A blank identify is passed over, and the order of the fields decides: userId 123 comes before
// uid. A phone number alone gives no alias.
test.each([
  [{ userId: 123, uid: 'u' }, '123'],
  [{ identify: ' ', id: ' x ' }, 'x'],
  [{ identify: '', phone: '138' }, undefined],
  [undefined, undefined],
])('the alias of %j is %s', (userInfo, alias) => {
  expect(resolveAliasFromUserInfo(userInfo)).toBe(alias);
});

/** The native host: what it answers, what it was asked, and how it calls the app. */
const host = {
  answers: {} as Record<string, unknown>,
  asked: [] as string[],
  calls: new Map<string, (argument: unknown) => void>(),
};
const routes = {
  tabs: ['/home', '/destination', '/profile'],
  shell: '',
  notFound: '',
  pages: { '/splash': { build: () => '' }, '/settings': { build: () => '' } },
} as RouteTable;
const shown = () => nav.entries.map(entry => entry.path);

async function freshPush({ agreed = true, answers = {} } = {}) {
  await freshDevice();
  if (agreed) await StorageUtil.setBool('privacy_agreement_accepted', true);
  host.answers = answers;
  // A new object instead of the shared instance, so that no start, registration id or opened
  // payload is carried over from another test.
  return new PushService();
}

beforeEach(() => {
  host.asked = [];
  host.calls.clear();
  vi.spyOn(pushChannel, 'onCall').mockImplementation((method, handle) => void host.calls.set(method, handle));
  vi.spyOn(pushChannel, 'invoke').mockImplementation(async (method, args) => {
    // Arguments follow the name as JSON, so one list proves both the order and the content of the
    // calls.
    host.asked.push(args ? `${method} ${JSON.stringify(args)}` : method);
    const answer = host.answers[method];
    // An Error as the answer makes the call reject. A method without an entry answers undefined.
    if (answer instanceof Error) throw answer;
    return answer;
  });
  nav.start(routes, '/splash');
});

test('before the consent only the system is asked', async () => {
  const push = await freshPush({ agreed: false, answers: { getSystemNotificationEnabled: true } });
  expect(await push.getRegistrationId()).toBeUndefined();
  expect(await push.setPushEnabled(true)).toBeUndefined();
  await push.bindAlias('7');
  await push.clearAlias();
  // Without consent the SDK's switch is unknown, so the default true is taken and stored.
  expect(await push.getAppPushEnabled()).toBe(true);
  expect(StorageUtil.getBool('app_push_enabled')).toBe(true);
  expect(await push.getSystemNotificationEnabled()).toBe(true);
  expect(host.asked).toEqual(['getSystemNotificationEnabled']);
});

test('the SDK starts once for all who need it, and again after a failure', async () => {
  const push = await freshPush({ answers: { initialize: new Error('no service') } });
  // Both calls share one run, and its first step fails, so the host is asked only once.
  await Promise.all([push.ensureInitialized(), push.ensureInitialized()]);
  expect(host.asked).toEqual(['initialize']);
  host.answers = {};
  // The failed start left the service uninitialized, so binding the alias starts it again before
  // setAlias goes out. The call after it finds the SDK running and asks nothing.
  await push.bindAlias(' 7 ');
  await push.ensureInitialized();
  const start = ['initialize', 'getInitialNotificationOpen', 'getRegistrationId'];
  expect(host.asked.slice(1)).toEqual([...start, 'setAlias {"alias":"7"}']);
});

test('if the SDK refuses to turn on, the stored switch goes back to off', async () => {
  const push = await freshPush({ answers: { getPushEnabled: false } });
  expect(await push.setAppPushEnabled(true)).toBe(true);
  // The switch answers before the SDK does, so the correction from true to false has to be waited
  // for.
  await vi.waitFor(() => expect(StorageUtil.getBool('app_push_enabled')).toBe(false));
  host.answers = { getPushEnabled: true };
  // The SDK now reports true, but a stored value is returned without asking it.
  expect(await push.getAppPushEnabled()).toBe(false);
});

test('a new registration id is told once, and known when the host no longer answers', async () => {
  const push = await freshPush();
  const events: PushEvent[] = [];
  push.events.listen(event => events.push(event));
  await push.ensureInitialized();
  for (const id of ['r1', ' r1 ', '']) host.calls.get('onRegistrationIdUpdated')?.(id);
  expect(events).toEqual([{ kind: 'registrationIdUpdated', registrationId: 'r1' }]);
  // A failed read yields no new id, and the last known one is kept.
  host.answers = { getRegistrationId: new Error('gone') };
  expect(await push.getRegistrationId()).toBe('r1');
});

test('the notification that launched the app opens once, above the home tab', async () => {
  const notification = { route: '/settings' };
  const push = await freshPush({ answers: { getInitialNotificationOpen: JSON.stringify(notification) } });
  const started = push.ensureInitialized();
  // The handlers are installed before the first wait, so the host can report the opening while the
  // start is still running. The launch answer then has the same text and is dropped, although it
  // came as a JSON string and not as an object.
  host.calls.get('onNotificationOpened')?.(notification);
  await started;
  expect(shown()).toEqual(['shell', '/settings']);
  // Only the launch answer is compared with the last payload, so a later tap on the same
  // notification opens a second page.
  host.calls.get('onNotificationOpened')?.(notification);
  expect(shown()).toEqual(['shell', '/settings', '/settings']);
});

test('back from a notification leads to the tab that was shown; unknown pages lead home', async () => {
  const push = await freshPush();
  await push.ensureInitialized();
  const open = (route: string) => host.calls.get('onNotificationOpened')?.({ route });
  nav.go('/profile');
  open('/settings');
  nav.back();
  expect([nav.tab, shown()]).toEqual(['/profile', ['shell']]);
  open('/destination?destUid=d1');
  expect(nav.tabLocations['/destination']).toBe('/destination?destUid=d1');
  open('/nowhere');
  expect(nav.tab).toBe('/home');
  // A notification that merely arrives emits an event and must not move the user.
  host.calls.get('onNotificationReceived')?.({ route: '/settings' });
  expect(shown()).toEqual(['shell']);
});
