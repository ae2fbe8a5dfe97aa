/*
 * Runs the notifier for the full message list against a real `TripFeedApi` whose methods are
 * replaced by spies. Each test fills the list with `open`, acts on it, and compares the state or
 * the pages that were requested. Replies have ids such as "r5", which `shownReplies` shortens to
 * "5", so an expected list reads as a row of numbers. Many tests let a request fail or answer
 * late, since the notifier must then find out what the server really has.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { storeLogin } from '../../../../services/stored_login';
import { answer, later } from '../../../../testing/answers';
import { freshDevice } from '../../../../testing/device';
import { dayText, today } from '../../../../utils/calendar_day';
import { ItineraryFeedDetailNotifier } from './itinerary_feed_detail';
import { TripFeedApi } from './trip_feed_api';
import { TripFeedDetailItem, TripFeedReplyItem } from './trip_feed_models';

const reply = (n: number | string) => TripFeedReplyItem.fromJson({ feedsId: `r${n}`, content: `${n}` });
/**
 * Both ends are included: `replies(24, 31)` makes eight.
 */
const replies = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => reply(from + i));
/**
 * `shown` replies come with the message, while `totalReply` is what the server claims to have.
 * `message('m', 3, 23)` shows r1 to r3 of 23.
 */
const message = (feedsId: string, shown = 0, totalReply = 0) => ({
  ...TripFeedDetailItem.fromJson({ feedsId, totalReply }),
  replyList: replies(1, shown),
});

let api: TripFeedApi;
let feed: ItineraryFeedDetailNotifier;
/**
 * Gives the ids in the order shown, and the total. An index without a message gives an empty text
 * and undefined.
 */
const shownReplies = (index = 0) => {
  const { replyList = [], totalReply } = feed.state.items[index] ?? {};
  return [replyList.map(({ feedsId = '' }) => feedsId.slice(1)).join(' '), totalReply];
};
/** Serves these replies in pages of ten. */
const serveReplies = (all: readonly TripFeedReplyItem[], total = all.length) =>
  vi
    .spyOn(api, 'getFeedCommentList')
    .mockImplementation(async (_, pageNum) => answer(all.slice(10 * (pageNum - 1), 10 * pageNum), { total }));

beforeEach(async () => {
  await freshDevice();
  // The client is an empty object, so a test has to replace each method that would send something.
  api = new TripFeedApi({} as never);
  feed = new ItineraryFeedDetailNotifier(api, 'T');
});
/**
 * The spy stays after the first load: a later reload gets the same messages unless the test
 * replaces it.
 */
const open = async (...messages: TripFeedDetailItem[]) => {
  vi.spyOn(api, 'getTripFeedFullList').mockResolvedValue(answer(messages, { total: messages.length }));
  await feed.init();
};

test('replies follow page by page, past the ones that the user has just written', async () => {
  await open(message('m', 3, 23));
  const own = reply('own');
  // The server has 32 replies, with the user's own between r23 and r24. The page shows it below r2
  // instead, because it answers r2.
  const ask = serveReplies([...replies(1, 23), own, ...replies(24, 31)]);
  vi.spyOn(api, 'postTripFeedDetail').mockResolvedValue(own);
  await feed.loadComments('m');
  expect(shownReplies()).toEqual(['1 2 3 4 5 6 7 8 9 10', 32]);
  await feed.postFeed('own', { messageId: 'm', feedsId: 'r2' });
  expect(shownReplies()).toEqual(['1 2 own 3 4 5 6 7 8 9 10', 33]);
  ask.mockClear();
  // The own reply does not count, so ten shown replies lead to page 2, and twenty to page 3. That
  // page holds the own reply as well and brings just nine new ones. With 29 the third call asks
  // for page 3 again, finds nothing new, and goes on to page 4.
  for (let i = 0; i < 3; i++) await feed.loadComments('m');
  expect(ask.mock.calls.map(([, pageNum]) => pageNum)).toEqual([2, 3, 3, 4]);
  const all = Array.from({ length: 31 }, (_, i) => i + 1).join(' ');
  expect(shownReplies()).toEqual([all.replace('2', '2 own'), 32]);
});

