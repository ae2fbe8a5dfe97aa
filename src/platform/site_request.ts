import { Capacitor, CapacitorHttp } from '@capacitor/core';

interface Options {
  method?: 'GET' | 'HEAD';
  userAgent?: string;
  /** "no-cors" also reaches sites that keep their answers from other sites' pages: a browser then shows nothing of them. */
  mode?: 'cors' | 'no-cors';
  /** Milliseconds. */
  patience: number;
}

/**
 * One request to any site of the web. A page may read few sites but its own, so on a phone the phone itself asks.
 * The answer has a body only when its status is 200.
 */
export async function requestSite(
  url: string,
  { method = 'GET', userAgent, mode, patience }: Options,
): Promise<Response> {
  if (!Capacitor.isNativePlatform())
    return fetch(url, { method, mode, cache: 'no-store', signal: AbortSignal.timeout(patience) });
  const answer = await CapacitorHttp.request({
    url,
    method,
    headers: { 'cache-control': 'no-cache', ...(userAgent && { 'user-agent': userAgent }) },
    responseType: 'arraybuffer',
    connectTimeout: patience,
    readTimeout: patience,
  });
  return new Response(answer.status === 200 ? bodyOf(answer.data) : null, answer);
}

/** Bytes arrive as base64, JSON as the value that it stands for. */
function bodyOf(data: unknown) {
  return typeof data === 'string' ? Uint8Array.from(atob(data), char => char.charCodeAt(0)) : JSON.stringify(data);
}
