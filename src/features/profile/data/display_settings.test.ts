/*
 * Checks how the text size level is read from the device, changed and turned into a factor. A
 * notifier reads the stored level once, in its constructor, so a test must write the stored values
 * before it creates one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { DisplaySettingsNotifier, resolveAppTextScale } from './display_settings';

beforeEach(async () => {
  await freshDevice();
});

test.each([
  [undefined, false, 'normal'],
  [undefined, true, 'extraLarge'],
  [0, true, 'normal'],
  [1, false, 'large'],
  [2, false, 'extraLarge'],
  [3, false, 'normal'],
  [-1, false, 'normal'],
])('stored level %s with the older setting %s gives %s', async (level, elder, expected) => {
  // Only the first two rows leave this key unset and so reach the older setting. A stored 0
  // already outranks it.
  if (level !== undefined) await StorageUtil.setInt('app_text_size_level', level);
  await StorageUtil.setBool('elder_mode_enabled', elder);
  expect(new DisplaySettingsNotifier().state.textSizeLevel).toBe(expected);
});

test('a new level shows at once; a refused write brings the old one back', async () => {
  const settings = new DisplaySettingsNotifier();
  const stored = settings.setTextSizeLevel('large');
  expect(settings.state.textSizeLevel).toBe('large');
  expect([await stored, StorageUtil.getInt('app_text_size_level')]).toEqual([true, 1]);

  // The refusal holds for one write, and "large" returns because it was the state before that
  // call.
  vi.spyOn(StorageUtil, 'setInt').mockResolvedValueOnce(false);
  expect(await settings.setTextSizeLevel('extraLarge')).toBe(false);
  expect(settings.state.textSizeLevel).toBe('large');
});

// The widths 320 and 375 still belong to the smaller step. "large" gets half of the increase: at
// 375 it is (1.12 + 1) / 2 = 1.06.
test.each([
  [320, 1.04, 1.08],
  [321, 1.06, 1.12],
  [375, 1.06, 1.12],
  [376, 1.1, 1.2],
])('on a screen %i wide text is %f or %f times as large', (width, large, extraLarge) => {
  expect(resolveAppTextScale('large', width)).toBeCloseTo(large);
  expect(resolveAppTextScale('extraLarge', width)).toBeCloseTo(extraLarge);
  expect(resolveAppTextScale('normal', width)).toBe(1);
});
