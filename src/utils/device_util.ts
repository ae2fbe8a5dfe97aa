import { deviceInfo, packageInfo, systemVersion } from '../platform/device';
import { provider } from './notifier';
import { privacyConsent } from './privacy_consent';

// Keeps the promise, not its result. So work that began before the consent cannot replace the later headers.
const ofThisRun = provider(() => ({ headers: undefined as Promise<Record<string, string>> | undefined }));

/** The headers that describe device and app on every request. */
export const DeviceUtil = {
  getRequestHeaders: () => {
    const run = ofThisRun();
    run.headers ??= buildRequestHeaders();
    return run.headers;
  },
  /** After the user's consent the next request carries the real device. */
  clearRequestHeadersCache: () => {
    ofThisRun().headers = undefined;
  },
};

async function buildRequestHeaders() {
  const built: Record<string, string> = {
    'X-Device-Platform': 'Android',
    'X-Device-Model': 'unknown',
    'X-Device-System-Version': 'unknown',
    'X-App-Version': 'unknown',
    'X-App-Build-Number': 'unknown',
  };
  if (privacyConsent.isGiven()) Object.assign(built, await deviceHeaders());
  try {
    const { version, buildNumber } = await packageInfo();
    if (version.trim()) built['X-App-Version'] = version.trim();
    if (buildNumber.trim()) built['X-App-Build-Number'] = buildNumber.trim();
  } catch {} // a plain browser has no package
  return built;
}

async function deviceHeaders(): Promise<Record<string, string>> {
  const system = systemVersion() || 'unknown';
  try {
    const info = await deviceInfo();
    const manufacturer = info.manufacturer.trim();
    const model = [manufacturer, info.model.trim()].filter(Boolean).join(' ');
    return {
      'X-Device-Model': model || 'unknown',
      'X-Device-System-Version': info.androidVersion.trim() || system,
      ...(manufacturer && { 'X-Device-Manufacturer': manufacturer }),
    };
  } catch {
    return { 'X-Device-System-Version': system };
  }
}
