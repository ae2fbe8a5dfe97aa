import { beforeEach, expect, test, vi } from 'vitest';
import type { WeChatPayment, WeChatResponse } from './wechat_types';

const phone = Object.assign(new EventTarget(), { visibilityState: 'visible' });
vi.stubGlobal('document', phone);
function switchApps(visibilityState: 'visible' | 'hidden') {
  phone.visibilityState = visibilityState;
  phone.dispatchEvent(new Event('visibilitychange'));
}

let leaveWeChat: (response?: WeChatResponse) => void;
vi.mock('./wechat_stand_in', () => ({
  visitWeChat: () =>
    new Promise(resolve => {
      leaveWeChat = resolve;
    }),
}));
const { weChat } = await import('./wechat');
const heard: string[] = [];
weChat.onResponse(({ kind, errCode }) => heard.push(`${kind} ${errCode}`));

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  heard.length = 0;
});

test('a login ends some seconds after the user has returned for good, whatever was answered', async () => {
  await weChat.registerApp('app');
  expect(await weChat.requestLogin('snsapi_userinfo', 'login')).toBe(true);
  // No timer runs before the user returns, so even a minute ends nothing.
  await vi.advanceTimersByTimeAsync(60_000);
  switchApps('hidden');
  switchApps('visible');
  // The return started the 5000 ms timer, but when it fires the visit is still open and it does
  // nothing.
  await vi.advanceTimersByTimeAsync(5000);
  expect(heard).toEqual([]); // still in WeChat

  // The answer is told at once and a new timer starts. After 4000 ms it has 1000 ms left, and the
  // second login must clear it.
  leaveWeChat({ kind: 'login', errCode: -2 });
  await vi.advanceTimersByTimeAsync(4000);
  expect(heard).toEqual(['login -2']);
  await weChat.requestLogin('snsapi_userinfo', 'login');
  await vi.advanceTimersByTimeAsync(5000);
  expect(heard).toEqual(['login -2']); // the first login's end does not count for the second

  leaveWeChat();
  await vi.advanceTimersByTimeAsync(5000);
  // The login has ended and is no longer remembered, so another return adds no second end.
  switchApps('visible');
  await vi.advanceTimersByTimeAsync(5000);
  expect(heard).toEqual(['login -2', 'login 1']);
});

test('a payment without an answer ends after a while, and one that was answered does not end again', async () => {
  vi.resetModules();
  let answer!: (response: WeChatResponse) => void;
  const onCall = (_: string, handle: typeof answer) => {
    answer = handle;
  };
  const phoneWithWeChat = { BrowserHost: class {}, hostChannel: () => ({ invoke: async () => true, onCall }) };
  vi.doMock('./host', () => phoneWithWeChat);
  const { weChat } = await import('./wechat');
  weChat.onResponse(({ kind, errCode }) => heard.push(`${kind} ${errCode}`));
  await weChat.pay({} as WeChatPayment);
  // Paying starts its 3000 ms timer itself, without any switch of apps.
  await vi.advanceTimersByTimeAsync(3000);
  expect(heard).toEqual(['payment 1']);
  await weChat.pay({} as WeChatPayment);
  // A payment's answer also clears its timer, so no "payment 1" follows.
  answer({ kind: 'payment', errCode: 0 });
  await vi.advanceTimersByTimeAsync(3000);
  expect(heard).toEqual(['payment 1', 'payment 0']);
});
