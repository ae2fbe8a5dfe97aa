import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';

// The start happens once per process, so each test loads the modules anew; a busy machine takes its time.
vi.setConfig({ testTimeout: 30_000 });
async function freshApp({ agreed = true } = {}) {
  vi.resetModules();
  const { StorageUtil } = await import('../utils/storage_util');
  await StorageUtil.init();
  await StorageUtil.clear();
  if (agreed) await StorageUtil.setBool('privacy_agreement_accepted', true);
  const { privacyChannel, mapChannel } = await import('../platform/sdk_start');
  const { analytics } = await import('../platform/analytics');
  const { PushService } = await import('./push_service');
  const { MapKeyApi } = await import('./map_key_api');
  const steps: string[] = [];
  const note = (name: string) => async () => void steps.push(name);
  vi.spyOn(privacyChannel, 'invoke').mockImplementation(async method => void steps.push(method));
  const fetchKey = vi.spyOn(MapKeyApi.prototype, 'getBaiduMapKey').mockResolvedValue('KEY');
  const startMap = vi.spyOn(mapChannel, 'invoke').mockImplementation(note('map'));
  vi.spyOn(analytics, 'start').mockImplementation(note('analytics'));
  const startPush = vi.spyOn(PushService.instance, 'ensureInitialized').mockImplementation(note('push'));
  const syncAlias = vi.spyOn(PushService.instance, 'syncAliasFromCachedSession').mockImplementation(note('alias'));
  const { AgreementBootstrap } = await import('./agreement_bootstrap');
  return { AgreementBootstrap, steps, fetchKey, startMap, startPush, syncAlias };
}

beforeEach(() => {
  vi.useRealTimers();
});

test('nothing starts and nothing is remembered before the user has agreed', async () => {
  const { AgreementBootstrap, steps } = await freshApp({ agreed: false });
  await AgreementBootstrap.ensureInitialized();
  expect(await AgreementBootstrap.ensureBaiduMapInitialized()).toBe(false);
  expect(steps).toEqual([]);
});

test('a consent that the device does not store counts for this run', async () => {
  const { AgreementBootstrap, startMap } = await freshApp({ agreed: false });
  const { StorageUtil } = await import('../utils/storage_util');
  const { privacyConsent } = await import('../utils/privacy_consent');
  vi.spyOn(StorageUtil, 'setBool').mockResolvedValue(false);
  vi.spyOn(StorageUtil, 'init').mockRejectedValue(new Error('no storage'));
  expect(await privacyConsent.give()).toBe(false);
  expect(await AgreementBootstrap.ensureBaiduMapInitialized()).toBe(true);
  expect(startMap).toHaveBeenCalled();
});

test('with consent everything starts once, the host being told first', async () => {
  const { AgreementBootstrap, steps, startMap } = await freshApp();
  await Promise.all([AgreementBootstrap.ensureInitialized(), AgreementBootstrap.ensureInitialized()]);
  expect(steps.slice(0, 2)).toEqual(['grantPrivacyConsent', 'registerDeferredPlugins']);
  expect(steps.slice(2).sort()).toEqual(['alias', 'analytics', 'map', 'push']);
  expect(await AgreementBootstrap.ensureBaiduMapInitialized()).toBe(true);
  expect(startMap).toHaveBeenCalledExactlyOnceWith('initialize', { apiKey: 'KEY' });
});

test('a failed map start is tried again by the next map view, and shared by those who ask together', async () => {
  const { AgreementBootstrap, fetchKey } = await freshApp();
  fetchKey.mockRejectedValueOnce(new Error('no network'));
  expect(await AgreementBootstrap.ensureBaiduMapInitialized()).toBe(false);
  const both = [AgreementBootstrap.ensureBaiduMapInitialized(), AgreementBootstrap.ensureBaiduMapInitialized()];
  expect(await Promise.all(both)).toEqual([true, true]);
  expect(fetchKey).toHaveBeenCalledTimes(2);
});

test('SDKs that never answer hold up neither the others nor the app', async () => {
  const { AgreementBootstrap, fetchKey, startPush, syncAlias } = await freshApp();
  const never = new Promise<never>(() => {});
  fetchKey.mockReturnValue(never);
  startPush.mockReturnValue(never);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const started = AgreementBootstrap.ensureInitialized();
  await vi.advanceTimersByTimeAsync(8000);
  await started;
  expect(syncAlias).not.toHaveBeenCalled();
});
