import { beforeEach, expect, test, vi } from 'vitest';
import { analytics } from '../platform/analytics';
import { mapChannel, privacyChannel } from '../platform/sdk_start';
import { freshDevice } from '../testing/device';
import { privacyConsent } from '../utils/privacy_consent';
import { StorageUtil } from '../utils/storage_util';
import { AgreementBootstrap } from './agreement_bootstrap';
import { MapKeyApi } from './map_key_api';
import { PushService } from './push_service';

let steps: string[];
const note = (name: string) => async () => void steps.push(name);
const fetchKey = vi.spyOn(MapKeyApi.prototype, 'getBaiduMapKey');
const startMap = vi.spyOn(mapChannel, 'invoke');
const startPush = vi.spyOn(PushService.instance, 'ensureInitialized');
const syncAlias = vi.spyOn(PushService.instance, 'syncAliasFromCachedSession');
vi.spyOn(privacyChannel, 'invoke').mockImplementation(async method => void steps.push(method));
vi.spyOn(analytics, 'start').mockImplementation(note('analytics'));

beforeEach(async () => {
  vi.useRealTimers();
  await freshDevice({ privacy_agreement_accepted: true });
  steps = [];
  fetchKey.mockReset().mockResolvedValue('KEY');
  startMap.mockReset().mockImplementation(note('map'));
  startPush.mockReset().mockImplementation(note('push'));
  syncAlias.mockReset().mockImplementation(note('alias'));
});

test('nothing starts and nothing is remembered before the user has agreed', async () => {
  await freshDevice();
  await AgreementBootstrap.ensureInitialized();
  expect(await AgreementBootstrap.ensureBaiduMapInitialized()).toBe(false);
  expect(steps).toEqual([]);
});

test('a consent that the device does not store counts for this run', async () => {
  await freshDevice();
  vi.spyOn(StorageUtil, 'setBool').mockResolvedValueOnce(false);
  expect(await privacyConsent.give()).toBe(false);
  expect(await AgreementBootstrap.ensureBaiduMapInitialized()).toBe(true);
  expect(startMap).toHaveBeenCalled();
});

test('after the consent the host is told first, then every SDK starts once', async () => {
  await Promise.all([AgreementBootstrap.ensureInitialized(), AgreementBootstrap.ensureInitialized()]);
  expect(steps.slice(0, 2)).toEqual(['grantPrivacyConsent', 'registerDeferredPlugins']);
  expect(steps.slice(2).sort()).toEqual(['alias', 'analytics', 'map', 'push']);
  expect(await AgreementBootstrap.ensureBaiduMapInitialized()).toBe(true);
  expect(startMap).toHaveBeenCalledExactlyOnceWith('initialize', { apiKey: 'KEY' });
});

test('a failed map start is tried again by the next map view, and shared by those who ask together', async () => {
  fetchKey.mockRejectedValueOnce(new Error('no network'));
  expect(await AgreementBootstrap.ensureBaiduMapInitialized()).toBe(false);
  const both = [AgreementBootstrap.ensureBaiduMapInitialized(), AgreementBootstrap.ensureBaiduMapInitialized()];
  expect(await Promise.all(both)).toEqual([true, true]);
  expect(fetchKey).toHaveBeenCalledTimes(2);
});

test('SDKs that never answer hold up neither the others nor the app', async () => {
  const never = new Promise<never>(() => {});
  fetchKey.mockReturnValue(never);
  startPush.mockReturnValue(never);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const started = AgreementBootstrap.ensureInitialized();
  await vi.advanceTimersByTimeAsync(8000);
  await started;
  expect(syncAlias).not.toHaveBeenCalled();
});
