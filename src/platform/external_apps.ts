import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';

/** Hands an address to the app that the device has for it; answers whether one took it. */
export async function launchExternal(url: string): Promise<boolean> {
  if (Capacitor.isNativePlatform()) return (await AppLauncher.openUrl({ url })).completed;
  if (import.meta.env.MODE !== 'production' && url.startsWith('weixin:'))
    (await import('./wechat_stand_in')).visitWeChat('contact');
  else followLink(url);
  return true;
}

/** The page stays open. A web page opens in another tab and cannot control this one. */
function followLink(url: string) {
  const link = document.createElement('a');
  Object.assign(link, { href: url, rel: 'noopener', target: /^https?:/.test(url) ? '_blank' : '' });
  link.click();
}
