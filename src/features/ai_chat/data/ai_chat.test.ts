import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { onNewMessage } from '../../../navigation/error_toasts';
import { UnsentForm } from '../../../services/unsaved_input';
import { answer, later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { AiChatNotifier } from './ai_chat';
import type { AiChatApi } from './ai_chat_api';
import { AiChatHistoryResponse } from './ai_chat_models';
import { UnsentQuestion } from './ai_chat_storage';

const asked = (content: string, createTime = 1_800_000_000_000) => ({ type: 'UserInput', content, createTime });
const replied = (replyText: string, createTime = 1_800_000_004_000) => ({
  type: 'AssistantReply',
  content: { replyText },
  createTime,
});
/** A page, newest first. */
const page = (messageList: object[], more: object = {}) =>
  answer(AiChatHistoryResponse.fromJson({ messageList, total: messageList.length, ...more } as never));

const api = {
  sendDestAiChatMsg: vi.fn(async (_destUid: string, _question: string, _id?: string) => answer('C1')),
  getConversationHistory: vi.fn(async (_destUid: string, _pageNum: number) => page([])),
  clearDestAiChatHistory: vi.fn(async (_destUid: string) => answer(undefined)),
};
let chat: AiChatNotifier;
let close: () => void;
const unsent = () => new UnsentForm(UnsentQuestion, 'A').input;
const shown = () => chat.state.items.map(({ text }) => text);
const missing = () => chat.state.question?.text;
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const open = (destUid = 'A') => {
  chat = new AiChatNotifier(api as unknown as AiChatApi, destUid);
  close = chat.subscribe(() => {});
  return chat.init();
};

beforeEach(async () => {
  vi.resetAllMocks();
  await freshDevice();
  await logInAs(1);
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] });
});
afterEach(() => {
  close();
  vi.useRealTimers();
});

test('a question shows at once, and never twice; the server is asked until the reply is there', async () => {
  await open();
  api.getConversationHistory.mockResolvedValue(page([asked('几天？')], { noticeMessage: { content: '查路书' } }));
  const sent = chat.sendMessage(' 几天？ ');
  expect(chat.state).toMatchObject({ status: 'sending', items: [], question: { text: '几天？' } });
  expect(await chat.sendMessage('再问')).toBe(false);
  await chat.init(); // the user leaves the page and comes back
  expect(shown()).toEqual([]);
  expect(await sent).toBe(true);
  expect(chat.state).toMatchObject({ status: 'receiving', loadingTips: '查路书', question: undefined });
  expect(shown()).toEqual(['几天？']);
  expect(StorageUtil.getString('ai_chat_conversation_id_A')).toBe('C1');
  expect(StorageUtil.getBool('ai_chat_used')).toBe(true);

  const slow = later<ReturnType<typeof page>>();
  api.getConversationHistory.mockClear().mockReturnValueOnce(slow.promise);
  await pass(8000);
  expect(api.getConversationHistory).toHaveBeenCalledTimes(1);
  slow.give(page([asked('几天？')]));
  await pass(1900);
  expect(api.getConversationHistory).toHaveBeenCalledTimes(1);
  api.getConversationHistory.mockResolvedValue(page([replied('五天'), asked('几天？')]));
  await pass(200);
  expect(chat.state).toMatchObject({ status: 'idle', loadingTips: '' });
  await pass(10_000);
  expect(api.getConversationHistory).toHaveBeenCalledTimes(2);
  await chat.sendMessage('几月？');
  expect(api.sendDestAiChatMsg).toHaveBeenLastCalledWith('A', '几月？', 'C1');
});

