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

/** What comments and replies have in common. */
const remark = {
  clientInfo: wholePart(DestinationPoiCommentClientInfo),
  content: text(''),
  /** Where the author wrote it. */
  location: text(),
  /** A date as text, or seconds or milliseconds since 1970. */
  createTime: field(value => value).from('createTime', 'createTimeMillis'),
  /** What the comment page shows for it. */
  createTimeFormatted: computed(() => ''),
  /** Written by the user. */
  owner: flag().from('owner', 'isOwner'),
};

/** An answer to a comment or to another reply. */
export const DestinationPoiCommentReply = record({
  commentId: text('').fromFilled('commentId', 'replyId', 'id', 'uid'),
  ...remark,
  /** The person answered. */
  replyClientInfo: part(DestinationPoiCommentClientInfo).from('replyClientInfo', 'replyUser'),
  /** The user has just sent it. */
  justAdded: flag(),
});
export interface DestinationPoiCommentReply extends RecordOf<typeof DestinationPoiCommentReply> {}

/** A comment on a place. */
export const DestinationPoiCommentItem = record({
  commentId: text('').fromFilled('commentId', 'id', 'uid'),
  ...remark,
  /** Stars, 1 to 5. */
  rating: integer(0).from('rating', 'score'),
  imageList: texts(),
  replyList: list(DestinationPoiCommentReply),
  /** All replies on the server. */
  totalReply: integer(0).from('totalReply', 'replyTotal'),
});
export interface DestinationPoiCommentItem extends RecordOf<typeof DestinationPoiCommentItem> {}

/** A recent comment as the place's page plays it. */
export const DestinationPoiCommentPreviewItem = record({
  content: text(''),
  avatarUrl: field(author => DestinationPoiCommentClientInfo.fromJson(objectOf(author)).avatarUrl).from('clientInfo'),
});
export interface DestinationPoiCommentPreviewItem extends RecordOf<typeof DestinationPoiCommentPreviewItem> {}

/** Whether the user has commented: the server sends the flag bare or in an object. */
export function parseHasCommented(payload: Json | undefined): boolean {
  return flagOf(isObject(payload) ? firstOf(payload, 'hasCommented', 'commented') : payload);
}
