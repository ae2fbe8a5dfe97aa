import { settings } from '../../../config/settings';
import { weChat } from '../../../platform/wechat';
import { type WeChatResponse, weChatCode } from '../../../platform/wechat_types';
import { WeChatEnvUtil } from '../../../services/wechat_env_util';
import { Notifier } from '../../../utils/notifier';

export interface WeChatLoginState {
  /** Whether WeChat can be used to log in. */
  available: boolean;
  /** True while WeChat opens, and while its answer is processed. */
  inProgress: boolean;
}

/** The time that WeChat needs to open. Then the button works again, for a user who comes back without an answer. */
const openingTime = 2000;

/** Asks WeChat for a one-time code and hands it on. */
export class WeChatLoginNotifier extends Notifier<WeChatLoginState> {
  /** The user is logging in with WeChat. Other codes are ignored: any app could send one for its own account. */
  private isRunning = false;
  private readonly stopListening: () => void;

  constructor(private readonly logIn: (code: string, state: string) => Promise<void>) {
    super({ available: false, inProgress: false });
    this.stopListening = weChat.onResponse(response => this.receive(response));
    this.prepare();
  }
  private async prepare() {
    const isRegistered = await WeChatEnvUtil.register();
    this.set({ available: isRegistered && (await WeChatEnvUtil.checkAvailable()) });
  }

  async requestCode() {
    if (this.state.inProgress) return;
    this.isRunning = true;
    this.set({ inProgress: true });
    setTimeout(() => this.isRunning && this.set({ inProgress: false }), openingTime);
    const isSent = await weChat.requestLogin('snsapi_userinfo', settings.weChatLoginState).catch(() => false);
    if (!isSent) this.end();
  }

  private async receive({ kind, errCode, code, state }: WeChatResponse) {
    if (kind !== 'login' || !this.isRunning) return;
    if (errCode === weChatCode.ended) this.end();
    // This may be the cancellation of an earlier request, so the code of the running one is still accepted.
    else if (errCode !== weChatCode.success) this.set({ inProgress: false });
    else if (code && state === settings.weChatLoginState) {
      this.isRunning = false;
      this.set({ inProgress: true });
      await this.logIn(code, state);
      this.end();
    }
  }
  private end() {
    this.isRunning = false;
    this.set({ inProgress: false });
  }
  override dispose() {
    this.stopListening();
  }
}
