import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { AppUpdateLog } from './app_update_log';
import { AppUpdatePromptNotifier } from './app_update_prompt';
import type { ProfileApi } from './profile_api';

const getLatestAppUpdate = vi.fn<() => Promise<AppUpdateLog | undefined>>();
const release = (versionCode: string, version = '1.0.0') => AppUpdateLog.fromJson({ id: 1, version, versionCode });

/** What the app would announce at its start. Build 29 of version 1.0.0 is installed. */
async function announcedAtStart() {
  const prompt = new AppUpdatePromptNotifier({ getLatestAppUpdate } as unknown as ProfileApi);
  await prompt.checkForStartupPrompt();
  const { pendingPrompt } = prompt.state;
  if (pendingPrompt) await prompt.markPromptDisplayed(pendingPrompt);
  expect(prompt.state.pendingPrompt).toBeUndefined();
  return pendingPrompt?.versionCode;
}

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 2, 5, 23, 50) });
  await freshDevice();
  await StorageUtil.setBool('privacy_agreement_accepted', true);
  getLatestAppUpdate.mockReset();
});
afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['a higher build', release('30'), true],
  ['the installed build under a higher name', release('29', '2.0.0'), false],
  ['a higher name without a build', release('', '1.10'), true],
  ['no release', undefined, false],
])('%s: announced %s', async (_, latest, isNews) => {
  getLatestAppUpdate.mockResolvedValue(latest);
  expect((await announcedAtStart()) !== undefined).toBe(isNews);
});

test('each release is announced once a day', async () => {
  getLatestAppUpdate.mockResolvedValue(release('30'));
  expect([await announcedAtStart(), await announcedAtStart()]).toEqual(['30', undefined]);
  expect(StorageUtil.getString('app_update_prompt_version')).toBe('1.0.0+30');
  expect(StorageUtil.getString('app_update_prompt_date')).toBe('2027-03-05');
  getLatestAppUpdate.mockResolvedValue(release('31'));
  expect([await announcedAtStart(), await announcedAtStart()]).toEqual(['31', undefined]);
  vi.setSystemTime(new Date(2027, 2, 6, 0, 10));
  expect(await announcedAtStart()).toBe('31');
});

test('the server is asked once a run, however it answers, and never before the consent', async () => {
  const prompt = new AppUpdatePromptNotifier({ getLatestAppUpdate } as unknown as ProfileApi);
  await StorageUtil.setBool('privacy_agreement_accepted', false);
  await prompt.checkForStartupPrompt();
  expect(getLatestAppUpdate).not.toHaveBeenCalled();

  await StorageUtil.setBool('privacy_agreement_accepted', true);
  getLatestAppUpdate.mockRejectedValue(new Error('no network'));
  await Promise.all([prompt.checkForStartupPrompt(), prompt.checkForStartupPrompt()]);
  await prompt.checkForStartupPrompt();
  expect(getLatestAppUpdate).toHaveBeenCalledTimes(1);
  expect(prompt.state).toEqual({ checking: false, checkedThisSession: true, pendingPrompt: undefined });
});
