/*
 * Runs a real `MessageNotifier` against a stubbed `MessageApi` and checks how its list, unread
 * count and error message change together. Each state test starts with user 1 logged in and one
 * finished refresh. Answers that arrive late are held back with `later`, so that a mark or a login
 * can happen in between. The last table checks the titles without any state.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import type { MessageApi } from './message_api';
import { MessageItem, titleOf } from './message_models';
import { MessageNotifier } from './message_state';

/**
 * Messages 1 and 2 are unread and 3 is read, which agrees with the unread count of 2.
 */
const api = {
  getPage: vi.fn(async (_pageNum: number) => ({
    data: ['1', '2', '3'].map(id => MessageItem.fromJson({ id, isRead: id === '3' })),
    total: 3,
  })),
  getUnreadCount: vi.fn(async () => 2),
  markRead: vi.fn(async (_id: string) => {}),
  clearAllUnread: vi.fn(async () => {}),
};
let messages: MessageNotifier;
const unread = () => messages.state.items.filter(item => !item.isRead).map(item => item.id);

beforeEach(async () => {
  // This clears the call counts and the queued answers. The refresh below relies on the stub's
  // default answers.
  vi.resetAllMocks();
  await freshDevice();
  await logInAs(1);
  messages = new MessageNotifier(api as unknown as MessageApi);
  await messages.refresh();
});

// The page itself arrives, empty and with a total of 0, but `ask` rejects as a whole when the
// count fails. So neither the new page nor its total may show.
test('if the number of unread messages fails to load, the old list stays', async () => {
  api.getPage.mockResolvedValueOnce({ data: [], total: 0 });
  api.getUnreadCount.mockRejectedValueOnce(new Error('no network'));
  await messages.refresh();
  expect(messages.state).toMatchObject({ total: 3, unreadCount: 2, errorMessage: '加载失败，请稍候重试' });
});

test('messages turn read one by one or all at once, but only when the server knows', async () => {
  const [first, , last] = messages.state.items as MessageItem[];
  await messages.markRead(last as MessageItem);
  // Message 3 was read already, so no request goes out for it.
  expect(api.markRead).not.toHaveBeenCalled();
  api.markRead.mockRejectedValueOnce(new Error('no network'));
  await messages.markRead(first as MessageItem);
  expect(messages.state).toMatchObject({ unreadCount: 2, errorMessage: '操作失败，请稍候重试' });
  // `first` is still the old object with `isRead: false`, so the retry is sent. It also removes
  // the error of the failed attempt.
  await messages.markRead(first as MessageItem);
  expect(messages.state).toMatchObject({ unreadCount: 1, errorMessage: undefined });
  expect(unread()).toEqual(['2']);
  await messages.clearAllUnread();
  // The second call finds an unread count of 0 and returns before it reaches the server.
  await messages.clearAllUnread();
  expect(unread()).toEqual([]);
  expect(api.clearAllUnread).toHaveBeenCalledTimes(1);
});

test('a list that was asked for before a message was read does not show it as unread again', async () => {
  const slow = later<Awaited<ReturnType<typeof api.getPage>>>();
  api.getPage.mockReturnValueOnce(slow.promise);
  const refreshed = messages.refresh();
  await messages.markRead(messages.state.items[0] as MessageItem);
  const [first, ...others] = messages.state.items as MessageItem[];
  // This is the answer to the repeated request. `ask` sees that `marks` went from 0 to 1 while it
  // waited, drops the slow page and asks again.
  api.getPage.mockResolvedValueOnce({ data: [first as MessageItem, ...others], total: 3 });
  slow.give({ data: [{ ...(first as MessageItem), isRead: false }, ...others], total: 3 });
  await refreshed;
  expect(unread()).toEqual(['2']);
});

test('what the user before has read changes nothing for the next one', async () => {
  const answer = later<void>();
  api.clearAllUnread.mockReturnValueOnce(answer.promise);
  const cleared = messages.clearAllUnread();
  await logInAs(2);
  expect(messages.state).toMatchObject({ items: [], unreadCount: 0, loading: true });
  await messages.refresh();
  // User 1's answer arrives after user 2's list has loaded. `mark` compares the owners and must
  // leave both the items and the count alone.
  answer.give();
  await cleared;
  expect(messages.state.unreadCount).toBe(2);
  expect(unread()).toEqual(['1', '2']);
});

// A missing name gives the short title, and a trip's name does not stand in for a place's name.
// The type "constructor" would find an inherited property if the titles were looked up in a plain
// object.
test.each([
  [{ type: 'system' }, '系统通知'],
  [{ type: 'reply_feeds', tripName: '川西' }, '回复【川西】'],
  [{ type: 'reply_trip' }, '回复行程'],
  [{ type: 'like_trip', tripName: '川西' }, '赞了【川西】'],
  [{ type: 'like_trip' }, '赞了行程'],
  [{ type: 'reply_poi_comment', poiName: '雪山' }, '回复【雪山】'],
  [{ type: 'reply_poi_comment', tripName: '川西' }, '回复点评'],
  [{ type: 'constructor' }, '消息'],
])('%j is titled %s', (message, title) => {
  expect(titleOf(MessageItem.fromJson(message))).toBe(title);
});
