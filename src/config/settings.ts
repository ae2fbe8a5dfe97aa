/**
 * Everything that the operator sets when the app is built, from the environment (VITE_…).
 * Without settings the app talks to the sandbox that serves the page.
 */
const env: Record<string, string | undefined> = import.meta.env;
const ownOrigin = globalThis.location?.origin ?? 'http://127.0.0.1';

export const settings = {
  /** HTTPS origins of the API, without a path. */
  apiHost: env['VITE_API_HOST'] ?? ownOrigin,
  overseasApiHost: env['VITE_OVERSEAS_API_HOST'] ?? ownOrigin,
  /** Where the operator's fixed pictures lie. */
  storageHost: env['VITE_STORAGE_HOST'] ?? ownOrigin,

  /** Shared with the server, which scrambles the map key with them. */
  mapKeyScheme: env['VITE_MAP_KEY_SCHEME'] ?? 'xor-v1',
  mapKeyPrefix: env['VITE_MAP_KEY_PREFIX'] ?? 'sandbox-map-key',
  analyticsAppKey: env['VITE_ANALYTICS_APP_KEY'] ?? '',

  /** Shown where the device knows no package information. */
  appVersion: env['VITE_APP_VERSION'] ?? '1.0.0+29',
};
