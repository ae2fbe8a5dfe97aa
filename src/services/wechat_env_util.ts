import { settings } from '../config/settings';
import { weChat } from '../platform/wechat';
import { provider } from '../utils/notifier';
import { toast } from '../utils/toast';

/** By which id WeChat knows the app now. */
const ofThisRun = provider(() => ({ registeredId: undefined as string | undefined }));

/**
 * Asked before each of WeChat's features, for its SDK refuses all to an app that is not registered. A payment is
 * registered under the id that it was prepared for.
 */
export const WeChatEnvUtil = {
  /** Answers whether WeChat knows the app; after a failure the next call tries again. */
  register: async (appId = settings.weChatAppId.trim()): Promise<boolean> => {
    const run = ofThisRun();
    if (!appId) return false;
    try {
      if (run.registeredId !== appId) await weChat.registerApp(appId, settings.weChatUniversalLink);
      run.registeredId = appId;
    } catch (error) {
      console.debug(`WeChat registration failed: ${error}`);
    }
    return run.registeredId === appId;
  },
  /** Whether WeChat is on the device. What fails for want of a registration fails by itself. */
  checkAvailable: async (appId?: string): Promise<boolean> => {
    await WeChatEnvUtil.register(appId);
    return weChat.isInstalled().catch(() => false);
  },
  /** The same; where it is missing a toast says so. */
  ensureAvailable: async (appId?: string): Promise<boolean> => {
    const isAvailable = await WeChatEnvUtil.checkAvailable(appId);
    if (!isAvailable) toast.text('请先安装微信');
    return isAvailable;
  },
};
