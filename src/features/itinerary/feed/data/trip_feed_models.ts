import { flag, integer, list, type RecordOf, record, strictFlag, text } from '../../../../utils/record';

const avatar = text('').fromFilled('avatarUrl', 'avatar');

/** A message left on a trip, as the strip over the trip's map shows it. */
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
  /** As the page shows it, see `shownTime`. */
  createTime: text(),
  /** Where it was written. */
  ipLocation: text(),
  canReply: flag(),
};

/** An answer to a message or to another answer. */
export const TripFeedReplyItem = record({
  ...written,
  /** What it answers, and who wrote that. */
  replyFeedsId: text(),
  replyClientId: text(),
  replyNickName: text(),
  /** The user has written it since the replies were loaded. */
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
