/*
 * Turns the flat lists in the world (messages, comments, chat records, applications) into the
 * nested answers the app shows. A function typically filters one list by an id, sorts it by
 * createTime and joins the writer in through found. Messages and comments share one thread model:
 * an entry without rootId opens a thread, and its replies carry its id as rootId, however deep the
 * exchange goes. Nothing here changes the world; the lists are filtered before they are sorted, so
 * sorting in place touches only a fresh copy.
 */
import { found } from './lookup';
import type { ChatRecord, Feed, PoiComment, User, World } from './types';

/**
 * Comparing text is enough here, because timeBefore writes times of fixed width from year down to
 * second. Entries of the same second keep their order in the list.
 */
const newestFirst = (a: { createTime: string }, b: { createTime: string }) => b.createTime.localeCompare(a.createTime);
const oldestFirst = (a: { createTime: string }, b: { createTime: string }) => a.createTime.localeCompare(b.createTime);

/** A message of a trip, or a reply to one. */
export function feedRecord(world: World, feed: Feed) {
  // A message that opens a thread has no replyFeedsId, so no answered entry turns up and both
  // reply names stay undefined. A reply to the message itself does name the message's writer,
  // unlike in commentReply.
  const author = found(world.users, feed.clientId);
  const answered = world.feeds.find(each => each.feedsId === feed.replyFeedsId);
  const answeredUser = answered && found(world.users, answered.clientId);
  return {
    feedsId: feed.feedsId,
    replyFeedsId: feed.replyFeedsId,
    clientId: feed.clientId,
    replyClientId: answeredUser?.clientId,
    nickName: author.nickName,
    replyNickName: answeredUser?.nickName,
    avatarUrl: author.avatarUrl,
    content: feed.content,
    createTime: feed.createTime,
    ipLocation: author.location,
    canReply: true,
  };
}

export const feedReplies = (world: World, feedsId: string) =>
  world.feeds
    .filter(feed => feed.rootId === feedsId)
    .sort(oldestFirst)
    .map(feed => feedRecord(world, feed));

/** The messages of a trip, the newest first, each with the first page of its replies. */
export const tripFeeds = (world: World, tripUid: string) =>
  world.feeds
    .filter(feed => feed.tripUid === tripUid && !feed.rootId)
    .sort(newestFirst)
    .map(feed => {
      // All replies are built first because the total is needed: with 14 replies totalReply is 14,
      // while replyList holds the 10 oldest.
      const replies = feedReplies(world, feed.feedsId);
      return { ...feedRecord(world, feed), totalReply: replies.length, replyList: replies.slice(0, 10) };
    });

/**
 * Picks two fields so that the rest of a user, such as the phone number, stays out of the answer.
 */
const clientInfoOf = ({ avatarUrl, nickName }: User) => ({ avatarUrl, nickName });

export function commentReply(world: World, reply: PoiComment, viewer?: User) {
  const author = found(world.users, reply.clientId);
  const answered = world.comments.find(each => each.commentId === reply.replyId);
  return {
    commentId: reply.commentId,
    clientInfo: clientInfoOf(author),
    // An answer to the comment itself names nobody.
    replyClientInfo: answered?.rootId ? clientInfoOf(found(world.users, answered.clientId)) : undefined,
    content: reply.content,
    location: author.location,
    createTime: reply.createTime,
    owner: reply.clientId === viewer?.clientId,
  };
}

export const commentReplies = (world: World, rootId: string, viewer?: User) =>
  world.comments
    .filter(comment => comment.rootId === rootId)
    .sort(oldestFirst)
    .map(comment => commentReply(world, comment, viewer));

/**
 * Replies are left out here, so the counts and lists built on this cover only comments that open a
 * thread.
 */
const commentsOn = (world: World, poiUid: string) =>
  world.comments.filter(comment => comment.poiUid === poiUid && !comment.rootId).sort(newestFirst);

/** The comments on a place, the newest first, each with a few of its replies. */
export const poiComments = (world: World, poiUid: string, viewer?: User) =>
  commentsOn(world, poiUid).map(comment => {
    const author = found(world.users, comment.clientId);
    const replies = commentReplies(world, comment.commentId, viewer);
    return {
      commentId: comment.commentId,
      clientInfo: clientInfoOf(author),
      rating: comment.rating,
      content: comment.content,
      imageList: comment.imageList,
      location: author.location,
      createTime: comment.createTime,
      owner: comment.clientId === viewer?.clientId,
      replyList: replies.slice(0, 2),
      totalReply: replies.length,
    };
  });

export const recentComments = (world: World, poiUid: string) =>
  commentsOn(world, poiUid)
    .slice(0, 5)
    .map(({ content, clientId }) => ({
      content,
      clientInfo: { avatarUrl: found(world.users, clientId).avatarUrl },
    }));

/** How many people have been to a place, as the banner over its comments says. */
export const visitorCount = (world: World, poiUid: string) =>
  (world.pois.get(poiUid)?.hotValue ?? 0) * 3 + commentsOn(world, poiUid).length;

/**
 * A viewer who only replied to someone else's comment does not count as having commented.
 */
export const hasCommented = (world: World, poiUid: string, viewer: User) =>
  commentsOn(world, poiUid).some(comment => comment.clientId === viewer.clientId);

/** A stretch of a destination's chat, newest first: the latest, or what came before the record `lastId`. */
export function chatRecords(world: World, countryUid: string, limit: number, lastId?: string): ChatRecord[] {
  const records = world.chat.filter(record => record.countryUid === countryUid);
  // Relies on the records being stored oldest first, as makeChat lays them down. With 10 records
  // and a limit of 3, no lastId gives records 10, 9, 8; the id of record 8 then gives end 7 and
  // records 7, 6, 5.
  const end = lastId ? records.findIndex(record => record.msgId === lastId) : records.length;
  // An unknown lastId makes end -1. Clamped to 0 it yields an empty list; a negative end would
  // make slice count from the back and return records.
  return records.slice(Math.max(0, end - limit), Math.max(0, end)).reverse();
}

export const chatPins = (world: World, countryUid: string) =>
  world.chatPins.filter(pin => pin.countryUid === countryUid);

export const weChatGroups = (world: World, countryUid: string) =>
  world.weChatGroups.filter(group => group.countryUid === countryUid);

/** Who asked to co-edit a trip of the user, the latest first. */
export const applicationsTo = (world: World, viewer: User) =>
  world.applications
    .filter(({ tripUid }) => world.trips.get(tripUid)?.clientId === viewer.clientId)
    .sort(newestFirst)
    .map(({ applyId, tripUid, clientId, status, createTime }) => {
      // The filter has already dropped applications whose trip is not in the world, so the trip
      // lookup below has an entry to find.
      const applicant = found(world.users, clientId);
      return {
        applyId,
        status,
        tripName: found(world.trips, tripUid).name,
        nickName: applicant.nickName,
        avatarUrl: applicant.avatarUrl,
        createTime,
      };
    });

export const collaboratorsOn = (world: World, tripUid: string) =>
  (world.trips.get(tripUid)?.collaborators ?? []).map(({ clientId }) => {
    // The phone number is masked before it leaves: 12345678901 becomes 123****8901.
    const { nickName, phone, avatarUrl } = found(world.users, clientId);
    return { clientId, nickName, phone: phone.replace(/^(\d{3})\d{4}/, '$1****'), avatarUrl };
  });
