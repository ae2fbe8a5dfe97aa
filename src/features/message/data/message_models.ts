import { flag, type RecordOf, record, text } from '../../../utils/record';

/** A message to the user. */
export const MessageItem = record({
  id: text(''),
  /** "system", "reply_feeds", "reply_trip", "like_trip" or "reply_poi_comment". Other types are unknown to this app. */
  type: text(''),
  content: text(''),
  createTime: text(''),
  isRead: flag(),
  tripUid: text(),
  tripName: text(),
  poiUid: text(),
  poiName: text(),
});
export interface MessageItem extends RecordOf<typeof MessageItem> {}

export function titleOf({ type, tripName, poiName }: MessageItem): string {
  switch (type) {
    case 'system':
      return '系统通知';
    case 'reply_feeds':
    case 'reply_trip':
      return tripName ? `回复【${tripName}】` : '回复行程';
    case 'like_trip':
      return tripName ? `赞了【${tripName}】` : '赞了行程';
    case 'reply_poi_comment':
      return poiName ? `回复【${poiName}】` : '回复点评';
    default:
      return '消息';
  }
}
