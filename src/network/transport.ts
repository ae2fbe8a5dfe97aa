import { webFetch } from '../platform/web_fetch';
import { type Json, parseJson } from '../utils/json';

type TransportErrorKind =
  | 'connectionTimeout'
  | 'sendTimeout'
  | 'receiveTimeout'
  | 'badCertificate'
  | 'badResponse'
  | 'cancel'
  | 'connectionError'
  | 'unknown';

export interface TransportResponse {
  readonly status: number;
  readonly body: Json | undefined;
}

const messages: Record<TransportErrorKind, string> = {
  connectionTimeout: '网络连接超时，请稍后重试',
  sendTimeout: '网络连接超时，请稍后重试',
  receiveTimeout: '网络连接超时，请稍后重试',
  badCertificate: '网络连接不安全',
  badResponse: '服务器开小差了，请稍后重试',
  cancel: '请求已取消',
  connectionError: '网络连接失败，请检查网络',
  unknown: '',
};

/** A request that brought no usable answer. */
export class TransportError extends Error {
  override readonly name = 'TransportError';
  constructor(
    readonly kind: TransportErrorKind,
    readonly response?: TransportResponse,
  ) {
    super(messages[kind]);
  }
}

/** The longest wait for an answer, and then for each next piece of it. */
const patience = 30_000;
/** The slowest upload that is still waited for, in bytes per millisecond. */
const slowestUpload = 20;

const underWay = new Set<Promise<TransportResponse>>();

/** Sends one request and reads its whole answer; any status outside 200 to 299 is a failure. */
export function send(url: string, init: RequestInit, cancel?: AbortSignal): Promise<TransportResponse> {
  const exchanged = exchange(url, init, cancel, async response => {
    const answer = { status: response.status, body: decode(await response.text(), response.ok) };
    if (!response.ok) throw new TransportError('badResponse', answer);
    return answer;
  });
  underWay.add(exchanged);
  const end = () => underWay.delete(exchanged);
  exchanged.then(end, end);
  return exchanged;
}
/** Resolves once no request is running. Background work waits for this, so that the user's requests stay fast. */
export async function allAnswered() {
  while (underWay.size) await Promise.allSettled(underWay);
}

/** Fetches a file from any site without cookies or a referrer. Error pages and sign-in pages count as failures. */
export function download(url: string, cancel?: AbortSignal): Promise<Blob> {
  // A copy that the browser kept for <img> may lack the headers that allow reading it here.
  const init: RequestInit = { cache: 'no-store', credentials: 'omit', referrerPolicy: 'no-referrer' };
  return exchange(url, init, cancel, async response => {
    if (!response.ok) throw new TransportError('badResponse', { status: response.status, body: undefined });
    const file = await response.blob();
    if (await isWebPage(file)) throw new TransportError('unknown');
    return file;
  });
}
/** Checks the content, too: the sign-in page of a public network can have any type. */
const isWebPage = async (file: Blob) =>
  /html/i.test(file.type) ||
  /^\s*(<[!?][^>]*>\s*)*<(!doctype\s+html|html|head|meta|script)\b/i.test(await file.slice(0, 1024).text());

/** Sends a request and passes the answer to `read`. Stops when nothing has arrived for too long. */
async function exchange<T>(
  url: string,
  init: RequestInit,
  cancel: AbortSignal | undefined,
  read: (response: Response) => Promise<T>,
): Promise<T> {
  const end = new AbortController();
  let timedOut: TransportErrorKind | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const allow = (kind: TransportErrorKind, limit = patience) => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      timedOut = kind;
      end.abort();
    }, limit);
  };
  const stop = () => end.abort();
  cancel?.addEventListener('abort', stop);
  try {
    if (cancel?.aborted) throw new TransportError('cancel');
    if (init.body instanceof FormData) allow('sendTimeout', patience + sizeOf(init.body) / slowestUpload);
    else allow('connectionTimeout');
    const response = await webFetch(url, { ...init, signal: end.signal });
    allow('receiveTimeout');
    const watch = new TransformStream<Uint8Array, Uint8Array>({
      transform: (piece, out) => {
        allow('receiveTimeout');
        out.enqueue(piece);
      },
    });
    return await read(new Response(response.body?.pipeThrough(watch), response));
  } catch (error) {
    if (error instanceof TransportError) throw error;
    throw new TransportError(cancel?.aborted ? 'cancel' : (timedOut ?? 'connectionError'));
  } finally {
    clearTimeout(timer);
    cancel?.removeEventListener('abort', stop);
    end.abort(); // stops the rest of the answer
  }
}

const sizeOf = (form: FormData) =>
  [...form.values()].reduce((size, value) => size + (value instanceof Blob ? value.size : value.length), 0);

function decode(text: string, isGood: boolean): Json | undefined {
  if (!text) return undefined;
  try {
    return parseJson(text);
  } catch {
    // The sign-in page of a hotel's network answers every address with 200. It must not count as an empty answer.
    if (isGood) throw new TransportError('unknown');
    return text;
  }
}