test('failed looks for the reply show no error until the time is up; then the question can be sent again', async () => {
  api.getConversationHistory.mockResolvedValueOnce(page([asked('几天？')]));
  api.getConversationHistory.mockRejectedValue(new Error('no network'));
  await open();
  await pass(100_000);
  api.clearDestAiChatHistory.mockRejectedValueOnce(new Error('no network'));
  await chat.clearChat();
  expect(chat.state).toMatchObject({ status: 'receiving', errorMessage: '清空对话失败' });
  await pass(79_000);
  expect(chat.state.status).toBe('receiving');
  await pass(4000);
  expect(chat.state.status).toBe('failed');
  expect(shown()).toEqual(['几天？']);

  api.sendDestAiChatMsg.mockRejectedValueOnce(new Error('no network'));
  expect(await chat.retry()).toBe(false);
  expect(api.sendDestAiChatMsg).toHaveBeenLastCalledWith('A', '几天？', undefined);
  expect(chat.state.status).toBe('failed');
  expect(unsent()).toEqual({ content: '几天？' });
  await chat.retry();
  expect(unsent()).toBeUndefined();
  await pass(100_000);
  expect(chat.state.status).toBe('receiving'); // the reply has its own time limit
});

test('a closed page does not ask for the reply; when it opens again, the reply shows', async () => {
  api.getConversationHistory.mockResolvedValue(page([asked('几天？')]));
  await open();
  close();
  await pass(10_000);
  expect(api.getConversationHistory).toHaveBeenCalledTimes(1);
  api.getConversationHistory.mockResolvedValue(page([replied('五天'), asked('几天？')]));
  close = chat.subscribe(() => {});
  const opened = chat.init();
  expect(shown()).toEqual(['几天？']);
  await opened;
  expect(shown()).toEqual(['五天', '几天？']);
});

test('another user sees nothing of the conversation, nor of what was on its way', async () => {
  api.getConversationHistory.mockResolvedValueOnce(page([replied('五天'), asked('几天？')]));
  await open();
  const sending = later<ReturnType<typeof answer<string>>>();
  api.sendDestAiChatMsg.mockReturnValueOnce(sending.promise);
  await StorageUtil.setString('ai_chat_conversation_id_B', 'C0');
  const sent = chat.sendMessage('几月？');
  api.getConversationHistory.mockResolvedValue(page([]));
  await logInAs(2);
  await pass(0);
  expect(chat.state).toMatchObject({ items: [], status: 'idle' });
  sending.give(answer('C1'));
  expect(await sent).toBe(false);
  expect(chat.state).toMatchObject({ items: [], status: 'idle' });
  expect(StorageUtil.keysFrom('ai_chat_conversation_id_')).toEqual([]);
});

test('older messages come above, also while a look for the reply is under way; a clear leaves nothing', async () => {
  const latest = Array.from({ length: 30 }, (_, i) => asked(`问${60 - i}`, 1_800_000_000_000 - i * 1000));
  api.getConversationHistory.mockResolvedValue(page(latest, { total: 32 }));
  await open();
  const look = later<ReturnType<typeof page>>();
  api.getConversationHistory.mockReturnValueOnce(look.promise);
  await pass(2000);
  const older = chat.loadMore();
  api.getConversationHistory.mockResolvedValueOnce(page([asked('问2', 2), asked('问1', 1)], { total: 32 }));
  look.give(page(latest, { total: 32 }));
  await older;
  expect(api.getConversationHistory).toHaveBeenLastCalledWith('A', 2);
  await pass(2000);
  expect(shown()).toHaveLength(32);
  expect(chat.state.hasMore).toBe(false);

  const late = later<ReturnType<typeof page>>();
  api.getConversationHistory.mockReturnValueOnce(late.promise);
  await pass(2000);
  await chat.clearChat();
  late.give(page(latest));
  await pass(5000);
  expect(chat.state).toMatchObject({ items: [], total: 0, status: 'idle' });
});

test('the same failure shows a message each time', async () => {
  api.getConversationHistory.mockRejectedValue(new Error('no network'));
  await open();
  const told: string[] = [];
  const end = onNewMessage(
    chat,
    ({ errorMessage }) => errorMessage,
    message => told.push(message),
  );
  await chat.loadMore();
  await chat.sendMessage(' ');
  await chat.sendMessage(' ');
  end();
  expect(told).toEqual(['加载消息失败', '请输入消息内容', '请输入消息内容']);
  expect(chat.state.status).toBe('idle'); // the user can ask a question anyway
});

