import { hostChannel } from './host';
import { LaunchHost } from './launch_host';

/** No system hands links to a browser's page; tests play them. */
class LinkHost extends LaunchHost {
  getInitialLink = this.tellLaunch;
}
export const linkChannel = hostChannel('app.link', new LinkHost('onLinkReceived'));
