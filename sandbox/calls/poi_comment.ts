/*
 * Answers the calls about comments on a place: lists, a count, a check, adding, image upload and
 * deletion. The reading handlers pass the world and the query on, and `pageOf` cuts the longer
 * lists. Adding and deleting both work on `world.comments`: `submit` appends to it and `remove`
 * puts a filtered array in its place. A thread has two levels, because a reply carries the id of
 * the comment at its top as `rootId`.
 */
import { randomUUID } from 'node:crypto';
import { type Call, type Calls, failure, pageOf } from '../call';
import { keepUpload } from '../uploads';
import {
  commentReplies,
  commentReply,
  hasCommented,
  poiComments,
  recentComments,
  visitorCount,
} from '../world/community_answers';
import { timeBefore } from '../world/dates';
import { uid } from '../world/ids';
import type { PoiComment } from '../world/types';

/** Adds a comment on a place, or a reply when the body names what it answers. */
function submit({ world, body, requireUser }: Call) {
  const author = requireUser();
  // A field that was not sent reads as an empty text, so a missing `replyId` means a new comment.
  // Trimming makes content of spaces alone count as empty.
  const [poiUid, content, replyId] = [body.text('poiUid'), body.text('content').trim(), body.text('replyId')];
  const answered = world.comments.find(each => each.commentId === replyId);
  if (!world.pois.has(poiUid)) throw failure({ msg: '地点不存在' });
  if (!content) throw failure({ msg: '请输入内容' });
  if (replyId && !answered) throw failure({ msg: '评论已删除' });
  // Answering comment A gives `rootId` A. Answering that reply, B, copies B's `rootId`, so it is A
  // again while `replyId` is B. Without an answered comment the spread adds neither key.
  const comment: PoiComment = {
    commentId: uid('comment', randomUUID()),
    poiUid,
    clientId: author.clientId,
    content,
    createTime: timeBefore(new Date(), 0),
    rating: body.int('rating'),
    imageList: body.texts('imageList'),
    ...(answered && { replyId, rootId: answered.rootId ?? answered.commentId }),
  };
  world.comments.push(comment);
  return commentReply(world, comment, author);
}

/** Deletes what the user wrote, and the replies under it. */
function remove({ world, params, requireUser }: Call) {
  const { clientId } = requireUser();
  const { id } = params;
  // An unknown id and a comment by somebody else end in the same message.
  if (!world.comments.some(each => each.commentId === id && each.clientId === clientId))
    throw failure({ msg: '只能删除自己的评论' });
  // Replies from `submit` hold the id of the top comment, so deleting that one takes its whole
  // thread along, whoever wrote the replies.
  world.comments = world.comments.filter(each => each.commentId !== id && each.rootId !== id);
}

export const poiComment: Calls = {
  'GET /app/poi/comment/list': ({ world, query, user }) =>
    pageOf(poiComments(world, query.text('poiUid'), user), query),
  'GET /app/poi/comment/reply/list': ({ world, query, user }) =>
    pageOf(commentReplies(world, query.text('rootId'), user), query),
  'GET /app/poi/comment/recent': ({ world, query }) => recentComments(world, query.text('poiUid')),
  'GET /app/poi/comment/count': ({ world, query }) => visitorCount(world, query.text('poiUid')),
  'GET /app/poi/comment/check': ({ world, query, requireUser }) =>
    hasCommented(world, query.text('poiUid'), requireUser()),
  'POST /app/poi/comment/submit': submit,
  'POST /app/poi/comment/uploadImage': call => keepUpload(call, 'imageFile', 'image'),
  'DELETE /app/poi/comment/delete/{id}': remove,
};
