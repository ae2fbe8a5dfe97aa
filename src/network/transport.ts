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

/** How long the server may take to answer, and then between two pieces of the answer. */
const patience = 30_000;
/** The slowest upload that is still waited for, in bytes per millisecond. */
const slowestUpload = 20;

/** Sends one request and reads its whole answer; any status outside 200 to 299 is a failure. */
export async function send(url: string, init: RequestInit, cancel?: AbortSignal): Promise<TransportResponse> {
  const abort = new AbortController();
  let timedOut: TransportErrorKind | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const allow = (kind: TransportErrorKind, limit = patience) => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      timedOut = kind;
      abort.abort();
    }, limit);
  };
  const stop = () => abort.abort();
  cancel?.addEventListener('abort', stop);
  try {
    if (cancel?.aborted) throw new TransportError('cancel');
    if (init.body instanceof FormData) allow('sendTimeout', patience + sizeOf(init.body) / slowestUpload);
    else allow('connectionTimeout');
    const response = await fetch(url, { ...init, signal: abort.signal });
    const text = await readText(response, () => allow('receiveTimeout'));
    const answer = { status: response.status, body: decode(text, response) };
    if (!response.ok) throw new TransportError('badResponse', answer);
    return answer;
  } catch (error) {
    if (error instanceof TransportError) throw error;
    throw new TransportError(cancel?.aborted ? 'cancel' : (timedOut ?? 'connectionError'));
  } finally {
    clearTimeout(timer);
    cancel?.removeEventListener('abort', stop);
  }
}

const sizeOf = (form: FormData) =>
  [...form.values()].reduce((size, value) => size + (value instanceof Blob ? value.size : value.length), 0);

async function readText(response: Response, onProgress: () => void): Promise<string> {
  onProgress();
  if (!response.body) return '';
  const decoder = new TextDecoder();
  let text = '';
  const reader = response.body.getReader();
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
    onProgress();
    text += decoder.decode(piece.value, { stream: true });
  }
  return text + decoder.decode();
}

function decode(text: string, response: Response): Json | undefined {
  const type = response.headers.get('content-type') ?? '';
  // The sign-in page of a hotel's network answers every address with 200; it must not pass for empty content.
  if (type.startsWith('text/html') && response.ok) throw new TransportError('unknown');
  if (!text) return undefined;
  if (!type.includes('json')) return text;
  try {
    return parseJson(text);
  } catch {
    if (response.ok) throw new TransportError('unknown');
    return text;
  }
}
