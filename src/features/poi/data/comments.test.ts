import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later, offline } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import { DestinationApi } from '../../destination/data/destination_api';
import { DestinationPoiCommentItem, DestinationPoiCommentReply } from './comment_models';
import { DestinationPoiCommentNotifier } from './comments';

const comment = (commentId: string, more = {}) => DestinationPoiCommentItem.fromJson({ commentId, ...more });
const reply = (commentId: string, more = {}) => DestinationPoiCommentReply.fromJson({ commentId, ...more });

let api: DestinationApi;
let comments: DestinationPoiCommentNotifier;
const serve = (...items: DestinationPoiCommentItem[]) =>
  vi.spyOn(api, 'getPoiCommentList').mockResolvedValue(answer(items, { total: items.length }));
const hasCommented = (value: boolean) => vi.spyOn(api, 'checkHavePoiCommented').mockResolvedValue(answer(value));
const ids = () => comments.state.items.map(({ commentId }) => commentId).join(' ');

beforeEach(async () => {
  await freshDevice();
  await logInAs(1);
  api = new DestinationApi({} as never, {} as never);
  comments = new DestinationPoiCommentNotifier(api, 'P');
  hasCommented(false);
  vi.spyOn(api, 'getPoiCommentReplyList').mockResolvedValue(answer([]));
});

test('comments show their date, and only pictures from the web', async () => {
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

test('a comment is sent once and then shows, also when an older answer arrives late', async () => {
  const late = later<ReturnType<typeof answer<DestinationPoiCommentItem[]>>>();
  vi.spyOn(api, 'getPoiCommentList').mockReturnValueOnce(late.promise as never);
  comments.refresh();
  const submit = vi.spyOn(api, 'submitPoiComment').mockResolvedValue(answer(reply('new')));
  serve(comment('new'), comment('old'));
  const sent = comments.submitComment('好', ['A'], 5);
  expect(await comments.submitComment('好', ['A'], 5)).toBe('提交失败');
  expect([await sent, ids(), comments.state.hasCommented]).toEqual(['', 'new old', true]);
  expect(submit.mock.calls).toEqual([['好', 'P', { rating: 5, imageList: ['A'] }]]);
  late.give(answer([comment('old')]));
  await late.promise;
  expect(ids()).toBe('new old');
});

test('a user who has just commented is not invited to comment, also when an older answer arrives late', async () => {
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

test('a reply whose answer was lost is not sent twice; an older one, or one to somebody else, does not count as sent', async () => {
  const thanks = (commentId: string, createTime: number, to = '阿树') =>
    reply(commentId, { owner: true, content: '谢谢', createTime, replyClientInfo: { nickName: to } });
  const [lastWeek, now] = [Date.now() - 7 * 86_400_000, Date.now()];
  serve(comment('a', { totalReply: 50 }));
  await comments.refresh();
  const others = [thanks('1', lastWeek), thanks('3', now, '大橘')];
  const replies = vi.spyOn(api, 'getPoiCommentReplyList').mockResolvedValue(answer(others));
  const submit = vi.spyOn(api, 'submitPoiComment').mockImplementation(offline);
  const send = () => comments.sendReply('谢谢', { commentId: 'a', replyId: 'r', nickName: '阿树' });
  expect(await send()).toBe('发送失败');
  replies
    .mockClear()
    .mockImplementation(async pageNum => answer(pageNum === 5 ? [thanks('2', now)] : [], { total: 50 }));
  expect(await send()).toBe('');
  expect(submit).toHaveBeenCalledTimes(1);
  expect(replies.mock.calls.map(([pageNum]) => pageNum)).toEqual([1, 4, 5]);
  expect(comments.state.items[0]?.replyList).toMatchObject([{ commentId: '2' }]);
});

test('if the answer to a comment was lost, a changed comment does not become a second one', async () => {
  serve(comment('a'));
  await comments.refresh();
  const submit = vi.spyOn(api, 'submitPoiComment').mockImplementation(offline);
  expect(await comments.submitComment('好', ['https://a.cn/1.jpg'], 5)).toBe('提交失败');
  serve(comment('mine', { owner: true, content: '好', rating: 5, imageList: ['https://b.cn/1.jpg'] }), comment('a'));
  expect(await comments.submitComment('很好', [], 5)).toContain('上一次的内容已发送成功');
  expect([submit.mock.calls.length, ids(), comments.state.hasCommented]).toEqual([1, 'mine a', true]);
});

test('a reply comes below what it answers, with the user’s own words when the server tells none', async () => {
  serve(comment('a', { replyList: [{ commentId: '1' }, { commentId: '2' }], totalReply: 5 }), comment('b'));
  await comments.refresh();
  vi.spyOn(api, 'submitPoiComment').mockResolvedValue(answer(reply('', {})));
  expect(await comments.sendReply('谢谢', { commentId: 'a', replyId: '1' })).toBe('');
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

test('a deleted comment may be written anew, also if the answer was lost; what the server keeps stays', async () => {
  serve(comment('a'), comment('b'));
  hasCommented(true);
  await comments.refresh();
  const remove = vi.spyOn(api, 'deletePoiComment').mockRejectedValue(new Error('connection reset'));
  expect([await comments.deleteComment('a'), ids()]).toEqual([false, 'a b']);
  hasCommented(false);
  vi.spyOn(api, 'getPoiCommentList').mockRejectedValueOnce(new Error('offline'));
  expect([await comments.deleteComment('a'), ids(), comments.state.hasCommented]).toEqual([true, 'b', false]);
  expect(remove).toHaveBeenCalledTimes(2);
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
