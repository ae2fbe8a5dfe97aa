import { BrowserHost, hostChannel } from './host';

/** A browser counts nothing. */
class AnalyticsHost extends BrowserHost {
  initialize = async () => undefined;
  collectPagesAutomatically = async () => undefined;
}
const channel = hostChannel('app.analytics', new AnalyticsHost());

/** The analytics SDK of the native host. */
export const analytics = {
  start: (appKey: string, distributionChannel: string) => channel.invoke('initialize', { appKey, distributionChannel }),
  collectPagesAutomatically: () => channel.invoke('collectPagesAutomatically'),
};
