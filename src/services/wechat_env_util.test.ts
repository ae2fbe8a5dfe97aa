import { beforeEach, expect, test, vi } from 'vitest';
import { settings } from '../config/settings';
import { weChat } from '../platform/wechat';
import { toast } from '../utils/toast';
import { WeChatEnvUtil } from './wechat_env_util';

const registerApp = vi.spyOn(weChat, 'registerApp').mockResolvedValue(undefined);
const isInstalled = vi.spyOn(weChat, 'isInstalled').mockResolvedValue(true);
const say = vi.spyOn(toast, 'text').mockReturnValue(undefined);
beforeEach(() => vi.clearAllMocks());

test('the app registers with WeChat once, again after a failure, and for a payment with the payment’s id', async () => {
  registerApp.mockRejectedValueOnce(new Error('busy'));
  expect(await WeChatEnvUtil.register()).toBe(false);
  await WeChatEnvUtil.ensureAvailable();
  await WeChatEnvUtil.checkAvailable();
  await WeChatEnvUtil.ensureAvailable('payee');
  await WeChatEnvUtil.ensureAvailable('payee');
  await WeChatEnvUtil.checkAvailable();
  const own = settings.weChatAppId;
  expect(registerApp.mock.calls.map(([appId]) => appId)).toEqual([own, own, 'payee', own]);
});

test('the user learns that WeChat is missing', async () => {
  isInstalled.mockResolvedValueOnce(false).mockRejectedValueOnce(new Error('no such channel'));
  expect([await WeChatEnvUtil.ensureAvailable(), await WeChatEnvUtil.ensureAvailable()]).toEqual([false, false]);
  expect(say.mock.calls).toEqual([['请先安装微信'], ['请先安装微信']]);
  isInstalled.mockResolvedValueOnce(false);
  expect(await WeChatEnvUtil.checkAvailable()).toBe(false);
  expect(say).toHaveBeenCalledTimes(2);
});
