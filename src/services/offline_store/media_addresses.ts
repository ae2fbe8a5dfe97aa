import { AppConfig } from '../../config/app_config';
import { settings } from '../../config/settings';
import { isObject, type Json, listOf } from '../../utils/json';

/** Whether a text names a file of the device; some older records hold bare paths. */
export const isLocalFile = (text: string) =>
  /^(file:\/\/|\/(var|private|data|storage|Users)\/)/.test(text.trim()) ||
  (!/^(https?:\/\/|assets\/)/i.test(text.trim()) && text.includes('/routebook_offline_cache/'));

/** The files of the device that a payload names, also within its HTML. */
export const localPathsIn = (payload: Json | undefined): string[] =>
  [...textsIn(payload)].flatMap(text =>
    isLocalFile(text) && !text.includes('<')
      ? text.trim().replace(/^file:\/\//, '')
      : [...text.matchAll(/file:\/\/([^"'\s>]+)/g)].map(([, path = '']) => path),
  );
/** All texts within a value, each once. */
export function textsIn(value: Json | undefined, found = new Set<string>()): Set<string> {
  if (typeof value === 'string') found.add(value);
  else for (const part of isObject(value) ? Object.values(value) : listOf(value)) textsIn(part, found);
  return found;
}

/**
 * The web addresses of a file that a text of the server names, the best one first. The pictures are also on a faster
 * host. An address may ask for a changed picture; where that fails, the original may still load.
 */
export function downloadAddresses(reference: string): string[] {
  const named = new Set([reference, reference.replaceAll('&amp;', '&')].flatMap(text => webAddress(text) ?? []));
  const others = [...named].flatMap(address => {
    const plain = withoutPictureRules(address);
    return [onFastHost(address), plain, plain && onFastHost(plain)];
  });
  return [...new Set([...named, ...others])].filter(address => address !== undefined);
}

/** Whether the file lies on a host of the operator. Other sites may refuse to give their files to the app. */
export function isOperatorFile(reference: string): boolean {
  const { apiHost, overseasApiHost, storageHost, pictureDomain, fastPictureDomain } = settings;
  const own = [apiHost, overseasApiHost, storageHost].map(origin => siteOf(origin));
  const domains = [pictureDomain, fastPictureDomain].filter(Boolean);
  return downloadAddresses(reference).some(
    address => own.includes(siteOf(address)) || domains.some(domain => new URL(address).hostname.endsWith(domain)),
  );
}
/** The part of a host's name that belongs to one owner, such as "a.cn" or "a.com.cn". */
const siteOf = (address: string) =>
  urlOf(address)?.hostname.match(/[^.]+(\.(com|net|org|gov|edu|ac|co)\.[a-z]{2}|\.[^.]+)?$/)?.[0];

function webAddress(text: string): string | undefined {
  const trimmed = text.trim();
  if (!trimmed || isLocalFile(trimmed)) return undefined;
  const url = urlOf(trimmed.startsWith('//') ? `https:${trimmed}` : trimmed);
  return url && /^https?:$/.test(url.protocol) ? url.href : undefined;
}
function urlOf(text: string) {
  try {
    return new URL(text, AppConfig.instance.apiBaseUrl);
  } catch {
    return undefined;
  }
}

function onFastHost(address: string): string | undefined {
  const { pictureDomain, fastPictureDomain } = settings;
  if (!pictureDomain || !fastPictureDomain) return undefined;
  const url = new URL(address);
  if (!url.hostname.endsWith(pictureDomain)) return undefined;
  url.hostname = url.hostname.slice(0, -pictureDomain.length) + fastPictureDomain;
  return url.href;
}

/** Removes the parts of the query that ask the picture host to change the picture. */
function withoutPictureRules(address: string): string | undefined {
  const [start = '', ...queries] = address.split('?');
  const parts = queries.join('?').split('&').filter(Boolean);
  const kept = parts.filter(part => !/imagemogr2|imageview2|watermark|\/webp/i.test(part));
  if (kept.length === parts.length) return undefined;
  return kept.length ? `${start}?${kept.join('&')}` : start;
}
