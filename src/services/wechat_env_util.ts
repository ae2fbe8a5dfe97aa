import { settings } from '../config/settings';
import { weChat } from '../platform/wechat';
import { provider } from '../utils/notifier';
import { toast } from '../utils/toast';

/** By which id WeChat knows the app now. */
const ofThisRun = provider(() => ({ registeredId: undefined as string | undefined }));

/**
 * Checks WeChat before the app uses it. WeChat's SDK refuses every call until the app is registered. For a payment, the
 * app must be registered with the id of that payment.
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
  /** Whether WeChat is installed. A failed registration does not matter here: the next call to WeChat then fails. */
  checkAvailable: async (appId?: string): Promise<boolean> => {
    await WeChatEnvUtil.register(appId);
    return weChat.isInstalled().catch(() => false);
  },
  /** The same, and tells the user if WeChat is not installed. */
  ensureAvailable: async (appId?: string): Promise<boolean> => {
    const isAvailable = await WeChatEnvUtil.checkAvailable(appId);
    if (!isAvailable) toast.text('请先安装微信');
    return isAvailable;
  },
};
