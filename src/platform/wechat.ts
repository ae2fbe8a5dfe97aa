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
  /** Whether the user is in WeChat now. */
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
channel.onCall('onResponse', answer => {
  const response = answer as WeChatResponse;
  if (response.kind === 'payment') forget('payment');
  tell(response);
});

const handOver = async (method: string, request: object) => (await channel.invoke(method, request)) === true;

type Asked = 'login' | 'payment';
/** After the user is back, the app waits so many milliseconds for the answer to a request. */
const patience = { login: 5000, payment: 3000 };
/** Requests that may still be answered, with the timers that end them. */
const asked = new Map<Asked, ReturnType<typeof setTimeout> | undefined>();

function forget(kind: Asked) {
  clearTimeout(asked.get(kind));
  asked.delete(kind);
}
function ask(kind: Asked, method: string, request: object) {
  forget(kind); // the end of an earlier request must not end this one
  asked.set(kind, undefined);
  return handOver(method, request);
}
/** WeChat answers when the user returns. Without an answer, for example after the home button, a timer ends it. */
function endSoon() {
  for (const [kind, timer] of asked) {
    clearTimeout(timer);
    const end = () => {
      if (standIn?.isVisited || !isInForeground()) return; // the user has gone there again
      forget(kind);
      tell({ kind, errCode: weChatCode.ended });
    };
    asked.set(kind, setTimeout(end, patience[kind]));
  }
}
onReturningToForeground(endSoon);

const withText = ({ thumbnail, ...card }: Card) => ({ ...card, thumbnail: thumbnail && base64(thumbnail) });
const base64 = (bytes: Uint8Array) => btoa(Array.from(bytes, byte => String.fromCharCode(byte)).join(''));

/**
 * WeChat's SDK. Register the app first, else every operation fails at once. Operations that the installed WeChat does
 * not support fail, too. An answer only tells whether WeChat took the request. What the user did comes later, as a
 * response.
 */
export const weChat = {
  registerApp: async (appId: string, universalLink?: string) => {
    await channel.invoke('registerApp', { appId, universalLink });
  },
  isInstalled: async () => (await channel.invoke('isInstalled')) === true,
  requestLogin: (scope: string, state: string) => ask('login', 'requestLogin', { scope, state }),
  pay: async (payment: WeChatPayment) => {
    const isTaken = await ask('payment', 'pay', payment);
    endSoon(); // it may never open
    return isTaken;
  },
  shareWebPage: (share: WebPageShare) => handOver('shareWebPage', withText(share)),
  shareMiniProgram: (share: MiniProgramShare) => handOver('shareMiniProgram', withText(share)),
  openMiniProgram: (userName: string, path: string) => handOver('openMiniProgram', { userName, path }),
  openCustomerServiceChat: (corpId: string, url: string) => handOver('openCustomerServiceChat', { corpId, url }),
  /** Listens until the returned function is called. */
  onResponse: (listener: (response: WeChatResponse) => void) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};

export type WeChat = typeof weChat;
