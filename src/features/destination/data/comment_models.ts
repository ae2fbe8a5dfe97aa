import {
  firstOf,
  firstTextOf,
  flagOf,
  integerOf,
  isObject,
  type Json,
  type JsonObject,
  objectOf,
  objectsOf,
  textOf,
  textsOf,
} from '../../../utils/json';

/** A comment on a place. */
export interface DestinationPoiCommentItem {
  commentId: string;
  clientInfo: DestinationPoiCommentClientInfo;
  /** Stars, 1 to 5. */
  rating: number;
  content: string;
  imageList: readonly string[];
  /** Where the author wrote it. */
  location?: string;
  /** A date as text, or seconds or milliseconds since 1970. */
  createTime?: Json;
  /** What the comment page shows for it. */
  createTimeFormatted: string;
  /** Written by the user. */
  owner: boolean;
  replyList: readonly DestinationPoiCommentReply[];
  /** All replies on the server. */
  totalReply: number;
}

/** An answer to a comment or to another reply. */
export interface DestinationPoiCommentReply {
  commentId: string;
  clientInfo: DestinationPoiCommentClientInfo;
  /** The person answered. */
  replyClientInfo?: DestinationPoiCommentClientInfo;
  content: string;
  location?: string;
  createTime?: Json;
  createTimeFormatted: string;
  owner: boolean;
  /** The user has just sent it. */
  justAdded: boolean;
}

export interface DestinationPoiCommentClientInfo {
  avatarUrl: string;
  nickName: string;
}

/** A recent comment as the place's page plays it. */
export interface DestinationPoiCommentPreviewItem {
  content: string;
  avatarUrl: string;
}

export function destinationPoiCommentItemFromJson(json: JsonObject): DestinationPoiCommentItem {
  return {
    commentId: firstTextOf(json, 'commentId', 'id', 'uid') ?? '',
    clientInfo: clientInfoFromJson(objectOf(json['clientInfo'])),
    rating: integerOf(firstOf(json, 'rating', 'score')) ?? 0,
    content: textOf(json['content']) ?? '',
    imageList: textsOf(json['imageList']),
    location: textOf(json['location']),
    createTime: firstOf(json, 'createTime', 'createTimeMillis'),
    createTimeFormatted: '',
    owner: flagOf(firstOf(json, 'owner', 'isOwner')),
    replyList: objectsOf(json['replyList']).map(destinationPoiCommentReplyFromJson),
    totalReply: integerOf(firstOf(json, 'totalReply', 'replyTotal')) ?? 0,
  };
}

export function destinationPoiCommentReplyFromJson(json: JsonObject): DestinationPoiCommentReply {
  const answered = firstOf(json, 'replyClientInfo', 'replyUser');
  return {
    commentId: firstTextOf(json, 'commentId', 'replyId', 'id', 'uid') ?? '',
    clientInfo: clientInfoFromJson(objectOf(json['clientInfo'])),
    replyClientInfo: isObject(answered) ? clientInfoFromJson(answered) : undefined,
    content: textOf(json['content']) ?? '',
    location: textOf(json['location']),
    createTime: firstOf(json, 'createTime', 'createTimeMillis'),
    createTimeFormatted: '',
    owner: flagOf(firstOf(json, 'owner', 'isOwner')),
    justAdded: flagOf(json['justAdded']),
  };
}

function clientInfoFromJson(json: JsonObject): DestinationPoiCommentClientInfo {
  return { avatarUrl: textOf(json['avatarUrl']) ?? '', nickName: textOf(json['nickName']) ?? '' };
}

export function destinationPoiCommentPreviewItemFromJson(json: JsonObject): DestinationPoiCommentPreviewItem {
  return {
    content: textOf(json['content']) ?? '',
    avatarUrl: clientInfoFromJson(objectOf(json['clientInfo'])).avatarUrl,
  };
}

/** Whether the user has commented: the server sends the flag bare or in an object. */
export function hasCommentedFromJson(payload: Json | undefined): boolean {
  return flagOf(isObject(payload) ? firstOf(payload, 'hasCommented', 'commented') : payload);
}