// The numbers are the replies shown, those the server can deliver, and the total it reports; then
// come the pages requested, and the ids and total shown afterwards. Eight shown replies ask for
// page 1, since floor(8 / 10) + 1 = 1, and ten ask for page 2. If that page is empty, the total
// drops from 25 to the 10 shown.
test.each([
  ['eight replies and two that the user has just written', 8, 10, 12, [1], '1 2 3 4 5 6 7 8 9 10', 12],
  ['all replies, while the total still counts deleted ones', 10, 10, 25, [2], '1 2 3 4 5 6 7 8 9 10', 10],
  ['20 replies, and deletions have moved the next ones to another page', 20, 25, 40, [3], undefined, 40],
])('loading more replies when the page shows %s', async (_, shown, stored, total, pages, expected, shownTotal) => {
  await open(message('m', shown, total));
  const ask = serveReplies(replies(1, stored), total);
  await feed.loadComments('m');
  expect(ask.mock.calls.map(([, pageNum]) => pageNum)).toEqual(pages);
  // Where no list is expected, it is enough that the last reply is r25.
  expect(shownReplies()).toEqual([expected ?? expect.stringMatching(/ 25$/), shownTotal]);
});

test('late replies find their message, and are dropped when the list has started anew', async () => {
  await open(message('a', 0, 1), message('b'));
  const late = later<Awaited<ReturnType<TripFeedApi['getFeedCommentList']>>>();
  vi.spyOn(api, 'getFeedCommentList').mockReturnValue(late.promise);
  vi.spyOn(api, 'deleteTripFeed').mockResolvedValue();
  // Not awaited: this request must still be open when the list starts anew.
  feed.loadComments('a');
  // Message a now stands second, so a reply stored by its old position would land in the wrong
  // message.
  await open(message('new'), message('a', 0, 1));
  expect(feed.state.repliesLoading).toBeUndefined();
  late.give(answer(replies(1, 1), { total: 1 }));
  // Both requests wait for the same promise. The second one must not be blocked by the first, and
  // r1 must appear once.
  await feed.loadComments('a');
  expect([shownReplies(0), shownReplies(1)]).toEqual([
    ['', 0],
    ['1', 1],
  ]);
});

test('an answer without the new reply still shows what was written', async () => {
  await open(message('m', 1, 1));
  vi.spyOn(api, 'postTripFeedDetail').mockResolvedValue(undefined);
  // Here the message itself is answered. Its id is not among the replies, so the new one goes to
  // the end, at index 1. The spaces around the text are removed.
  expect(await feed.postFeed(' 好的 ', { messageId: 'm', feedsId: 'm' })).toBe(true);
  expect(feed.state.items[0]?.replyList[1]).toMatchObject({ content: '好的', canReply: false, justAdded: true });
});

test('after a new message the list is loaded again, and older answers are ignored', async () => {
  await open(message('a'));
  // This load never ends, and the reload after posting must get through without it.
  const late = later<never>();
  vi.spyOn(api, 'getTripFeedFullList')
    .mockReturnValueOnce(late.promise)
    .mockResolvedValue(answer([message('new')]));
  vi.spyOn(api, 'postTripFeed').mockResolvedValue();
  feed.init();
  const sent = feed.postFeed('新消息');
  // The second post starts while the first is still under way, so it is refused at once.
  expect([await feed.postFeed('再点一次'), await sent]).toEqual([false, true]);
  // The reload may still be running when `postFeed` resolves, hence the waiting.
  await vi.waitFor(() => expect(feed.state.items[0]?.feedsId).toBe('new'));
});

test('a message whose answer was lost is not sent again if the list has it', async () => {
  // The login tells which messages in the list are the user's own.
  await storeLogin({ clientId: 'me', token: 'token' });
  await open(message('old'));
  const list = vi.spyOn(api, 'getTripFeedFullList');
  const post = vi.spyOn(api, 'postTripFeed').mockRejectedValue(new Error('no answer'));
  const thanks = (feedsId: string, clientId: string) => ({ ...message(feedsId), clientId, content: '谢谢' });
  // The list cannot be read either, so nothing shows whether the message arrived.
  list.mockRejectedValueOnce(new Error('offline'));
  expect(await feed.postFeed('谢谢')).toBe(false);
  list.mockResolvedValue(answer([thanks('theirs', 'friend'), thanks('mine', 'me')]));
  expect(await feed.postFeed('谢谢')).toBe(true);
  // The second attempt succeeded because the list has the message, not by sending it again.
  expect(post).toHaveBeenCalledTimes(1);
});

