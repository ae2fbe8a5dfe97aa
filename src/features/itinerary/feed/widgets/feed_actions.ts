import { toldElsewhere } from '../../../../navigation/error_toasts';
import { copyText } from '../../../../platform/clipboard';
import { textOf } from '../../../../utils/json';
import { toast } from '../../../../utils/toast';
import { AppActionSheet } from '../../../../widgets/action_sheet';
import { userSessionProvider } from '../../../auth/data/user_session';
import { ensureLoggedIn, whileLoggedIn } from '../../../auth/widgets/log_in_first';
import type { ItineraryFeedDetailNotifier } from '../data/itinerary_feed_detail';
import type { TripFeedDetailItem, TripFeedReplyItem } from '../data/trip_feed_models';
import { askReportReason } from './report_reason';

/** Offers the actions for a message or a reply. */
export async function showFeedActions(
  feed: ItineraryFeedDetailNotifier,
  { clientId, content, canReply, feedsId = '' }: TripFeedDetailItem | TripFeedReplyItem,
) {
  const user = textOf(userSessionProvider().state.userInfo?.['clientId']);
  const isMine = Boolean(user) && clientId === user;
  const action = await AppActionSheet.show(undefined, [
    { label: '复制', value: 'copy' },
    ...(feedsId && !isMine ? [{ label: '举报', value: 'report' }] : []),
    ...(feedsId && isMine && canReply ? [{ label: '删除', value: 'delete', isDanger: true }] : []),
  ]);
  if (action === 'copy' && (await copyText(content))) toast.success('已复制');
  const isDone = (work: () => Promise<boolean>) => whileLoggedIn(() => toldElsewhere(feed, work()));
  if (action === 'delete' && (await isDone(() => feed.deleteFeed(feedsId)))) toast.success('已删除');
  if (action !== 'report' || !(await ensureLoggedIn())) return;
  const reason = await askReportReason();
  if (reason && (await isDone(() => feed.reportFeed(feedsId, reason)))) toast.text('举报成功');
}