test('a page that opens without a network still waits for the reply that was to come', async () => {
  api.getConversationHistory.mockResolvedValueOnce(page([asked('几天？')]));
  api.getConversationHistory.mockRejectedValue(new Error('no network'));
  await open();
  await pass(190_000);
  expect(chat.state.status).toBe('failed');
  await chat.init();
  api.getConversationHistory.mockResolvedValue(page([replied('五天'), asked('几天？')]));
  await pass(2000);
  expect(chat.state.status).toBe('idle');
  expect(shown()).toEqual(['五天', '几天？']);
});

test('who comes back to a phone that slept finds the reply, also when its network wakes later', async () => {
  api.getConversationHistory.mockResolvedValueOnce(page([asked('几天？')]));
  api.getConversationHistory.mockRejectedValueOnce(new Error('no network'));
  await open();
  vi.setSystemTime(Date.now() + 600_000);
  await pass(2000);
  expect(chat.state.status).toBe('receiving');
  api.getConversationHistory.mockResolvedValue(page([replied('五天'), asked('几天？')]));
  await pass(2000);
  expect(chat.state.status).toBe('idle');
});

test('a question that fails after the conversation was cleared can be sent again', async () => {
  await open();
  const sending = later<ReturnType<typeof answer<string>>>();
  api.sendDestAiChatMsg.mockReturnValueOnce(sending.promise);
  const sent = chat.sendMessage('几天？');
  await chat.clearChat();
  sending.fail(new Error('no network'));
  await sent;
  expect(missing()).toBe('几天？');
  expect(await chat.retry()).toBe(true);
  expect(api.sendDestAiChatMsg).toHaveBeenLastCalledWith('A', '几天？', undefined);
});

test('of several questions that failed only the last one is kept, and none after one has arrived', async () => {
  await open();
  const ask = async (question: string) => {
    new UnsentForm(UnsentQuestion, 'A', () => false).keep({ content: question }); // as the field does
    await chat.sendMessage(question);
  };
  api.sendDestAiChatMsg.mockRejectedValue(new Error('no network'));
  await ask('几天？');
  await ask('几月？');
  await ask('几月？');
  expect([missing(), unsent()]).toEqual(['几月？', { content: '几月？' }]);
  api.sendDestAiChatMsg.mockResolvedValue(answer('C1'));
  await ask('几月？');
  expect(unsent()).toBeUndefined();
});

test('a question whose answer was lost is not asked twice, but the same one can be asked again', async () => {
  api.getConversationHistory.mockResolvedValue(page([replied('五天', 2), asked('几天？', 1)]));
  await open();
  api.sendDestAiChatMsg.mockRejectedValueOnce(new Error('connection reset'));
  await chat.sendMessage('几天？');
  expect(await chat.retry()).toBe(true);
  expect(api.sendDestAiChatMsg).toHaveBeenCalledTimes(2); // only the earlier question is listed

  api.sendDestAiChatMsg.mockRejectedValueOnce(new Error('connection reset'));
  await chat.sendMessage('几月？');
  api.getConversationHistory.mockResolvedValueOnce(page([asked('几月？', 3), replied('五天', 2), asked('几天？', 1)]));
  const next = later<ReturnType<typeof page>>();
  api.getConversationHistory.mockReturnValue(next.promise);
  const retried = chat.retry();
  await pass(0);
  expect([shown()[0], missing()]).toEqual(['几月？', undefined]);
  next.give(page([asked('几月？', 3), replied('五天', 2), asked('几天？', 1)]));
  expect(await retried).toBe(true);
  expect(api.sendDestAiChatMsg).toHaveBeenCalledTimes(3);
  expect(chat.state.status).toBe('receiving');
  expect(unsent()).toBeUndefined();
});

test('a question that failed waits for its reply as soon as the server lists it', async () => {
  await open();
  api.sendDestAiChatMsg.mockRejectedValueOnce(new Error('connection reset'));
  await chat.sendMessage('几天？');
  await chat.refreshLatestMessages();
  expect(chat.state.status).toBe('failed');
  api.getConversationHistory.mockResolvedValue(page([asked('几天？')]));
  await chat.refreshLatestMessages();
  expect(chat.state.status).toBe('receiving');
  expect(unsent()).toBeUndefined();
});
