import { systemTexts } from '../platform/android_build';
import { provider } from './notifier';

/** The system that the server is told with an order. */
export const OrderPlatformUtil = {
  resolvePlatform: provider(async () => {
    const texts = await systemTexts();
    return /harmony|hongmeng|hmos|鸿蒙/.test(texts.join(' ').toLowerCase()) ? 'HarmonyOS' : 'Android';
  }),
};
