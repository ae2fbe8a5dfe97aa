import { settings } from '../../../config/settings';
import { weChat } from '../../../platform/wechat';
import { type WeChatResponse, weChatCode } from '../../../platform/wechat_types';
import { WeChatEnvUtil } from '../../../services/wechat_env_util';
import { Notifier } from '../../../utils/notifier';

export interface WeChatLoginState {
  /** Whether WeChat can be used to log in. */
  available: boolean;
  /** While WeChat opens, and while its answer is dealt with. */
  inProgress: boolean;
}

/** Until WeChat covers the app. A user who comes back without an answer can ask again at once. */
const openingTime = 2000;

/** Asks WeChat for a one-time code and hands it on. */
export class WeChatLoginNotifier extends Notifier<WeChatLoginState> {
  /** Whether the user is logging in there. Only then a code counts: any app can send one, and with it its own account. */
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
    // A cancellation may be an earlier request's, so the running one still takes its code.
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
