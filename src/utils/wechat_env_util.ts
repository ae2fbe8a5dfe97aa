import type { WeChat } from '../platform/wechat';
import { toast } from './toast';

async function isInstalled(sdk: WeChat): Promise<boolean> {
  try {
    return await sdk.isInstalled();
  } catch {
    return false;
  }
}

/** Whether WeChat is on the device, asked before each of its features. */
export const WeChatEnvUtil = {
  /** Without an own reaction a toast tells the user what is missing. */
  ensureAvailable: async (sdk: WeChat, onFailed = () => toast.text('请先安装微信')): Promise<boolean> => {
    const isAvailable = await isInstalled(sdk);
    if (!isAvailable) onFailed();
    return isAvailable;
  },
  checkAvailableAfterRegistration: async (sdk: WeChat, register: () => Promise<void>): Promise<boolean> => {
    await register();
    return isInstalled(sdk);
  },
  ensureAvailableAfterRegistration: async (sdk: WeChat, register: () => Promise<void>): Promise<boolean> => {
    await register();
    return WeChatEnvUtil.ensureAvailable(sdk);
  },
};
