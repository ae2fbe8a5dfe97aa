import { ApiException, isLoginRefused, refusalIn } from '../network/api_exception';
import { objectOf, tryParseJson, writeJson } from '../utils/json';
import { attempt, within } from '../utils/promises';
import { record, text, texts } from '../utils/record';
import { StorageUtil } from '../utils/storage_util';
import { hasLogin, unsavedKey } from './stored_login';

/** How long the user waits to hear whether something has arrived whose answer was lost. */
const patience = 5000;

/** Whether the server has said that it did not do it: after other failures it may have. */
export const isRefused = (error: unknown) => refusalIn(error) !== undefined || isLoginRefused(error);

/** What was sent, and the entries that the server had before: one more that says the same is this one. */
const Note = record({ words: text(''), before: texts() });

interface Sending<E, A> {
  /** What kind of thing goes where, such as "reply 4711". */
  place: string;
  /** What it says, as far as the server tells it again. */
  words: string;
  /** Asked of new entries only, so it may ask the server for more. */
  wordsOf: (entry: E) => string | Promise<string>;
  idOf: (entry: E) => string;
  /** The user's own entries, as the server has them now; the newest ones will do. */
  list: () => Promise<readonly E[]>;
  /** Those that the page has loaded already; else they are asked for before anything is sent. */
  known?: readonly E[];
  send: () => Promise<A>;
}
/** The answer, or the entry where only the answer was lost. */
export type Sent<E, A> = { answer: A; arrived?: undefined } | { answer?: undefined; arrived: E };

/** What was sent before has arrived, and the user has changed it since. Sending again sends the new one. */
export class ArrivedBefore<E = unknown> extends ApiException {
  constructor(readonly arrived: E) {
    super('上一次的内容已发送成功，如需发送新内容请再点一次');
  }
}

/**
 * Sends what makes something new, such as a message. An answer may be lost although the server has done the work, so
 * what was sent is noted until it is known to have arrived or not, also after a restart. As long as that can't be found
 * out, nothing is sent again.
 */
export async function sendOnce<E, A>(sending: Sending<E, A>): Promise<Sent<E, A>> {
  const { place, words, idOf, list, known, send } = sending;
  const key = `${unsavedKey}sent_${place}`;
  const stored = StorageUtil.getString(key);
  const forget = () => StorageUtil.remove(key);
  if (stored) {
    const note = Note.fromJson(objectOf(tryParseJson(stored)));
    const arrived = await find(sending, note);
    await forget();
    if (arrived && note.words !== words) throw new ArrivedBefore(arrived);
    if (arrived) return { arrived };
  }
  const note = { words, before: (known ?? (await list())).map(idOf) };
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

async function find<E>(
  { wordsOf, idOf, list }: Sending<E, unknown>,
  { words, before }: ReturnType<typeof Note.fromJson>,
) {
  for (const entry of await list()) if (!before.includes(idOf(entry)) && (await wordsOf(entry)) === words) return entry;
  return undefined;
}

/**
 * For what fails for ever once it is done, such as deleting: maybe only the answer to it was lost, so a failure is thrown
 * only when it is not done. Without a login the server shows nothing, which proves nothing.
 */
export async function unlessDone(work: Promise<unknown>, isDone: () => Promise<boolean>) {
  try {
    await work;
  } catch (error) {
    const look = async () => hasLogin() && (await within(patience, isDone())) && hasLogin();
    if (!(await attempt('Nobody knows whether it is done', look))) throw error;
  }
}
