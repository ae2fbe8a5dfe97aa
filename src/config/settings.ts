/**
 * Everything that the operator sets when the app is built, from the environment (VITE_…).
 * Without settings the app talks to the sandbox that serves the page.
 */
const env: Record<string, string | undefined> = import.meta.env;
const ownOrigin = globalThis.location?.origin ?? 'http://127.0.0.1';

export const settings = {
  /**
   * HTTPS origins of the API, without a path. A release for browsers is either served from there, or these hosts allow
   * its pages by CORS, with the headers Authorization, Content-Type, X-Device-* and X-App-*; the hosts of pictures
   * allow them too, else none can be kept for offline reading. The Android package needs no permission.
   */
  apiHost: env['VITE_API_HOST'] ?? ownOrigin,
  overseasApiHost: env['VITE_OVERSEAS_API_HOST'] ?? ownOrigin,
  /** Where the operator's fixed pictures lie. */
  storageHost: env['VITE_STORAGE_HOST'] ?? ownOrigin,

  /** Shared with the server, which scrambles the map key with them. */
  mapKeyScheme: env['VITE_MAP_KEY_SCHEME'] ?? 'xor-v1',
  mapKeyPrefix: env['VITE_MAP_KEY_PREFIX'] ?? 'sandbox-map-key',

  /**
   * Address of a raster tile server for real streets, with {z}, {x} and {y}; without one there is only the offline map.
   * It must use the coordinate system of the API's places.
   */
  streetTiles: env['VITE_STREET_TILES'] ?? '',
  streetTilesCredit: env['VITE_STREET_TILES_CREDIT'] ?? '',

  analyticsAppKey: env['VITE_ANALYTICS_APP_KEY'] ?? '',

  /** As registered with WeChat and WeCom. */
  weChatAppId: env['VITE_WECHAT_APP_ID'] ?? 'sandbox-app',
  weChatUniversalLink: env['VITE_WECHAT_UNIVERSAL_LINK'] ?? `${ownOrigin}/app/wx/`,
  weChatLoginState: env['VITE_WECHAT_LOGIN_STATE'] ?? 'login',
  weChatMiniProgram: env['VITE_WECHAT_MINI_PROGRAM'] ?? 'sandbox-mini-program',
  weComCorpId: env['VITE_WECOM_CORP_ID'] ?? 'sandbox-corp',
  /** The customer-service account, and the page on which an advisor is added as a contact. */
  customerServiceUrl: env['VITE_CUSTOMER_SERVICE_URL'] ?? `${ownOrigin}/sandbox/customerService`,
  addAdvisorUrl: env['VITE_ADD_ADVISOR_URL'] ?? `${ownOrigin}/sandbox/advisor`,

  /** What a shared card opens and shows when the page names nothing. */
  sharePage: env['VITE_SHARE_PAGE'] ?? `${ownOrigin}/`,
  shareImage: env['VITE_SHARE_IMAGE'] ?? `${ownOrigin}/media/mountain/share.jpg`,
  /** A partner's page on which users apply for an international driving licence. */
  drivingLicencePage: env['VITE_DRIVING_LICENCE_PAGE'] ?? `${ownOrigin}/pages/licence`,
  /** The operator's article about itself. */
  aboutArticle: env['VITE_ABOUT_ARTICLE'] ?? `${ownOrigin}/pages/about`,
  /** Named in the agreements; where one is missing they lead to the customer service in the app. */
  servicePhone: env['VITE_SERVICE_PHONE'] ?? '',
  serviceMail: env['VITE_SERVICE_MAIL'] ?? '',
  /** Tells about the newest version of the app. */
  appInfoPage: env['VITE_APP_INFO_PAGE'] ?? `${ownOrigin}/appInfo`,

  /** Links to this site, or to "www." before it, open the app. */
  siteHost: env['VITE_SITE_HOST'] ?? new URL(ownOrigin).hostname,

  /** Shown where the device knows no package information. */
  appVersion: env['VITE_APP_VERSION'] ?? '1.0.0+29',
};
