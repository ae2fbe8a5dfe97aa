import { systemTexts } from '../platform/android_build';

let platform: Promise<'HarmonyOS' | 'Android'> | undefined;

/** The system that the server is told with an order. */
export const OrderPlatformUtil = {
  resolvePlatform: () => {
    platform ??= systemTexts().then(texts =>
      /harmony|hongmeng|hmos|鸿蒙/.test(texts.join(' ').toLowerCase()) ? 'HarmonyOS' : 'Android',
    );
    return platform;
  },
};
