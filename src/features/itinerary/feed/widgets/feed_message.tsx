import { Tag } from '../../../../widgets/tag';
import { MoreReplies, TalkEntry, TalkReplies } from '../../../../widgets/talk_entry';
import { shownTime } from '../data/shown_time';
import type { TripFeedDetailItem, TripFeedReplyItem } from '../data/trip_feed_models';
import styles from './feed_message.module.css';

type Written = TripFeedDetailItem | TripFeedReplyItem;

interface Props {
  message: TripFeedDetailItem;
  /** The author of the trip. */
  authorClientId?: string;
  isLoadingReplies: boolean;
  onMoreReplies: () => void;
  /** Both get the message or the reply that was tapped. `onAnswer` also gets its element on the page. */
  onAnswer: (written: Written, entry: Element) => void;
  onHold: (written: Written) => void;
}

/** A message with its replies. */
export function FeedMessage({ message, authorClientId, isLoadingReplies, onMoreReplies, onAnswer, onHold }: Props) {
  const { replyList, totalReply } = message;
  const isAuthor = (clientId?: string) => Boolean(authorClientId) && clientId === authorClientId;
  const entryOf = (written: Written) => ({
    avatar: written.avatar,
    name: written.nickName ?? '',
    trailing: isAuthor(written.clientId) && <Tag isPill>作者</Tag>,
    facts: [shownTime(written.createTime), written.ipLocation],
    onAnswer: written.canReply ? (entry: Element) => onAnswer(written, entry) : undefined,
    onHold: () => onHold(written),
  });
  return (
    <li className={styles.message}>
      <TalkEntry {...entryOf(message)}>{message.content}</TalkEntry>
      <TalkReplies>
        {replyList.map((reply, i) => (
          <TalkEntry key={reply.feedsId ?? i} {...entryOf(reply)} isReply>
            {reply.replyFeedsId && reply.replyFeedsId !== message.feedsId && reply.replyNickName && (
              <>
                回复<b>{reply.replyNickName}</b>
                {isAuthor(reply.replyClientId) && '(作者)'}:{' '}
              </>
            )}
            {reply.content}
          </TalkEntry>
        ))}
        {replyList.length < totalReply && (
          <MoreReplies isLoading={isLoadingReplies} onTap={onMoreReplies}>
            展开更多评论
          </MoreReplies>
        )}
      </TalkReplies>
    </li>
  );
}
