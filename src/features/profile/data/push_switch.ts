import { type PushService, pushServiceProvider } from '../../../services/push_service';
import { LatestWork } from '../../../utils/latest_work';
import { Notifier } from '../../../utils/notifier';

interface PushSwitchState {
  /** The app's own switch. */
  appEnabled: boolean;
  /** Whether the system lets the app show notifications. */
  systemEnabled: boolean;
  /** The switches are being read for the first time, or changed. */
  isBusy: boolean;
}

/** Notifications appear only if both the app's switch and the system's are on. */
export class PushSwitchNotifier extends Notifier<PushSwitchState> {
  private readonly reading = new LatestWork();

  constructor(private readonly push: PushService = pushServiceProvider()) {
    super({ appEnabled: true, systemEnabled: true, isBusy: true });
  }
  get isOn() {
    return this.state.appEnabled && this.state.systemEnabled;
  }

  /** Call this whenever the user may have changed the system's settings. */
  read() {
    return this.reading.run(async step => {
      const appEnabled = await step(this.push.getAppPushEnabled());
      const { systemEnabled } = this.state;
      const answer = await step(this.push.getSystemNotificationEnabled());
      this.set({ appEnabled, systemEnabled: answer ?? systemEnabled, isBusy: false });
    });
  }

  /** Only the user can change the system's switch. So turning the switch on opens the system's settings. */
  async toggle() {
    if (this.state.isBusy) return;
    const enabled = !this.isOn;
    this.set({ isBusy: true });
    if (enabled !== this.state.appEnabled) this.set({ appEnabled: await this.push.setAppPushEnabled(enabled) });
    if (enabled) await this.push.openSystemNotificationSettings();
    await this.read();
  }
}
