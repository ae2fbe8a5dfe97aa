import { AppConfig } from '../config/app_config';
import { settings } from '../config/settings';
import { analytics } from '../platform/analytics';
import { mapChannel, privacyChannel } from '../platform/sdk_start';
import { provider } from '../utils/notifier';
import { privacyConsent } from '../utils/privacy_consent';
import { attempt, within } from '../utils/promises';
import { StorageUtil } from '../utils/storage_util';
import { ApiService } from './api_service';
import { MapKeyApi } from './map_key_api';
import { PushService } from './push_service';

interface Starts {
  all?: Promise<void>;
  map?: Promise<void>;
  isMapStarted: boolean;
}
const ofThisRun = provider((): Starts => ({ isMapStarted: false }));

/** Starts the SDKs of the native host, once the user has agreed. No failure here stops the app. */
export const AgreementBootstrap = {
  /** Runs at most once per process, however it ends. */
  ensureInitialized: async () => {
    if (!(await isPrivacyAgreed())) return;
    const starts = ofThisRun();
    starts.all ??= startAll();
    await starts.all;
  },

  isPrivacyAgreed,

  /** Answers whether the host's map SDK runs. A failed start is tried again by the next caller. */
  ensureBaiduMapInitialized: async (): Promise<boolean> => {
    if (ofThisRun().isMapStarted) return true;
    if (!(await isPrivacyAgreed())) return false;
    await prepareHost();
    return startMapSafely();
  },
};

async function isPrivacyAgreed(): Promise<boolean> {
  if (!privacyConsent.isGiven()) await attempt('Privacy agreement status read failed', StorageUtil.init);
  return privacyConsent.isGiven();
}

async function startAll() {
  await prepareHost();
  await Promise.all([startMapSafely(), startAnalyticsSafely(), startPushSafely()]);
}

async function prepareHost() {
  AppConfig.init();
  await attempt('Native privacy consent grant failed', () =>
    within(3000, privacyChannel.invoke('grantPrivacyConsent')),
  );
  await attempt('Deferred plugin registration failed', () =>
    within(3000, privacyChannel.invoke('registerDeferredPlugins')),
  );
}

async function startMapSafely(): Promise<boolean> {
  const starts = ofThisRun();
  const start = startMap(starts);
  await attempt('Baidu SDK init failed or timed out', () => within(8000, start));
  if (!starts.isMapStarted) forgetMapStart(starts, start);
  return starts.isMapStarted;
}
/** Callers share the start that is under way. One that took too long goes on and still counts when it succeeds. */
function startMap(starts: Starts): Promise<void> {
  if (starts.isMapStarted) return Promise.resolve();
  if (starts.map) return starts.map;
  const start = (async () => {
    const apiKey = await new MapKeyApi(new ApiService()).getBaiduMapKey();
    await mapChannel.invoke('initialize', { apiKey });
    starts.isMapStarted = true;
  })();
  start.catch(() => forgetMapStart(starts, start));
  starts.map = start;
  return start;
}
function forgetMapStart(starts: Starts, start: Promise<void>) {
  if (starts.map === start) starts.map = undefined;
}

function startAnalyticsSafely() {
  return attempt('Umeng SDK init failed or timed out', async () => {
    await within(3000, analytics.start(settings.analyticsAppKey, 'official'));
    analytics.collectPagesAutomatically().catch(() => {}); // nobody waits for it
  });
}

function startPushSafely() {
  return attempt('Push init failed or timed out', async () => {
    await within(3000, PushService.instance.ensureInitialized());
    await PushService.instance.syncAliasFromCachedSession();
  });
}
