/*
 * Plays the server, the page and the network around sendOnce, to check that a message with a lost
 * answer is neither sent twice nor dropped. The server's messages and those the page shows are
 * separate lists, and a test moves the page forward by copying one to the other. Each attempt sets
 * independently whether the server stores the message and what the app hears. The results are
 * judged by the server's contents and by how often its list was read.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../network/api_exception';
import { offline } from '../testing/answers';
import { freshDevice, logInAs } from '../testing/device';
import { StorageUtil } from '../utils/storage_util';
import { ArrivedBefore, arrivedTexts, sendOnce, unlessDone } from './send_once';
import { removeLogin } from './stored_login';

interface Message {
  id: string;
  content: string;
}
/** What the server has, and what the page shows of it. */
let messages: Message[];
let shown: Message[];
/**
 * The id is the number of messages before it, so the first one added to the starting list gets id
 * 1.
 */
const add = (content: string) => messages.push({ id: `${messages.length}`, content });
const contents = () => messages.map(({ content }) => content).join(' ');

const list = vi.fn();
const idOf = ({ id }: Message) => id;
/**
 * It has neither a code nor a status, unlike the refusals below, after which nobody needs to look
 * at the list.
 */
const lost = new ApiException('网络连接失败，请检查网络');
interface Try {
  draftId?: string;
  /** What the app gets as an answer. */
  fail?: unknown;
  /** Whether the server stores the message. */
  isDone?: boolean;
}
const send = (words: string, { draftId, fail, isDone = true }: Try = {}) =>
  sendOnce<Message, void>({
    place: 'message 1',
    words,
    draftId,
    wordsOf: ({ content }) => content,
    idOf,
    list,
    known: shown,
    // Storing comes before failing, so a message can be on the server although the app sees an
    // error.
    send: async () => {
      if (isDone) add(words);
      if (fail) throw fail;
    },
  });
/** The answer is lost, and the app cannot find out what has become of the message. */
async function sendUnheard(words: string, more: Try = {}) {
  // The list fails once, for the check that follows the lost answer. Clearing the mock afterwards
  // resets the count but keeps the default answer, so tests count only later reads.
  list.mockImplementationOnce(offline);
  await expect(send(words, { fail: lost, ...more })).rejects.toBe(lost);
  list.mockClear();
}

beforeEach(async () => {
  await freshDevice();
  await logInAs(1);
  // An older message with the same words is there from the start, so equal words alone must not
  // pass for an arrival.
  messages = [{ id: '0', content: '谢谢' }];
  // A copy, so that the page does not show what the server stores later until a test says so.
  shown = [...messages];
  list.mockReset().mockImplementation(async () => [...messages]);
});

test('a message is sent without asking for the list, also after a refusal', async () => {
  await send('谢谢');
  // A server that refuses has answered, so the message is known not to be stored and can be sent
  // again without a check.
  for (const fail of [new ApiException('内容违规', { code: 500 }), new ApiException('', { status: 401 })])
    await expect(send('你好', { fail, isDone: false })).rejects.toBe(fail);
  await send('你好');
  expect([contents(), list.mock.calls]).toEqual(['谢谢 谢谢 你好', []]);
});

test('a message that has arrived although its answer was lost counts as sent', async () => {
  // The list now holds ids 0 and 1 with equal words. The page knows only 0, so 1 is the message
  // that has arrived.
  expect(await send('谢谢', { fail: lost })).toEqual({ arrived: { id: '1', content: '谢谢' } });
  await send('谢谢'); // the user wants to send this twice
  expect(contents()).toBe('谢谢 谢谢 谢谢');
});

test('while nobody knows whether a message has arrived it is not sent again', async () => {
  await sendUnheard('谢谢');
  // The check before the second attempt fails as well, so that attempt ends with the error of the
  // list and sends nothing. The third can read the list, finds id 1 and returns it, and the server
  // still has two messages.
  list.mockImplementationOnce(offline);
  await expect(send('谢谢')).rejects.toThrow('offline');
  expect(await send('谢谢')).toEqual({ arrived: { id: '1', content: '谢谢' } });
  expect(contents()).toBe('谢谢 谢谢');
});

