import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../network/api_exception';
import { offline } from '../testing/answers';
import { freshDevice, logInAs } from '../testing/device';
import { StorageUtil } from '../utils/storage_util';
import { ArrivedBefore, hasArrived, sendOnce, unlessDone } from './send_once';
import { removeLogin } from './stored_login';

interface Message {
  id: string;
  content: string;
}
/** What the server has. */
let messages: Message[];
const add = (content: string) => messages.push({ id: `${messages.length}`, content });

const list = vi.fn();
/** Tries to send a message. With `isDone` the server stores it; `fail` is what the app gets as an answer. */
const send = (words: string, fail?: unknown, isDone = true) =>
  sendOnce<Message, void>({
    place: 'message 1',
    words,
    wordsOf: ({ content }) => content,
    idOf: ({ id }) => id,
    list,
    send: async () => {
      if (isDone) add(words);
      if (fail) throw fail;
    },
  });
const lost = new ApiException('网络连接失败，请检查网络');

beforeEach(async () => {
  await freshDevice();
  await logInAs(1);
  messages = [{ id: '0', content: '谢谢' }];
  list.mockReset().mockImplementation(async () => [...messages]);
});

test('what has arrived although its answer was lost counts as sent', async () => {
  expect(await send('谢谢', lost)).toEqual({ arrived: { id: '1', content: '谢谢' } });
  await send('谢谢'); // the user wants to send this twice
  expect(messages).toHaveLength(3);
});

test('while nobody knows whether it has arrived it is not sent again', async () => {
  list.mockImplementationOnce(async () => [...messages]).mockImplementationOnce(offline);
  await expect(send('谢谢', lost)).rejects.toBe(lost);
  list.mockImplementationOnce(offline);
  await expect(send('谢谢')).rejects.toThrow('offline');
  expect(await send('谢谢')).toEqual({ arrived: { id: '1', content: '谢谢' } });
  expect(messages).toHaveLength(2);
});

test('what has arrived unheard counts as sent once the page shows it, an equal one from before notwithstanding', async () => {
  const isSent = (words: string, shown = messages) =>
    hasArrived({ place: 'message 1', words, idOf: ({ id }: Message) => id }, shown);
  list.mockImplementationOnce(async () => [...messages]).mockImplementationOnce(offline);
  await expect(send('谢谢', lost)).rejects.toBe(lost);
  expect([isSent('谢谢', messages.slice(0, 1)), isSent('谢谢你')]).toEqual([false, false]);
  expect([isSent('谢谢'), isSent('谢谢')]).toEqual([true, false]);
  await send('谢谢'); // the user wants to send this twice
  expect(messages).toHaveLength(3);
});

test('what did not arrive is sent again, an equal one from before notwithstanding', async () => {
  await expect(send('谢谢', lost, false)).rejects.toBe(lost);
  expect(await send('谢谢')).toEqual({ answer: undefined });
  expect(messages).toHaveLength(2);
});

test('after the first one has arrived unheard, another text is sent only with another tap', async () => {
  list.mockImplementationOnce(async () => [...messages]).mockImplementationOnce(offline);
  await expect(send('谢谢', lost)).rejects.toBe(lost);
  await expect(send('谢谢你')).rejects.toThrow(ArrivedBefore);
  expect(messages).toHaveLength(2);
  await send('谢谢你');
  expect(messages.map(({ content }) => content)).toEqual(['谢谢', '谢谢', '谢谢你']);
});

test.each([new ApiException('内容违规', { code: 500 }), new ApiException('', { status: 401 })])(
  'what the server has refused is sent anew without a look (%s)',
  async refusal => {
    await expect(send('谢谢', refusal, false)).rejects.toBe(refusal);
    await send('谢谢');
    expect(list).toHaveBeenCalledTimes(2); // before each
  },
);

test('what one user has sent slowly is not sent for the next one', async () => {
  list.mockImplementationOnce(async () => {
    await logInAs(2);
    return messages;
  });
  await expect(send('谢谢')).rejects.toThrow('登录已变化');
  expect(messages).toHaveLength(1);
  expect(StorageUtil.keysFrom('itinerary_unsaved_')).toEqual([]);
});

test('what seems gone without a login, or to another user, is not done', async () => {
  const isGone = async () => true;
  await unlessDone(Promise.reject(lost), isGone);
  const isGoneForNextUser = () => logInAs(2).then(() => true);
  await expect(unlessDone(Promise.reject(lost), isGoneForNextUser)).rejects.toBe(lost);
  await removeLogin();
  await expect(unlessDone(Promise.reject(lost), isGone)).rejects.toBe(lost);
});
