/*
 * Picks the target of a message by its type: a dialog for system messages, otherwise the page of
 * the trip or place.
 */
import { nav } from '../../../navigation/navigator';
import { showConfirm } from '../../../widgets/dialog';
import type { MessageItem } from '../data/message_models';

/** Opens the page that a message is about, if there is one. */
export async function openMessage({ type, content, tripUid, poiUid }: MessageItem) {
  // An unknown type or a missing uid opens nothing, and the promise simply resolves.
  switch (type) {
    case 'system':
      await showConfirm({ title: '系统通知', message: <p>{content}</p>, cancel: null });
      break;
    case 'reply_feeds':
    case 'reply_trip':
    case 'like_trip':
      if (tripUid) await nav.push('/trip/detail/browse', { tripUid });
      break;
    case 'reply_poi_comment':
      if (poiUid) await nav.push('/poi/detail', { poiUid });
  }
}
