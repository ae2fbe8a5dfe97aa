import { hostChannel } from './host';
import { LaunchHost } from './launch_host';

/** A push SDK that is switched on and allowed to notify, but to which nobody sends anything; tests play that. */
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
