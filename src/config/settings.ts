import { sandboxSettings } from './sandbox_settings';

const env: Record<string, string | undefined> = import.meta.env;
const standIns = import.meta.env.MODE === 'production' ? undefined : sandboxSettings;
const own = (name: keyof typeof sandboxSettings) => env[name] ?? standIns?.[name] ?? '';

/**
 * Everything that the operator sets when the app is built, from the environment or a file `.env.production`.
 * `npm run build` fails if a setting that is read with `own` is missing. If the operator has no such thing, set it to
 * an empty text. Only the hosts must not be empty.
 */
export const settings = {
  /**
   * HTTPS origins of the API, without a path. A release for browsers is either served from there, or these hosts allow
   * its pages by CORS, with the headers Authorization, Content-Type, X-Device-* and X-App-*; the hosts of pictures
   * allow them too, else none can be kept for offline reading. The Android package needs no permission.
   */
  apiHost: own('VITE_API_HOST'),
  overseasApiHost: own('VITE_OVERSEAS_API_HOST'),
  /** Where the operator's fixed pictures lie. */
  storageHost: own('VITE_STORAGE_HOST'),
  /** Last part of the host names of uploaded pictures, and the same for the hosts that are faster from abroad. */
  pictureDomain: env['VITE_PICTURE_DOMAIN'] ?? '',
  fastPictureDomain: env['VITE_FAST_PICTURE_DOMAIN'] ?? '',

  /** Shared with the server, which scrambles the map key with them. */
  mapKeyScheme: env['VITE_MAP_KEY_SCHEME'] ?? 'xor-v1',
  mapKeyPrefix: own('VITE_MAP_KEY_PREFIX'),

  /**
   * Address of a raster tile server for real streets, with {z}, {x} and {y}; without one there is only the offline map.
   * It must use the coordinate system of the API's places.
   */
  streetTiles: own('VITE_STREET_TILES'),
  streetTilesCredit: env['VITE_STREET_TILES_CREDIT'] ?? '',

  analyticsAppKey: env['VITE_ANALYTICS_APP_KEY'] ?? '',

  /** As registered with WeChat and WeCom. */
  weChatAppId: own('VITE_WECHAT_APP_ID'),
  weChatUniversalLink: own('VITE_WECHAT_UNIVERSAL_LINK'),
  weChatLoginState: env['VITE_WECHAT_LOGIN_STATE'] ?? 'login',
  weChatMiniProgram: own('VITE_WECHAT_MINI_PROGRAM'),
  weComCorpId: own('VITE_WECOM_CORP_ID'),
  /** The customer-service account, and the page on which an advisor is added as a contact. */
  customerServiceUrl: own('VITE_CUSTOMER_SERVICE_URL'),
  addAdvisorUrl: own('VITE_ADD_ADVISOR_URL'),

  /** What a shared card opens and shows if the page names nothing else. */
  sharePage: own('VITE_SHARE_PAGE'),
  shareImage: own('VITE_SHARE_IMAGE'),
  /** A partner's page on which users apply for an international driving licence. */
  drivingLicencePage: own('VITE_DRIVING_LICENCE_PAGE'),
  /** A partner's site on which cars are rented, without a slash at its end, and the operator's number there. */
  carRentalHost: own('VITE_CAR_RENTAL_HOST'),
  carRentalPartner: own('VITE_CAR_RENTAL_PARTNER'),
  /** Where trips are planned on a computer. */
  webPlanner: own('VITE_WEB_PLANNER'),
  /** The operator's article about itself. */
  aboutArticle: own('VITE_ABOUT_ARTICLE'),
  /** An English line on the back of every printed book, and an article that shows such a book. */
  printedBookLine: own('VITE_PRINTED_BOOK_LINE'),
  printedBookSample: own('VITE_PRINTED_BOOK_SAMPLE'),
  /** Named in the agreements; where one is missing they lead to the customer service in the app. */
  servicePhone: env['VITE_SERVICE_PHONE'] ?? '',
  serviceMail: env['VITE_SERVICE_MAIL'] ?? '',
  /** Tells about the newest version of the app. */
  appInfoPage: own('VITE_APP_INFO_PAGE'),

  /** Links to this site, or to "www." before it, open the app. */
  siteHost: own('VITE_SITE_HOST'),

  /**
   * The version and build number of a release for browsers, such as "1.2.0+35". If the server announces a higher build
   * number, users are told each day to update. The Android package has its own.
   */
  appVersion: own('VITE_APP_VERSION'),
};
