import { BrowserHost, hostChannel } from './host';
import { isInForeground, onReturningToForeground } from './lifecycle';
import type { Purpose } from './wechat_stand_in';
import {
  type Card,
  type MiniProgramShare,
  type WebPageShare,
  type WeChatPayment,
  type WeChatResponse,
  weChatCode,
} from './wechat_types';

/** Stands for an installed WeChat that asks at the screen. Like the real one it refuses an app that is not registered. */
class WeChatHost extends BrowserHost {
  private isRegistered = false;
  /** Whether the user is there. */
  isVisited = false;

  registerApp = async ({ appId }: { appId: string }) => {
    if (!appId) throw this.unavailable('WeChat: invalid application id');
    this.isRegistered = true;
  };
  isInstalled = async () => ({ value: true });
  requestLogin = (request: object) => this.visit('login', request);
  pay = (request: object) => this.visit('payment', request);
  shareWebPage = (request: object) => this.visit('share', request);
  shareMiniProgram = (request: object) => this.visit('share', request);
  openMiniProgram = (request: object) => this.visit('miniProgram', request);
  openCustomerServiceChat = (request: object) => this.visit('chat', request);

  private async visit(purpose: Purpose, request: object) {
    if (!this.isRegistered) throw this.unavailable('WeChat: the application is not registered');
    const { visitWeChat } = await import('./wechat_stand_in');
    this.isVisited = true;
    visitWeChat(purpose, request).then(response => {
      this.isVisited = false;
      if (response) this.call('onResponse', response);
      endSoon();
    });
    return { value: true };
  }
}

const standIn = import.meta.env.MODE === 'production' ? undefined : new WeChatHost();
const channel = hostChannel('app.wechat', standIn);
const listeners = new Set<(response: WeChatResponse) => void>();
const tell = (response: WeChatResponse) => {
  for (const listener of [...listeners]) listener(response);
};
channel.onCall('onResponse', response => tell(response as WeChatResponse));

const handOver = async (method: string, request: object) => (await channel.invoke(method, request)) === true;

/** What was asked for and may still be answered. */
const asked = new Set<'login' | 'payment'>();
let patience: ReturnType<typeof setTimeout> | undefined;

function ask(kind: 'login' | 'payment', method: string, request: object) {
  clearTimeout(patience); // the end of an earlier request is not that of this one
  asked.add(kind);
  return handOver(method, request);
}
/** WeChat answers as the user returns; who leaves it by the home button brings no answer. */
function endSoon() {
  clearTimeout(patience);
  patience = setTimeout(() => {
    if (standIn?.isVisited || !isInForeground()) return; // the user has gone there again
    for (const kind of asked) tell({ kind, errCode: weChatCode.ended });
    asked.clear();
  }, 5000);
}
onReturningToForeground(endSoon);

const withText = ({ thumbnail, ...card }: Card) => ({ ...card, thumbnail: thumbnail && base64(thumbnail) });
const base64 = (bytes: Uint8Array) => btoa(Array.from(bytes, byte => String.fromCharCode(byte)).join(''));

/**
 * WeChat's SDK. Register the app first: without that, and for what the installed WeChat does not support,
 * every operation fails at once. The others answer whether WeChat took the request; what the user did there
 * comes as a response.
 */
export const weChat = {
  registerApp: async (appId: string, universalLink?: string) => {
    await channel.invoke('registerApp', { appId, universalLink });
  },
  isInstalled: async () => (await channel.invoke('isInstalled')) === true,
  requestLogin: (scope: string, state: string) => ask('login', 'requestLogin', { scope, state }),
  pay: (payment: WeChatPayment) => ask('payment', 'pay', payment),
  shareWebPage: (share: WebPageShare) => handOver('shareWebPage', withText(share)),
  shareMiniProgram: (share: MiniProgramShare) => handOver('shareMiniProgram', withText(share)),
  openMiniProgram: (userName: string, path: string) => handOver('openMiniProgram', { userName, path }),
  openCustomerServiceChat: (corpId: string, url: string) => handOver('openCustomerServiceChat', { corpId, url }),
  /** Listens until the answer is called. */
  onResponse: (listener: (response: WeChatResponse) => void) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};

export type WeChat = typeof weChat;
