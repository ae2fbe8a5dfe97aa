import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { settings } from '../../../config/settings';
import { weChat } from '../../../platform/wechat';
import { type WeChatResponse, weChatCode } from '../../../platform/wechat_types';
import { WeChatLoginNotifier } from './wechat_login';

const state = settings.weChatLoginState;
const logIn = vi.fn(async () => {});
const requestLogin = vi.spyOn(weChat, 'requestLogin');
let answer: (response: WeChatResponse) => unknown;
let login: WeChatLoginNotifier;

beforeEach(() => {
  vi.useFakeTimers();
  logIn.mockClear();
  requestLogin.mockReset().mockResolvedValue(true);
  vi.spyOn(weChat, 'onResponse').mockImplementation(listener => {
    answer = listener;
    return () => {};
  });
  login = new WeChatLoginNotifier(logIn);
});
afterEach(() => {
  vi.useRealTimers();
});

test('only the answer that was asked for logs in, and only once', async () => {
  await answer({ kind: 'login', errCode: 0, code: 'foreign', state });
  await login.requestCode();
  await answer({ kind: 'login', errCode: 0, code: 'foreign', state: 'other' });
  await answer({ kind: 'share', errCode: 0 });
  await Promise.all([
    answer({ kind: 'login', errCode: 0, code: 'own', state }),
    answer({ kind: 'login', errCode: 0, code: 'foreign', state }),
  ]);
  expect(logIn.mock.calls).toEqual([['own', state]]);
  expect(login.state.inProgress).toBe(false);

  await answer({ kind: 'login', errCode: 0, code: 'foreign', state });
  expect(logIn).toHaveBeenCalledTimes(1);
});

test('after a cancellation the button works again, but a code that still arrives logs in', async () => {
  await login.requestCode();
  await answer({ kind: 'login', errCode: weChatCode.cancelled });
  expect(login.state.inProgress).toBe(false);
  await answer({ kind: 'login', errCode: 0, code: 'own', state });
  expect(logIn).toHaveBeenCalledExactlyOnceWith('own', state);

  await login.requestCode();
  await answer({ kind: 'login', errCode: weChatCode.ended });
  await answer({ kind: 'login', errCode: 0, code: 'foreign', state });
  expect([login.state.inProgress, logIn.mock.calls.length]).toEqual([false, 1]);
});

test('a user who left WeChat without an answer can ask again; a double tap asks once', async () => {
  await Promise.all([login.requestCode(), login.requestCode()]);
  expect(requestLogin).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(2000);
  await login.requestCode();
  expect(requestLogin).toHaveBeenCalledTimes(2);

  let finish = () => {};
  logIn.mockReturnValueOnce(new Promise(resolve => (finish = resolve)));
  const dealtWith = answer({ kind: 'login', errCode: 0, code: 'own', state });
  vi.advanceTimersByTime(2000);
  await login.requestCode();
  expect(requestLogin).toHaveBeenCalledTimes(2);
  finish();
  await dealtWith;
  expect(login.state.inProgress).toBe(false);
});
