import { firstOf, flagOf, isObject, type Json, objectOf } from '../../../utils/json';
import {
  computed,
  field,
  flag,
  integer,
  list,
  part,
  type RecordOf,
  record,
  text,
  texts,
  wholePart,
} from '../../../utils/record';

export const DestinationPoiCommentClientInfo = record({ avatarUrl: text(''), nickName: text('') });
export interface DestinationPoiCommentClientInfo extends RecordOf<typeof DestinationPoiCommentClientInfo> {}

/** The common fields of comments and replies. */
const remark = {
  clientInfo: wholePart(DestinationPoiCommentClientInfo),
  content: text(''),
  /** Where the author was when writing. */
  location: text(),
  /** A date as a text, or the seconds or milliseconds since 1970. */
  createTime: field(value => value).from('createTime', 'createTimeMillis'),
  /** The time as the page of comments shows it. */
  createTimeFormatted: computed(() => ''),
  /** Written by the user. */
  owner: flag().from('owner', 'isOwner'),
};

/** A reply to a comment or to another reply. */
export const DestinationPoiCommentReply = record({
  commentId: text('').fromFilled('commentId', 'replyId', 'id', 'uid'),
  ...remark,
  /** The author of the answered comment or reply. */
  replyClientInfo: part(DestinationPoiCommentClientInfo).from('replyClientInfo', 'replyUser'),
  /** The user has just sent it. */
  justAdded: flag(),
});
export interface DestinationPoiCommentReply extends RecordOf<typeof DestinationPoiCommentReply> {}

/** A comment on a place. */
export const DestinationPoiCommentItem = record({
  commentId: text('').fromFilled('commentId', 'id', 'uid'),
  ...remark,
  /** 1 to 5 stars. */
  rating: integer(0).from('rating', 'score'),
  imageList: texts(),
  replyList: list(DestinationPoiCommentReply),
  /** The number of all replies on the server. */
  totalReply: integer(0).from('totalReply', 'replyTotal'),
});
export interface DestinationPoiCommentItem extends RecordOf<typeof DestinationPoiCommentItem> {}

/** A recent comment, for the page of the place. */
export const DestinationPoiCommentPreviewItem = record({
  content: text(''),
  avatarUrl: field(author => DestinationPoiCommentClientInfo.fromJson(objectOf(author)).avatarUrl).from('clientInfo'),
});
export interface DestinationPoiCommentPreviewItem extends RecordOf<typeof DestinationPoiCommentPreviewItem> {}

/** Whether the user has commented. The server sends the value either directly or in an object. */
export function parseHasCommented(payload: Json | undefined): boolean {
  return flagOf(isObject(payload) ? firstOf(payload, 'hasCommented', 'commented') : payload);
}
