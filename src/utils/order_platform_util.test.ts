/*
 * Checks that the platform is told from the system's texts and that the first answer is kept.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { systemTexts } from '../platform/android_build';
import { resetProviders } from './notifier';
import { OrderPlatformUtil } from './order_platform_util';

vi.mock('../platform/android_build', () => ({ systemTexts: vi.fn() }));
beforeEach(resetProviders);

test.each([
  [['Linux; Android 14', 'Pixel/husky/14'], 'Android'],
  [['Linux; Android 12', '12', 'x', 'HUAWEI', 'HUAWEI', 'HUAWEI/NOH/HarmonyOS:12'], 'HarmonyOS'],
  [['Linux; 鸿蒙 4'], 'HarmonyOS'],
])('%j is %s for as long as the app runs', async (texts, expected) => {
  // Later reads would give an empty list, which means "Android", so a second "HarmonyOS" can only
  // be the remembered answer.
  vi.mocked(systemTexts).mockResolvedValueOnce(texts).mockResolvedValue([]);
  expect(await OrderPlatformUtil.resolvePlatform()).toBe(expected);
  expect(await OrderPlatformUtil.resolvePlatform()).toBe(expected);
});