// The columns are the title, the first attempt, the words of the second, whether the page shows
// the first by then, the second attempt and the server's contents at the end. Without a draft,
// equal words after the first message is shown are a new wish and go out; within the same draft
// they do not.
test.each([
  ['the same words, and the first message has not arrived', { isDone: false }, '谢谢', false, {}, '谢谢 谢谢'],
  ['the same words, and the page shows the first message', {}, '谢谢', true, {}, '谢谢 谢谢 谢谢'],
  [
    'the same draft, and the page shows the first message',
    { draftId: 'A' },
    '谢谢',
    true,
    { draftId: 'A' },
    '谢谢 谢谢',
  ],
  ['the same words in another draft', { draftId: 'A' }, '谢谢', false, { draftId: 'B' }, '谢谢 谢谢'],
  ['other words', {}, '你好', false, {}, '谢谢 谢谢 你好'],
  ['another draft', { draftId: 'A' }, '你好', false, { draftId: 'B' }, '谢谢 谢谢 你好'],
])('after a lost answer the user sends %s', async (_, first, words, isShown, second, expected) => {
  await sendUnheard('谢谢', first);
  if (isShown) shown = [...messages];
  await send(words, second);
  expect(contents()).toBe(expected);
  // Only a repetition of the lost words leads to a look at the list; other words go out directly.
  expect(list).toHaveBeenCalledTimes(words === '谢谢' ? 1 : 0);
});

test('if the first version of a draft has arrived, the changed one is sent only with another tap', async () => {
  await sendUnheard('谢谢', { draftId: 'A' });
  // The earlier version is on the server, so the changed one is held back once. The same call
  // again sends it.
  await expect(send('谢谢你', { draftId: 'A' })).rejects.toThrow(ArrivedBefore);
  expect(contents()).toBe('谢谢 谢谢');
  await send('谢谢你', { draftId: 'A' });
  expect(contents()).toBe('谢谢 谢谢 谢谢你');
});

test('a draft that is changed to the words of another lost one is not sent twice', async () => {
  await sendUnheard('谢谢', { draftId: 'A', isDone: false });
  // Only the words of B reach the server. The 谢谢 found there is the old one with id 0, as that of
  // A was never stored.
  await sendUnheard('你好', { draftId: 'B' });
  await expect(send('谢谢', { draftId: 'B' })).rejects.toThrow(ArrivedBefore);
  expect(contents()).toBe('谢谢 你好');
});

test('a message whose answer was lost is not sent twice, also if another one was sent in between', async () => {
  await sendUnheard('早上好');
  // A successful message in between must not erase the memory of the lost one.
  await send('你好');
  await send('早上好');
  expect(contents()).toBe('谢谢 早上好 你好');
});

test('a message whose answer was lost counts as sent once the page shows it', async () => {
  const arrived = () => arrivedTexts({ place: 'message 1', idOf }, shown);
  await sendUnheard('谢谢');
  expect(arrived()).toEqual([]); // the page shows an older one
  shown = [...messages];
  // The first call reports the message and forgets it, so the second has nothing left to report.
  expect([arrived(), arrived()]).toEqual([['谢谢'], []]); // the user has seen it before writing another one
});

test('if another user logs in while a message is being sent, it is not sent in that user’s name', async () => {
  // Not awaited, so that the login changes while the message is still on its way. The sending must
  // begin first, or it would belong to user 2 from the start.
  const sent = send('你好');
  const login = logInAs(2);
  await expect(sent).rejects.toThrow('登录已变化');
  await login;
  expect(contents()).toBe('谢谢');
  expect(StorageUtil.keysFrom('itinerary_unsaved_')).toEqual([]);
});

test('a deletion does not count as done if the entry is missing only because the login has ended or changed', async () => {
  const isGone = async () => true;
  // With the login unchanged, a lost answer and a missing entry together count as a finished
  // deletion.
  await unlessDone(Promise.reject(lost), isGone);
  // The login changes during the check itself, so the user has to be compared after the check has
  // answered, not only before.
  const isGoneForNextUser = () => logInAs(2).then(() => true);
  await expect(unlessDone(Promise.reject(lost), isGoneForNextUser)).rejects.toBe(lost);
  await removeLogin();
  await expect(unlessDone(Promise.reject(lost), isGone)).rejects.toBe(lost);
});
