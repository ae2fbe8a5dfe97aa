import { ApiException, isRefused } from '../network/api_exception';
import { objectOf, tryParseJson, writeJson } from '../utils/json';
import { attempt, within } from '../utils/promises';
import { record, text, texts } from '../utils/record';
import { StorageUtil } from '../utils/storage_util';
import { forUserOfNow } from './same_user';
import { hasLogin, unsavedKey } from './stored_login';

/** How long the user waits while the app asks whether a message has arrived. */
const patience = 5000;

/** What was sent, and the entries that were there before. A new entry with the same words is the one that was sent. */
const Note = record({ words: text(''), before: texts(), draftId: text() });

interface Sending<E, A> {
  /** What kind of thing goes where, such as "reply 4711". */
  place: string;
  /** The text that was sent, in the form in which the server gives it back. */
  words: string;
  /** Identifies what is sent, whatever its present words are. An `ArrivedBefore` then tells whether it has arrived. */
  draftId?: string | undefined;
  /** The words of an entry. Only called for new entries, so it may send a request. */
  wordsOf: (entry: E) => string | Promise<string>;
  idOf: (entry: E) => string;
  /** The user's own entries, as the server has them now; the newest ones will do. */
  list: () => Promise<readonly E[]>;
  /** The entries that the page has already loaded. Without them, `list` is asked before sending. */
  known?: readonly E[];
  send: () => Promise<A>;
}
/** The server's answer. If only the answer was lost: the entry that has arrived. */
export type Sent<E, A> = { answer: A; arrived?: undefined } | { answer?: undefined; arrived: E };

/** An earlier message has arrived, but the user has changed the text since. The next try sends the new text. */
export class ArrivedBefore<E = unknown> extends ApiException {
  constructor(
    readonly arrived: E,
    readonly draftId?: string,
  ) {
    super('上一次的内容已发送成功，如需发送新内容请再点一次');
  }
}

/**
 * Sends something that creates an entry, such as a message. The server may do the work although its answer is lost. So
 * the app notes what it sends until it knows whether that has arrived, even after a restart. Until then it sends
 * nothing again.
 */
export async function sendOnce<E, A>(sending: Sending<E, A>): Promise<Sent<E, A>> {
  const { place, words, draftId, idOf, list, known, send } = sending;
  const key = keyOf(place);
  const noted = noteAt(key);
  const forget = () => StorageUtil.remove(key);
  const asSameUser = forUserOfNow();
  if (noted) {
    const arrived = await find(sending, noted);
    asSameUser();
    await forget();
    if (arrived && noted.words !== words) throw new ArrivedBefore(arrived, noted.draftId);
    if (arrived) return { arrived };
  }
  const note = { words, before: (known ?? (await list())).map(idOf), draftId };
  asSameUser();
  await StorageUtil.setString(key, writeJson(Note.toJson(note)));
  try {
    const answer = await send();
    await forget();
    return { answer };
  } catch (error) {
    const look = () => within(patience, find(sending, note));
    const arrived = isRefused(error) ? undefined : await attempt('Nobody knows whether it has arrived', look);
    if (isRefused(error) || arrived) await forget();
    if (arrived) return { arrived };
    throw error;
  }
}

const keyOf = (place: string) => `${unsavedKey}sent_${place}`;
function noteAt(key: string) {
  const stored = StorageUtil.getString(key);
  return stored ? Note.fromJson(objectOf(tryParseJson(stored))) : undefined;
}

/**
 * Whether a text whose answer was lost is among the user's own entries that a page has loaded since. If so, the text
 * counts as sent, and the same words can be sent once more.
 */
export function hasArrived<E extends { readonly content: string }>(
  { place, words, idOf }: Pick<Sending<E, unknown>, 'place' | 'words' | 'idOf'>,
  own: readonly E[],
): boolean {
  const note = noteAt(keyOf(place));
  const isSent = (entry: E) => entry.content === words && !note?.before.includes(idOf(entry));
  if (note?.words !== words || !own.some(isSent)) return false;
  StorageUtil.remove(keyOf(place));
  return true;
}

async function find<E>(
  { wordsOf, idOf, list }: Sending<E, unknown>,
  { words, before }: ReturnType<typeof Note.fromJson>,
) {
  for (const entry of await list()) if (!before.includes(idOf(entry)) && (await wordsOf(entry)) === words) return entry;
  return undefined;
}

/**
 * For work that can succeed only once, such as deleting. After a failure this checks whether the work is done, and
 * throws only if it is not. Without a login the server shows no entries, so an empty list proves nothing.
 */
export async function unlessDone(work: Promise<unknown>, isDone: () => Promise<boolean>) {
  const asSameUser = forUserOfNow();
  try {
    await work;
  } catch (error) {
    const look = async () => {
      const isProved = hasLogin() && (await within(patience, isDone()));
      asSameUser();
      return isProved;
    };
    if (!(await attempt('Nobody knows whether it is done', look))) throw error;
  }
}
