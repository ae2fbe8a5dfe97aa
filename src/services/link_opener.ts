import { settings } from '../config/settings';
import { launchExternal } from '../platform/external_apps';

type Scheme = 'http' | 'https' | 'tel' | 'geo' | 'maps' | 'weixin';

const web: readonly Scheme[] = ['http', 'https'];

/**
 * Gives the address if it may be opened, else undefined. Check every address from outside here before a page, a frame
 * or another app gets it. Only web pages may be opened, unless the caller names other schemes.
 */
export function allowedAddress(address: string | undefined, schemes: readonly Scheme[] = web): string | undefined {
  try {
    const url = new URL(address?.trim() ?? '');
    return schemes.some(scheme => url.protocol === `${scheme}:`) ? url.href : undefined;
  } catch {
    return undefined;
  }
}

/**
 * The title above a web page that was opened by a link from outside. Anybody can write such a link. So only the
 * operator's own pages get the title from the link: another page could pretend to be the app.
 */
export function outsideTitle(address: string, title: string): string {
  const page = allowedAddress(address);
  const { hostname = '', host = '' } = page ? new URL(page) : {};
  const isOwn = hostname === settings.siteHost || hostname.endsWith(`.${settings.siteHost}`);
  return isOwn ? title : host || title;
}

/** Opens an address outside of the app: in the browser, the dialler, WeChat. False when it may not or cannot be opened. */
export async function openLink(address: string | undefined, schemes?: readonly Scheme[]): Promise<boolean> {
  const allowed = allowedAddress(address, schemes);
  return allowed !== undefined && (await launchExternal(allowed));
}