test('if a reply could not be sent, neither an old one nor one to somebody else counts as that reply', async () => {
  await storeLogin({ clientId: 'me', token: 'token' });
  await open(message('m', 3, 50));
  const thanks = (feedsId: string, replyFeedsId: string, createTime: string) =>
    TripFeedReplyItem.fromJson({ feedsId, replyFeedsId, createTime, clientId: 'me', content: '谢谢' });
  // Each of these fails one condition: r8 is from today but answers r2, and r9 answers r1 but is
  // old.
  const others = [thanks('r8', 'r2', dayText(today())), thanks('r9', 'r1', '2024-05-10 12:00:00')];
  serveReplies(others);
  const post = vi.spyOn(api, 'postTripFeedDetail').mockRejectedValue(new Error('no answer'));
  const send = () => feed.postFeed('谢谢', { messageId: 'm', feedsId: 'r1' });
  expect(await send()).toBe(false);
  serveReplies([...others, thanks('rnew', 'r1', dayText(today()))]);
  // The reply from today to r1 counts. It goes directly below r1, and the total rises from 50 to
  // 51.
  expect([await send(), shownReplies()]).toEqual([true, ['1 new 2 3', 51]]);
  expect(post).toHaveBeenCalledTimes(1);
});

test('a message is deleted once the server lists it neither on its page nor on the next', async () => {
  await storeLogin({ clientId: 'me', token: 'token' });
  await open(message('mine'));
  vi.spyOn(api, 'deleteTripFeed').mockRejectedValue(new Error('no answer'));
  const list = vi.spyOn(api, 'getTripFeedFullList');
  // A newer message has pushed this one to the next page. Looking at the first page alone would
  // take it for deleted.
  list.mockImplementation(async (_, pageNum) => answer([message(pageNum === 1 ? 'new' : 'mine')]));
  expect(await feed.deleteFeed('mine')).toBe(false);
  // Now no page has it. The deletion counts as done although its request failed again.
  list.mockResolvedValue(answer([message('new')]));
  expect(await feed.deleteFeed('mine')).toBe(true);
});

test('a deleted message disappears at once, and the others keep their places', async () => {
  await open(message('a'), message('b', 3, 3));
  vi.spyOn(api, 'deleteTripFeed').mockResolvedValue();
  // With the reload failing, what is checked below can come only from the removal on the device.
  vi.spyOn(api, 'getTripFeedFullList').mockRejectedValue(new Error('offline'));
  await feed.deleteFeed('r2');
  expect(shownReplies(1)).toEqual(['1 3', 2]);
  await feed.deleteFeed('a');
  expect([feed.state.items.length, feed.state.total]).toEqual([1, 1]);
});

test('open replies stay open after a deletion', async () => {
  await open(message('a', 3, 20), message('b'));
  serveReplies(replies(1, 20));
  await feed.loadComments('a');
  vi.spyOn(api, 'deleteTripFeed').mockResolvedValue();
  // The renewed list brings just three replies for message a, fewer than the user has opened.
  const renewal = vi.spyOn(api, 'getTripFeedFullList').mockResolvedValue(answer([message('a', 3, 19)], { total: 1 }));
  await feed.deleteFeed('r5');
  expect(shownReplies()).toEqual(['1 2 3 4 6 7 8 9 10', 19]);
  await feed.deleteFeed('b');
  // Waits for the answer of the latest reload, so that the last check sees the list after it.
  await renewal.mock.results.at(-1)?.value;
  await vi.waitFor(() => expect(feed.state.items).toHaveLength(1));
  // The nine open replies outlast the reload and are not cut back to r1 to r3.
  expect(shownReplies()).toEqual(['1 2 3 4 6 7 8 9 10', 19]);
});

test('failures are told, and leave everything in place', async () => {
  await open(message('a', 10, 30));
  const failing = vi.fn().mockRejectedValue(new Error('500'));
  // Also replaces the spy from `open`, so the reload fails too.
  Object.assign(api, {
    getTripFeedFullList: failing,
    getFeedCommentList: failing,
    postTripFeed: failing,
    deleteTripFeed: failing,
    reportTripFeed: failing,
  });
  const told: unknown[] = [];
  // One after the other, because each failure writes its text to the same `errorMessage`.
  for (const work of [
    () => feed.init(),
    () => feed.loadComments('a'),
    () => feed.postFeed('x'),
    () => feed.deleteFeed('a'),
    () => feed.reportFeed('a', '其他：x'),
  ])
    told.push([await work(), feed.state.errorMessage]);
  // The two loads resolve with nothing and tell of the failure through the state alone. The other
  // three also answer false.
  expect(told).toEqual([
    [undefined, '加载动态失败'],
    [undefined, '加载评论失败'],
    [false, '发送失败，请稍候重试'],
    [false, '删除失败，请稍候重试'],
    [false, '举报失败，请稍候重试'],
  ]);
  // A flag left set would block the next attempt.
  expect(feed.state).toMatchObject({ loading: false, posting: false, repliesLoading: undefined });
  expect(shownReplies()[1]).toBe(30);
});
