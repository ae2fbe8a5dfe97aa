import { BrowserHost, hostChannel } from './host';

// The native host holds its SDKs back until it is told of the user's consent. A browser has none of them.
class PrivacyHost extends BrowserHost {
  grantPrivacyConsent = async () => ({ value: true });
  registerDeferredPlugins = async () => ({ value: true });
}
class MapHost extends BrowserHost {
  initialize = async () => ({ value: true });
}

export const privacyChannel = hostChannel('app.privacy/bootstrap', new PrivacyHost());
export const mapChannel = hostChannel('app.baidu_map/bootstrap', new MapHost());
