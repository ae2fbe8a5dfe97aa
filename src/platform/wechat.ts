import { BrowserHost, hostChannel } from './host';
import type { Purpose } from './wechat_stand_in';
import type { Card, MiniProgramShare, WebPageShare, WeChatPayment, WeChatResponse } from './wechat_types';

/** Stands for an installed WeChat that asks at the screen. Like the real one it refuses an app that is not registered. */
class WeChatHost extends BrowserHost {
  private isRegistered = false;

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
    visitWeChat(purpose, request).then(response => response && this.call('onResponse', response));
    return { value: true };
  }
}

const channel = hostChannel('app.wechat', new WeChatHost());
const listeners = new Set<(response: WeChatResponse) => void>();
channel.onCall('onResponse', response => {
  for (const listener of [...listeners]) listener(response as WeChatResponse);
});

const handOver = async (method: string, request: object) => (await channel.invoke(method, request)) === true;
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
  requestLogin: (scope: string, state: string) => handOver('requestLogin', { scope, state }),
  pay: (payment: WeChatPayment) => handOver('pay', payment),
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
