import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later } from '../../../testing/answers';
import { DestinationPoiCommentItem, DestinationPoiCommentReply } from '../../destination/data/comment_models';
import { DestinationApi } from '../../destination/data/destination_api';
import { DestinationPoiCommentNotifier } from './comments';

const comment = (commentId: string, more = {}) => DestinationPoiCommentItem.fromJson({ commentId, ...more });
const reply = (commentId: string, more = {}) => DestinationPoiCommentReply.fromJson({ commentId, ...more });

let api: DestinationApi;
let comments: DestinationPoiCommentNotifier;
const serve = (...items: DestinationPoiCommentItem[]) =>
  vi.spyOn(api, 'getPoiCommentList').mockResolvedValue(answer(items, { total: items.length }));
const hasCommented = (value: boolean) => vi.spyOn(api, 'checkHavePoiCommented').mockResolvedValue(answer(value));
const ids = () => comments.state.items.map(({ commentId }) => commentId).join(' ');

beforeEach(() => {
  api = new DestinationApi({} as never, {} as never);
  comments = new DestinationPoiCommentNotifier(api, 'P');
  hasCommented(false);
});

test('comments tell the day, and show pictures of the web only', async () => {
  const imageList = ['https://a.cn/1.jpg', 'file:///data/secret.jpg', 'javascript:1'];
  const replyList = [{ commentId: 'r', createTime: Date.now() }];
  serve(comment('a', { createTime: '2020-05-03 10:00:00', imageList, replyList }));
  await comments.refresh();
  expect(comments.state.items[0]).toMatchObject({
    createTimeFormatted: '5月3日',
    imageList: ['https://a.cn/1.jpg'],
    replyList: [{ createTimeFormatted: '刚刚' }],
  });
});

test('a comment is sent once, and is there when that is told; a page of before does not bring the old list back', async () => {
  const late = later<ReturnType<typeof answer<DestinationPoiCommentItem[]>>>();
  vi.spyOn(api, 'getPoiCommentList').mockReturnValueOnce(late.promise as never);
  comments.refresh();
  const submit = vi.spyOn(api, 'submitPoiComment').mockResolvedValue(answer(reply('new')));
  serve(comment('new'), comment('old'));
  const sent = comments.submitComment('好', ['A'], 5);
  expect(await comments.submitComment('好', ['A'], 5)).toBe(false);
  expect([await sent, ids(), comments.state.hasCommented]).toEqual([true, 'new old', true]);
  expect(submit.mock.calls).toEqual([['好', 'P', { rating: 5, imageList: ['A'] }]]);
  late.give(answer([comment('old')]));
  await late.promise;
  expect(ids()).toBe('new old');
});

test('who has commented is not asked to, whatever was answered before', async () => {
  serve();
  const late = later<ReturnType<typeof answer<boolean>>>();
  const check = vi.spyOn(api, 'checkHavePoiCommented').mockReturnValueOnce(late.promise as never);
  const opened = comments.refresh();
  await vi.waitFor(() => expect(check).toHaveBeenCalled());
  hasCommented(true);
  vi.spyOn(api, 'submitPoiComment').mockResolvedValue(answer(reply('new')));
  await comments.submitComment('好', [], 5);
  late.give(answer(false));
  await opened;
  expect(comments.state.hasCommented).toBe(true);
});

test('a comment whose answer was lost is not sent twice, unless it was changed since', async () => {
  serve(comment('new'));
  const submit = vi.spyOn(api, 'submitPoiComment').mockRejectedValue(new Error('connection reset'));
  const send = (content: string) => comments.submitComment(content, [], 5);
  expect([await send('好'), await send('好')]).toEqual([false, false]);
  hasCommented(true);
  expect([await send('很好'), await send('很好')]).toEqual([false, true]);
  expect(submit).toHaveBeenCalledTimes(3);
  expect(ids()).toBe('new');
});

test('a reply comes below what it answers, with the user’s own words when the server tells none', async () => {
  serve(comment('a', { replyList: [{ commentId: '1' }, { commentId: '2' }], totalReply: 5 }), comment('b'));
  await comments.refresh();
  vi.spyOn(api, 'submitPoiComment').mockResolvedValue(answer(reply('', {})));
  expect(await comments.sendReply('谢谢', { commentId: 'a', replyId: '1' })).toBe(true);
  const [{ replyList, totalReply } = comment('')] = comments.state.items;
  expect(replyList.map(({ commentId, content }) => commentId + content)).toEqual(['1', '谢谢', '2']);
  expect(totalReply).toBe(6);
});

test('a reply stays when a list comes that was asked for before it', async () => {
  serve(comment('a', { totalReply: 5 }));
  await comments.refresh();
  const late = later<ReturnType<typeof answer<DestinationPoiCommentItem[]>>>();
  vi.spyOn(api, 'getPoiCommentList').mockReturnValueOnce(late.promise as never);
  const refreshed = comments.refresh();
  vi.spyOn(api, 'submitPoiComment').mockResolvedValue(answer(reply('new')));
  await comments.sendReply('谢谢', { commentId: 'a', replyId: 'a' });
  late.give(answer([comment('a', { totalReply: 5 })]));
  await refreshed;
  expect(comments.state.items).toMatchObject([{ totalReply: 6, replyList: [{ commentId: 'new' }] }]);
});

test('a deleted comment may be written anew; what the server keeps stays', async () => {
  serve(comment('a'), comment('b'));
  hasCommented(true);
  await comments.refresh();
  const remove = vi.spyOn(api, 'deletePoiComment').mockRejectedValueOnce(new Error('500'));
  expect([await comments.deleteComment('a'), ids()]).toEqual([false, 'a b']);
  remove.mockResolvedValueOnce();
  hasCommented(false);
  vi.spyOn(api, 'getPoiCommentList').mockRejectedValueOnce(new Error('offline'));
  expect([await comments.deleteComment('a'), ids(), comments.state.hasCommented]).toEqual([true, 'b', false]);
});

test('a list that was asked for before does not bring a deleted comment back', async () => {
  serve(comment('a'), comment('b'));
  await comments.refresh();
  const late = later<ReturnType<typeof answer<DestinationPoiCommentItem[]>>>();
  vi.spyOn(api, 'getPoiCommentList').mockReturnValueOnce(late.promise as never);
  const refreshed = comments.refresh();
  vi.spyOn(api, 'deletePoiComment').mockResolvedValue();
  serve(comment('b'));
  const deleted = comments.deleteComment('a');
  late.give(answer([comment('a'), comment('b')], { total: 2 }));
  await Promise.all([refreshed, deleted]);
  expect(ids()).toBe('b');
});
