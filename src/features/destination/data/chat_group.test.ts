import { describe, expect, test, vi } from 'vitest';
import { answer } from '../../../testing/answers';
import { DestinationChatGroupNotifier } from './chat_group';
import { DestinationChatRecord, DestinationChatStickyItem } from './chat_group_models';
import { chatRows } from './chat_rows';
import { documentName } from './group_document';

const said = (createTime: string, content = '好', more = {}) =>
  DestinationChatRecord.fromJson({ msgId: createTime, content, createTime, ...more });

describe('a message', () => {
  const now = new Date(2026, 5, 2, 20, 0);
  test.each([
    ['2026-06-02 14:05:00', '2026-06-02 13:05:00', '下午 14:05'],
    ['2026-06-02 09:30:00', '2026-06-01 13:05:00', '上午 09:30'],
    ['2026-06-01 09:30:00', '2026-06-01 08:00:00', '2026-06-01 09:30'],
    ['2026-06-02 14:04:59', '2026-06-02 13:05:00', undefined],
    ['2026-06-02 14:05:00', 'soon', undefined],
  ])('of %s after one of %s bears the time %s', (time, before, label) =>
    expect(chatRows([said(time), said(before)], now)[0]?.timeLabel).toBe(label),
  );

  test.each([
    ['[微笑][未知][OK][ok]', '😊[未知]✔️[ok]'],
    ['[[微笑]', '[[微笑]'],
    ['<b>[强]</b>', '<b>👍</b>'],
  ])('%s reads %s', (content, text) => expect(chatRows([said('', content)])[0]?.text).toBe(text));

  test('without words or a picture is left out', () => {
    const rows = chatRows([said('1', 'null'), said('2', ' ', { imageUrl: 'a.webp' }), said('3')]);
    expect(rows.map(({ msgId }) => msgId)).toEqual(['2', '3']);
  });
});

test('older records follow, page by page, until there are none; a failed page is asked for again', async () => {
  const getDestGroupChatDetail = vi.fn(async (_uid: string, _limit: number, lastId = '5') =>
    answer(lastId === '1' ? [] : [said(String(Number(lastId) - 1))]),
  );
  const getDestChatGroupPinList = async () => answer([]);
  const chat = new DestinationChatGroupNotifier({ getDestGroupChatDetail, getDestChatGroupPinList });
  const opened = chat.init('A');
  await chat.loadMore(); // ignored while the first page loads
  await opened;
  getDestGroupChatDetail.mockRejectedValueOnce(new Error('offline'));
  for (let i = 0; i < 6; i++) await chat.loadMore();
  expect(chat.state.records.map(({ msgId }) => msgId)).toEqual(['4', '3', '2', '1']);
  expect(getDestGroupChatDetail).toHaveBeenCalledTimes(6);
});

test.each([
  [2, ['three', 'one', 'all', 'one']],
  [5, ['three', 'all', 'one', 'all']],
])('%i pinned items unfold and fold', async (count, steps) => {
  const chat = new DestinationChatGroupNotifier({
    getDestGroupChatDetail: async () => answer([]),
    getDestChatGroupPinList: async () =>
      answer(Array.from({ length: count }, () => DestinationChatStickyItem.fromJson({}))),
  });
  await chat.init('A');
  const seen = steps.map(() => {
    const { stickyExpand } = chat.state;
    chat.toggleStickyExpand();
    return stickyExpand;
  });
  expect(seen).toEqual(steps);
});

test.each([
  ['https://a.example/x/%E6%89%8B%E5%86%8C.PDF?v=1', '手册.PDF'],
  ['https://a.example/x/..%2F..%2Fetc%5Ca.pdf', 'a.pdf'],
  ['https://a.example/%00.pdf', undefined],
  [`https://a.example/${'a'.repeat(252)}.pdf`, undefined],
  ['https://a.example/', undefined],
])('the document at %s is stored as %s', (url, name) =>
  name ? expect(documentName(url)).toBe(name) : expect(documentName(url)).toMatch(/^chat_group_\d+\.pdf$/),
);
