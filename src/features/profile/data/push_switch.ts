import { type PushService, pushServiceProvider } from '../../../services/push_service';
import { LatestWork } from '../../../utils/latest_work';
import { Notifier } from '../../../utils/notifier';

interface PushSwitchState {
  /** The app's own switch. */
  appEnabled: boolean;
  /** Whether the system lets the app show notifications. */
  systemEnabled: boolean;
  /** Both are being read for the first time, or changed. */
  isBusy: boolean;
}

/** Notifications come only when the app and the system both want them. */
export class PushSwitchNotifier extends Notifier<PushSwitchState> {
  private readonly reading = new LatestWork();

  constructor(private readonly push: PushService = pushServiceProvider()) {
    super({ appEnabled: true, systemEnabled: true, isBusy: true });
  }
  get isOn() {
    return this.state.appEnabled && this.state.systemEnabled;
  }

  /** For each time the user may have been in the system's settings. */
  read() {
    return this.reading.run(async step => {
      const appEnabled = await step(this.push.getAppPushEnabled());
      const { systemEnabled } = this.state;
      const answer = await step(this.push.getSystemNotificationEnabled());
      this.set({ appEnabled, systemEnabled: answer ?? systemEnabled, isBusy: false });
    });
  }

  /** The system's own switch can only be turned by the user, so its settings open with every turn to "on". */
  async toggle() {
    if (this.state.isBusy) return;
    const enabled = !this.isOn;
    this.set({ isBusy: true });
    if (enabled !== this.state.appEnabled) this.set({ appEnabled: await this.push.setAppPushEnabled(enabled) });
    if (enabled) await this.push.openSystemNotificationSettings();
    await this.read();
  }
}
