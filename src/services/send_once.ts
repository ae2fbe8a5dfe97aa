import { ApiException, isRefused } from '../network/api_exception';
import { objectOf, tryParseJson, writeJson } from '../utils/json';
import { attempt, within } from '../utils/promises';
import { type RecordOf, record, text, texts } from '../utils/record';
import { StorageUtil } from '../utils/storage_util';
import { forUserOfNow } from './same_user';
import { hasLogin, unsavedKey } from './stored_login';

/** How long the user waits while the app asks whether a message has arrived. */
const patience = 5000;

/** What was sent and may have arrived. */
const Note = record({
  words: text(''),
  draftId: text(),
  /** The ids of the entries that were there before. */
  before: texts(),
});
interface Note extends RecordOf<typeof Note> {}

interface Sending<E, A> {
  /** What kind of thing goes where, such as "reply 4711". */
  place: string;
  /** The text that was sent, in the form in which the server gives it back. */
  words: string;
  /** Identifies a form, whose words the user may change before trying again. */
  draftId?: string | undefined;
  /** The words of an entry. Only called for entries that may be the sent one, so it may send a request. */
  wordsOf: (entry: E) => string | Promise<string>;
  idOf: (entry: E) => string;
  /** The user's own entries, as the server has them now. Those older than a day are left out if it tells their time. */
  list: () => Promise<readonly E[]>;
  /** The entries that the page has loaded. */
  known?: readonly E[];
  /** The entries that the user has seen. Only needed if the page has just loaded others. */
  seen?: readonly E[];
  send: () => Promise<A>;
}
/** The server's answer. If only the answer was lost: the entry that has arrived. */
export type Sent<E, A> = { answer: A; arrived?: undefined } | { answer?: undefined; arrived: E };

/** An earlier version of the draft has arrived, but the user has changed it since. The next try sends the new one. */
export class ArrivedBefore<E = unknown> extends ApiException {
  constructor(readonly arrived: E) {
    super('上一次的内容已发送成功，如需发送新内容请再点一次');
  }
}

/**
 * Sends something that creates an entry, such as a message. The server may do the work although its answer is lost. So
 * the app notes what it sends until it knows whether that has arrived, even after a restart.
 *
 * The first try goes out at once. The app asks for the `list` only after a lost answer, and before it sends the same
 * words or the same draft again. An entry with the noted words that was not there before is the one that was sent. But
 * whoever has seen it and then writes the same words, not in the same draft, wants another one.
 */
export async function sendOnce<E, A>(sending: Sending<E, A>): Promise<Sent<E, A>> {
  const { place, words, draftId, idOf, known = [], seen = known, send } = sending;
  const asSameUser = forUserOfNow();
  const isSameDraft = (note: Note) => draftId !== undefined && note.draftId === draftId;
  const notes = notesAt(place);
  const noted = notes.find(isSameDraft) ?? notes.find(note => note.words === words);
  const key = noted?.key ?? `${keyOf(place)}${Math.random()}`;
  const forget = () => StorageUtil.remove(key);
  if (noted) {
    const arrived = await find(sending, noted, isSameDraft(noted) ? [] : seen.map(idOf));
    asSameUser();
    if (arrived) await forget();
    if (arrived && noted.words !== words) throw new ArrivedBefore(arrived);
    if (arrived) return { arrived };
  }
  const note = { words, draftId, before: known.map(idOf) };
  await StorageUtil.setString(key, writeJson(Note.toJson(note)));
  asSameUser();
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

const keyOf = (place: string) => `${unsavedKey}sent_${place}/`;
const notesAt = (place: string) =>
  StorageUtil.keysFrom(keyOf(place)).map(key => ({
    key,
    ...Note.fromJson(objectOf(tryParseJson(StorageUtil.getString(key)))),
  }));

async function find<E>(sending: Sending<E, unknown>, note: Note, seen: readonly string[] = []) {
  const { wordsOf, idOf, list } = sending;
  const earlier = [...note.before, ...seen];
  for (const entry of await list())
    if (!earlier.includes(idOf(entry)) && (await wordsOf(entry)) === note.words) return entry;
  return undefined;
}

/**
 * The texts whose answers were lost, but which are among the user's own entries of the last day, which a page has loaded
 * since. They count as sent, and the same words can be sent once more.
 */
export function arrivedTexts<E extends { readonly content: string }>(
  { place, idOf }: Pick<Sending<E, unknown>, 'place' | 'idOf'>,
  own: readonly E[],
): string[] {
  const arrived = notesAt(place).filter(note =>
    own.some(entry => entry.content === note.words && !note.before.includes(idOf(entry))),
  );
  for (const { key } of arrived) StorageUtil.remove(key);
  return arrived.map(({ words }) => words);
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
