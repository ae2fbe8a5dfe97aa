import { flag, integer, list, type RecordOf, record, strictFlag, text } from '../../../../utils/record';

const avatar = text('').fromFilled('avatarUrl', 'avatar');

/** A message on a trip, as it appears over the trip's map. */
export const TripFeedItem = record({
  feedsId: text(),
  avatar,
  content: text(''),
});
export interface TripFeedItem extends RecordOf<typeof TripFeedItem> {}

const written = {
  feedsId: text(),
  clientId: text(),
  nickName: text(),
  avatar,
  content: text(''),
  createTime: text(),
  /** Where it was written. */
  ipLocation: text(),
  canReply: flag(),
};

/** A reply to a message or to another reply. */
export const TripFeedReplyItem = record({
  ...written,
  /** The message or reply that this one answers, and who wrote it. */
  replyFeedsId: text(),
  replyClientId: text(),
  replyNickName: text(),
  /** The user wrote this reply after the others were loaded. */
  justAdded: strictFlag(),
});
export interface TripFeedReplyItem extends RecordOf<typeof TripFeedReplyItem> {}

/** A message with the replies that are loaded so far. */
export const TripFeedDetailItem = record({
  ...written,
  totalReply: integer(0),
  replyList: list(TripFeedReplyItem),
});
export interface TripFeedDetailItem extends RecordOf<typeof TripFeedDetailItem> {}
