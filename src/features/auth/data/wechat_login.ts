import { settings } from '../../../config/settings';
import { weChat } from '../../../platform/wechat';
import type { WeChatResponse } from '../../../platform/wechat_types';
import { Notifier } from '../../../utils/notifier';

export interface WeChatLoginState {
  /** Whether WeChat can be used to log in. */
  available: boolean;
  /** While WeChat opens, and while its answer is dealt with. */
  inProgress: boolean;
}

/** Until WeChat covers the app. It tells nothing when the user leaves it without an answer, so a later tap asks again. */
const openingTime = 2000;

/** Asks WeChat for a one-time code and hands it on. */
export class WeChatLoginNotifier extends Notifier<WeChatLoginState> {
  private isAnswerAwaited = false;
  private readonly stopListening: () => void;

  constructor(private readonly logIn: (code: string, state: string) => Promise<void>) {
    super({ available: false, inProgress: false });
    this.stopListening = weChat.onResponse(response => this.receive(response));
    this.prepare();
  }
  private async prepare() {
    try {
      await weChat.registerApp(settings.weChatAppId, settings.weChatUniversalLink);
      this.set({ available: await weChat.isInstalled() });
    } catch {} // the page offers only the SMS login
  }

  async requestCode() {
    if (this.state.inProgress) return;
    this.isAnswerAwaited = true;
    this.set({ inProgress: true });
    setTimeout(() => this.isAnswerAwaited && this.set({ inProgress: false }), openingTime);
    const isSent = await weChat.requestLogin('snsapi_userinfo', settings.weChatLoginState).catch(() => false);
    if (!isSent) this.end();
  }

  /** Any app can send such an answer, and with it its own account: only the one asked for counts, once. */
  private async receive(response: WeChatResponse) {
    if (response.kind !== 'login' || !this.isAnswerAwaited) return;
    const { errCode, code, state } = response;
    const isAllowed = errCode === 0;
    if (isAllowed && state !== settings.weChatLoginState) return;
    this.isAnswerAwaited = false;
    this.set({ inProgress: true });
    if (isAllowed && code) await this.logIn(code, settings.weChatLoginState);
    this.end();
  }
  private end() {
    this.isAnswerAwaited = false;
    this.set({ inProgress: false });
  }
  override dispose() {
    this.stopListening();
  }
}
