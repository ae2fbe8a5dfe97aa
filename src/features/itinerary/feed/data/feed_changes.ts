import type { TripFeedDetailItem, TripFeedReplyItem } from './trip_feed_models';

type Replies = readonly TripFeedReplyItem[];

/** What is answered: a message, or one of the replies below it. */
export interface Answered {
  readonly messageId: string;
  readonly feedsId: string;
}

/** Puts a new reply below the one that it answers, else at the end. */
export function withReply(message: TripFeedDetailItem, answeredId: string, reply: TripFeedReplyItem) {
  const replyList = [...message.replyList];
  if (!without([reply], replyList).length) return message;
  const place = replyList.findIndex(({ feedsId }) => feedsId === answeredId);
  replyList.splice(place < 0 ? replyList.length : place + 1, 0, reply);
  return { ...message, replyList, totalReply: message.totalReply + 1 };
}

/** The page with the first reply that a message does not show yet. What the user has just written does not count. */
export const nextReplyPage = ({ replyList }: TripFeedDetailItem, pageSize: number) =>
  Math.floor(replyList.filter(({ justAdded }) => !justAdded).length / pageSize) + 1;

/** Whether there is something among the replies that the message does not show yet. */
export const bringsReplies = ({ replyList }: TripFeedDetailItem, replies: Replies) =>
  without(replies, replyList).length > 0;

interface ReplyPage {
  replies: Replies;
  pageNum: number;
  /** How many replies the server has. */
  total: number;
}

/** The message with one more page of replies; a page that brings none ends them. */
export function withReplyPage(message: TripFeedDetailItem, { replies, pageNum, total }: ReplyPage) {
  const own = message.replyList.filter(({ justAdded }) => justAdded);
  // The few that came with the message may be others than the first ones.
  const replyList =
    pageNum === 1
      ? [...replies, ...without(own, replies)]
      : [...message.replyList, ...without(replies, message.replyList)];
  return { ...message, replyList, totalReply: bringsReplies(message, replies) ? total : replyList.length };
}

/** Takes away a message, or one reply. */
export const withoutFeed = (messages: readonly TripFeedDetailItem[], feedsId: string) =>
  messages
    .filter(message => message.feedsId !== feedsId)
    .map(message => {
      const replyList = message.replyList.filter(reply => reply.feedsId !== feedsId);
      return { ...message, replyList, totalReply: message.totalReply - message.replyList.length + replyList.length };
    });

const without = (replies: Replies, others: Replies) => {
  const ids = new Set(others.map(({ feedsId }) => feedsId).filter(Boolean));
  return replies.filter(({ feedsId }) => !ids.has(feedsId));
};
