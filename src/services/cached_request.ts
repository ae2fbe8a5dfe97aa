import type { Query } from '../network/api_client';
import { isCancellation } from '../network/api_exception';
import { type ApiResponse, offlineResponse, type Parser } from '../network/api_response';
import { type Json, tryParseJson, writeJson } from '../utils/json';
import { StorageUtil } from '../utils/storage_util';
import type { ApiService } from './api_service';
import { currentOwnerKey } from './stored_login';

/** Where copies of answers are kept; the offline store is one too. */
interface AnswerStore {
  readJson(key: string): Json | undefined | Promise<Json | undefined>;
  /** False when the device refused the copy. */
  tryWriteJson(key: string, value: unknown): Promise<boolean>;
}

const preferences = {
  readJson: (key: string) => tryParseJson(StorageUtil.getString(key)),
  tryWriteJson: (key: string, value: unknown) => StorageUtil.setString(key, writeJson(value)),
} satisfies AnswerStore;

interface CachedRequest<T> {
  /** Names the copy. */
  key: string;
  query?: Query;
  parse: Parser<T>;
  cancel?: AbortSignal;
  store?: AnswerStore;
  /** The part of the answer's body that is kept; without this function all of it. Undefined keeps the earlier copy. */
  keep?: (body: Json) => unknown;
  /** Tells for which failures no copy may be shown. A cancelled request never shows one. */
  isFinal?: (error: unknown) => boolean;
  /** Gets the copy while a slow network keeps the answer back. */
  onSlow?: SlowAnswer<T> | undefined;
}
export type SlowAnswer<T> = (copy: ApiResponse<T>) => void;

/** After so many milliseconds without an answer, a page shows the copy. */
const patience = 3000;

/** Asks the server and keeps its answer. When that fails, the kept answer comes back with `offlineCode`. */
export async function cachedGet<T>(
  api: ApiService,
  path: string,
  {
    key,
    query,
    parse,
    cancel,
    store = preferences,
    keep = body => body,
    isFinal = () => false,
    onSlow,
  }: CachedRequest<T>,
): Promise<ApiResponse<T>> {
  const owner = currentOwnerKey();
  let answer: ApiResponse<T>;
  let isWaiting = true;
  const showCopy = async () => {
    const kept = await store.readJson(key);
    if (kept && isWaiting) onSlow?.(offlineResponse(kept, parse));
  };
  const timer = onSlow && setTimeout(showCopy, patience);
  try {
    answer = await api.get(path, { query, parse, cancel });
  } catch (error) {
    const kept = isCancellation(error) || isFinal(error) ? undefined : await store.readJson(key);
    if (!kept) throw error;
    return offlineResponse(kept, parse);
  } finally {
    isWaiting = false;
    clearTimeout(timer);
  }
  const copy = answer.raw && (await keep(answer.raw));
  // An answer that arrives after a logout must not be kept: the next user would find it.
  if (copy && owner === currentOwnerKey()) await store.tryWriteJson(key, copy);
  return answer;
}

/** The kept answer at once, to show something while the server is asked. */
export function cachedAnswer<T>(key: string, parse: Parser<T>): ApiResponse<T> | undefined {
  const kept = preferences.readJson(key);
  return kept ? offlineResponse(kept, parse) : undefined;
}
