import { expect, test } from 'vitest';
import { AiChatHistoryResponse, AiChatMessage } from './ai_chat_models';
import { timeLabels } from './time_labels';

test('broken messages in a page of the conversation do not prevent the others from being read', () => {
  const cardInfo = [{ uid: 1798234567, type: 'trip', coverImage: 'https://p.cn/1.jpg' }, '?'];
  const messageList = [
    { type: 'AssistantReply', content: { replyText: '**五天**', cardInfo }, createTime: null, createTimeMillis: 5 },
    { type: 'AssistantReply', content: '五天' },
    { type: 'UserInput', content: 5 },
    null,
  ];
  const { messageList: messages, total } = AiChatHistoryResponse.fromJson({ messageList, total: '12' });
  expect(total).toBe(12);
  expect(messages.map(({ text }) => text)).toEqual(['**五天**', '', '5']);
  expect(messages[0]?.cardInfo).toEqual([{ uid: '1798234567', type: 'trip', name: '', image: 'https://p.cn/1.jpg' }]);
  expect(messages[0]?.createTime).toBeDefined();
});

const now = new Date(2024, 2, 6, 15, 7);
test.each([
  ['the first question, 30 hours old', ['2024-03-05 09:07'], ['2024年03月05日 09:07']],
  ['the first question, 5 hours old', ['2024-03-06 10:07'], ['10:07']],
  ['a new one', ['2024-03-06 12:08'], [undefined]],
  ['after 3 hours', ['2024-03-06 12:08', '2024-03-06 15:08'], [undefined, '15:08']],
  ['after less', ['2024-03-06 12:08', '2024-03-06 15:07'], [undefined, undefined]],
  ['after a day', ['2024-03-06 12:08', '2024-03-07 12:08'], [undefined, '2024年03月07日 12:08']],
  ['without times', ['', ''], [undefined, undefined]],
])('the time above %s', (_, times, labels) => {
  const messages = times.map(createTime => AiChatMessage.fromJson({ type: 'UserInput', createTime }));
  expect(timeLabels(messages, now)).toEqual(labels);
  expect(
    timeLabels(
      messages.map(message => ({ ...message, type: 'AssistantReply' })),
      now,
    ),
  ).toEqual(times.map(() => undefined));
});
