import { Capacitor } from '@capacitor/core';
import { webFetch } from './web_fetch';

interface Options {
  method?: 'GET' | 'HEAD';
  /** Ignored in a browser, which sends its own. */
  userAgent?: string;
  /** "no-cors" also reaches sites that do not share their answers. In a browser the answer is then empty. */
  mode?: 'cors' | 'no-cors';
  /** Milliseconds. */
  patience: number;
}

/** One request to any site of the web. */
export function requestSite(url: string, { method, userAgent, mode, patience }: Options): Promise<Response> {
  const headers = userAgent && Capacitor.isNativePlatform() ? { 'user-agent': userAgent } : undefined;
  return webFetch(url, { method, headers, mode, cache: 'no-store', signal: AbortSignal.timeout(patience) });
}
