import { Capacitor } from '@capacitor/core';
import { fromBase64, toBase64 } from './base64';
import { hostChannel } from './host';

/**
 * The host's way to the web. Every call names its request by an `id`; bytes travel as base64, so that nobody on the way
 * reads them as JSON and rounds the long numbers:
 * - "open" begins one with `method`, `url`, `headers` and the `length` of its body,
 * - "write" sends a piece of that body, `bytes`,
 * - "answer" gives `{ status, headers }` once the site answers, after redirects,
 * - "read" gives the next piece of the answer, and nothing after the last,
 * - "close" ends it, whatever it is doing.
 */
const channel = hostChannel('app.http');
const pieceSize = 512 * 1024;
let count = 0;

/** Like `fetch`, but for any site. On a phone the host sends the request: a page can read only some sites. */
export function webFetch(url: string, init: RequestInit & { signal: AbortSignal }): Promise<Response> {
  return Capacitor.isNativePlatform() ? fetchByHost(url, init) : fetch(url, init);
}

async function fetchByHost(
  url: string,
  { method = 'GET', headers, body, signal }: RequestInit & { signal: AbortSignal },
): Promise<Response> {
  signal.throwIfAborted();
  const id = ++count;
  const end = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => {
      channel.invoke('close', { id }).catch(() => {});
      reject(signal.reason);
    });
  });
  const ask = (step: string, args?: object) => Promise.race([end, channel.invoke(step, { id, ...args })]);

  const sent = new Response(body); // adds the type of a form, with its boundary
  const content = await sent.blob();
  const named = Object.fromEntries([...sent.headers, ...new Headers(headers)]);
  await ask('open', { method, url, headers: named, length: content.size });
  for (let at = 0; at < content.size; at += pieceSize) {
    const piece = await content.slice(at, at + pieceSize).arrayBuffer();
    await ask('write', { bytes: toBase64(new Uint8Array(piece)) });
  }
  const answer = (await ask('answer')) as { status: number; headers: Record<string, string> };
  const pieces = new ReadableStream({
    async pull(out) {
      const piece = (await ask('read')) as string | undefined;
      if (piece) out.enqueue(fromBase64(piece));
      else out.close();
    },
  });
  const hasBody = ![204, 205, 304].includes(answer.status);
  return new Response(hasBody ? pieces : null, answer);
}
