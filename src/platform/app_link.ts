import { hostChannel } from './host';
import { LaunchHost } from './launch_host';

/** A browser's page gets no links from the system. Tests send them. */
class LinkHost extends LaunchHost {
  getInitialLink = this.tellLaunch;
}
export const linkChannel = hostChannel('app.link', new LinkHost('onLinkReceived'));
