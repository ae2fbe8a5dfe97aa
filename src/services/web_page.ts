import { requestSite } from '../platform/site_request';
import { TimeoutError, within } from '../utils/promises';

/** Whether a frame of the app can show a web page. For other sites a browser only tells whether they answer. */
export type Framing = 'allowed' | 'refused' | 'unreachable' | 'unknown';

export async function framingOf(url: string): Promise<Framing> {
  if (location.protocol === 'https:' && url.startsWith('http:')) return 'refused'; // the browser blocks such frames
  try {
    const { type, headers } = await within(
      5000,
      requestSite(url, { method: 'HEAD', mode: 'no-cors', patience: 30_000 }),
    );
    if (type === 'opaque') return 'unknown';
    return refusesFrame(headers, new URL(url).origin === location.origin) ? 'refused' : 'allowed';
  } catch (error) {
    return error instanceof TimeoutError ? 'unknown' : 'unreachable'; // a slow page may still come
  }
}

/** Whether a page's headers forbid the app to show it in a frame. */
export function refusesFrame(headers: Headers, isOwnSite: boolean): boolean {
  const [, framers] = /frame-ancestors([^;,]*)/i.exec(headers.get('content-security-policy') ?? '') ?? [];
  if (framers !== undefined)
    return !framers
      .split(/\s+/)
      .some(each => ['*', 'http:', location.protocol].includes(each) || (isOwnSite && each === "'self'"));
  const rule = headers.get('x-frame-options')?.trim().toLowerCase();
  return rule === 'deny' || (rule === 'sameorigin' && !isOwnSite);
}

/** The title that a web page gives itself, if it can be read in a moment. */
export async function webPageTitle(url: string): Promise<string | undefined> {
  try {
    return await within(2000, readTitle(url));
  } catch {
    return undefined;
  }
}

async function readTitle(url: string) {
  const answer = await requestSite(url, { patience: 2000 });
  const bytes = await answer.arrayBuffer();
  const start = new TextDecoder('latin1').decode(bytes.slice(0, 2048));
  const [, charset = 'utf-8'] = /charset=["']?([\w-]+)/i.exec(answer.headers.get('content-type') + start) ?? [];
  return new DOMParser().parseFromString(new TextDecoder(charset).decode(bytes), 'text/html').title;
}
