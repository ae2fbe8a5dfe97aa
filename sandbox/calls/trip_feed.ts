/*
 * Answers the calls about messages under a trip: lists, adding, deleting and reporting. `add`
 * appends to `world.feeds` and `remove` replaces that array with a filtered one. Replies at any
 * depth share the `rootId` of the message that began the thread.
 */
import { randomUUID } from 'node:crypto';
import { type Call, type Calls, failure, Page, pageOf } from '../call';
import { feedRecord, feedReplies, tripFeeds } from '../world/community_answers';
import { timeBefore } from '../world/dates';
import { uid } from '../world/ids';
import type { Feed } from '../world/types';

/** Adds a message under a trip, or a reply when the body names what it answers. */
function add({ world, body, requireUser }: Call) {
  const { clientId } = requireUser();
  // In the body `feedsId` names the message being answered, not the new one, hence the other name
  // here. Empty means a message of its own.
  const [tripUid, content, replyFeedsId] = [body.text('tripUid'), body.text('content').trim(), body.text('feedsId')];
  const answered = world.feeds.find(feed => feed.feedsId === replyFeedsId);
  if (!world.trips.has(tripUid)) throw failure({ msg: '路书不存在或已删除' });
  if (!content) throw failure({ msg: '请输入内容' });
  if (replyFeedsId && !answered) throw failure({ msg: '留言已删除' });
  // If f2 answers f1, its `rootId` is f1. A reply to f2 then gets `replyFeedsId` f2 but again
  // `rootId` f1.
  const feed: Feed = {
    feedsId: uid('feed', randomUUID()),
    tripUid,
    clientId,
    content,
    createTime: timeBefore(new Date(), 0),
    ...(answered && { replyFeedsId, rootId: answered.rootId ?? answered.feedsId }),
  };
  world.feeds.push(feed);
  // Only a reply is answered with its record; for a new message the result is undefined.
  return answered && feedRecord(world, feed);
}

/** Deletes what the user wrote, and the replies under it. */
function remove({ world, query, requireUser }: Call) {
  const { clientId } = requireUser();
  const feedsId = query.text('feedsId');
  if (!world.feeds.some(feed => feed.feedsId === feedsId && feed.clientId === clientId))
    throw failure({ msg: '只能删除自己的留言' });
  // The second condition removes the thread when its first message is deleted, including what
  // others wrote in it.
  world.feeds = world.feeds.filter(feed => feed.feedsId !== feedsId && feed.rootId !== feedsId);
}

/** What travellers write to each other under a trip. */
export const tripFeed: Calls = {
  'GET /app/trip/getTripIndexFeedsList': ({ world, query }) => {
    // The first rows go out with the full count: 35 messages give 20 rows and a total of 35.
    const feeds = tripFeeds(world, query.text('tripUid'));
    return new Page(feeds.slice(0, 20), feeds.length);
  },
  'GET /app/trip/getTripFeedsList': ({ world, query }) => pageOf(tripFeeds(world, query.text('tripUid')), query),
  'GET /app/trip/getFeedsCommentList': ({ world, query }) => pageOf(feedReplies(world, query.text('feedsId')), query),
  'POST /app/trip/addFeeds': add,
  'DELETE /app/trip/deleteFeeds': remove,
  'POST /app/trip/reportFeeds': ({ world, body, requireUser }) => {
    // Called for its check alone; who reports makes no difference to the answer.
    requireUser();
    if (!world.feeds.some(feed => feed.feedsId === body.text('feedsId'))) throw failure({ msg: '留言已删除' });
  },
};
