const ownOrigin = globalThis.location?.origin ?? 'http://127.0.0.1';

/** Values for the sandbox, which also serves the page. A release needs the operator's own values for all of them. */
export const sandboxSettings = {
  VITE_API_HOST: ownOrigin,
  VITE_OVERSEAS_API_HOST: ownOrigin,
  VITE_STORAGE_HOST: ownOrigin,
  VITE_MAP_KEY_PREFIX: 'sandbox-map-key',
  VITE_STREET_TILES: `${ownOrigin}/tiles/{z}/{x}/{y}`,
  VITE_WECHAT_APP_ID: 'sandbox-app',
  VITE_WECHAT_UNIVERSAL_LINK: `${ownOrigin}/app/wx/`,
  VITE_WECHAT_MINI_PROGRAM: 'sandbox-mini-program',
  VITE_WECOM_CORP_ID: 'sandbox-corp',
  VITE_CUSTOMER_SERVICE_URL: `${ownOrigin}/sandbox/customerService`,
  VITE_ADD_ADVISOR_URL: `${ownOrigin}/sandbox/advisor`,
  VITE_SHARE_PAGE: `${ownOrigin}/`,
  VITE_SHARE_IMAGE: `${ownOrigin}/media/mountain/share.jpg`,
  VITE_DRIVING_LICENCE_PAGE: `${ownOrigin}/pages/licence`,
  VITE_CAR_RENTAL_HOST: `${ownOrigin}/pages/cars`,
  VITE_CAR_RENTAL_PARTNER: 'sandbox-partner',
  VITE_WEB_PLANNER: `${ownOrigin}/`,
  VITE_ABOUT_ARTICLE: `${ownOrigin}/pages/about`,
  VITE_PRINTED_BOOK_LINE: 'Some roads stay with you.',
  VITE_PRINTED_BOOK_SAMPLE: `${ownOrigin}/pages/printed-book`,
  VITE_APP_INFO_PAGE: `${ownOrigin}/appInfo`,
  VITE_SITE_HOST: new URL(ownOrigin).hostname,
  VITE_APP_VERSION: '1.0.0+29',
};
