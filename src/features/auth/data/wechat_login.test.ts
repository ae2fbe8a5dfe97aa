import { expect, test, vi } from 'vitest';
import { settings } from '../../../config/settings';
import { weChat } from '../../../platform/wechat';
import type { WeChatResponse } from '../../../platform/wechat_types';
import { WeChatLoginNotifier } from './wechat_login';

test('only the answer that was asked for logs in, and only once', async () => {
  let answer: (response: WeChatResponse) => unknown = () => {};
  vi.spyOn(weChat, 'onResponse').mockImplementation(listener => {
    answer = listener;
    return () => {};
  });
  vi.spyOn(weChat, 'requestLogin').mockResolvedValue(true);
  const logIn = vi.fn(async () => {});
  const login = new WeChatLoginNotifier(logIn);
  const state = settings.weChatLoginState;

  await answer({ kind: 'login', errCode: 0, code: 'foreign', state });
  await login.requestCode();
  await answer({ kind: 'login', errCode: 0, code: 'foreign', state: 'other' });
  await login.requestCode();
  await answer({ kind: 'share', errCode: 0 });
  await Promise.all([
    answer({ kind: 'login', errCode: 0, code: 'own', state }),
    answer({ kind: 'login', errCode: 0, code: 'foreign', state }),
  ]);
  expect(logIn.mock.calls).toEqual([['own', state]]);
  expect(login.state.inProgress).toBe(false);

  await login.requestCode();
  await answer({ kind: 'login', errCode: -4 });
  expect(login.state.inProgress).toBe(false);
});
