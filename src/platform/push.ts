import { hostChannel } from './host';
import { LaunchHost } from './launch_host';

/** In a browser, notifications are switched on, but none arrive. Tests send some in the host's name. */
class PushHost extends LaunchHost {
  private isEnabled = true;

  initialize = async () => undefined;
  getInitialNotificationOpen = this.tellLaunch;
  getRegistrationId = async () => ({ value: 'browser' });
  getPushEnabled = async () => ({ value: this.isEnabled });
  setPushEnabled = async ({ enabled }: { enabled: boolean }) => {
    this.isEnabled = enabled;
    return { value: enabled };
  };
  getSystemNotificationEnabled = async () => ({ value: true });
  openSystemNotificationSettings = async () => ({ value: false });
  setAlias = async () => undefined;
  clearAlias = async () => undefined;
}
export const pushChannel = hostChannel('app.push', new PushHost('onNotificationOpened'));
