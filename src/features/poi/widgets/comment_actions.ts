import { copyText } from '../../../platform/clipboard';
import { toast } from '../../../utils/toast';
import { AppActionSheet } from '../../../widgets/action_sheet';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import type { DestinationPoiCommentItem, DestinationPoiCommentReply } from '../data/comment_models';
import type { DestinationPoiCommentNotifier } from '../data/comments';

const deletion = { label: '删除', value: 'delete', isDanger: true } as const;

/** Offers to delete a comment of the user's own. */
export async function showCommentActions(
  comments: DestinationPoiCommentNotifier,
  { owner, commentId }: DestinationPoiCommentItem,
) {
  if (!owner || !(await AppActionSheet.show(undefined, [deletion]))) return;
  tellOfDeletion(await whileLoggedIn(() => comments.deleteComment(commentId)));
}

/** Offers what can be done with a reply. */
export async function showReplyActions(
  comments: DestinationPoiCommentNotifier,
  { owner, commentId, content }: DestinationPoiCommentReply,
) {
  const copy = { label: '复制', value: 'copy' } as const;
  const action = await AppActionSheet.show(undefined, owner ? [copy, deletion] : [copy]);
  if (action === 'copy' && (await copyText(content))) toast.success('已复制');
  if (action === 'delete') tellOfDeletion(await whileLoggedIn(() => comments.deleteReply(commentId)));
}

function tellOfDeletion(isDone: boolean | undefined) {
  if (isDone !== undefined) toast.text(isDone ? '删除成功' : '删除失败');
}
