import { type ReactNode, useRef } from 'react';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { Tag } from '../../../../widgets/tag';
import { useHold } from '../../../../widgets/use_hold';
import type { TripFeedDetailItem, TripFeedReplyItem } from '../data/trip_feed_models';
import styles from './feed_message.module.css';

type Written = TripFeedDetailItem | TripFeedReplyItem;

interface Props {
  message: TripFeedDetailItem;
  /** Who has made the trip. */
  authorClientId?: string;
  isLoadingReplies: boolean;
  onMoreReplies: () => void;
  /** Both are told what is meant: the message or one of its replies; the first one also where it stands. */
  onAnswer: (written: Written, entry: Element) => void;
  onHold: (written: Written) => void;
}

/** A message with its replies. */
export function FeedMessage({ message, authorClientId, isLoadingReplies, onAnswer, onHold, onMoreReplies }: Props) {
  const { replyList, totalReply } = message;
  const isAuthor = (clientId?: string) => Boolean(authorClientId) && clientId === authorClientId;
  const entry = (written: Written) => ({
    written,
    isAuthor: isAuthor(written.clientId),
    onAnswer: (entry: Element) => onAnswer(written, entry),
    onHold: () => onHold(written),
  });
  return (
    <li className={styles.message}>
      <Entry {...entry(message)}>{message.content}</Entry>
      <div className={styles.replies}>
        {replyList.map((reply, i) => (
          <Entry key={reply.feedsId ?? i} {...entry(reply)} isReply>
            {reply.replyFeedsId && reply.replyFeedsId !== message.feedsId && reply.replyNickName && (
              <>
                回复<b>{reply.replyNickName}</b>
                {isAuthor(reply.replyClientId) && '(作者)'}:{' '}
              </>
            )}
            {reply.content}
          </Entry>
        ))}
        {replyList.length < totalReply && (
          <button type="button" className={styles.more} disabled={isLoadingReplies} onClick={onMoreReplies}>
            {isLoadingReplies ? '加载中...' : '展开更多评论'}
          </button>
        )}
      </div>
    </li>
  );
}

interface EntryProps {
  written: Written;
  isAuthor: boolean;
  isReply?: boolean;
  onAnswer: (entry: Element) => void;
  onHold: () => void;
  children: ReactNode;
}

function Entry({ written, isAuthor, isReply = false, onAnswer, onHold, children }: EntryProps) {
  const { avatar, nickName, createTime, ipLocation, canReply } = written;
  const entry = useRef<HTMLElement>(null);
  const answer = () => entry.current && onAnswer(entry.current);
  useHold(entry, onHold);
  return (
    <article ref={entry} className={`${styles.entry} ${isReply ? styles.reply : ''}`}>
      <span className={styles.avatar}>{avatar && <AppCachedNetworkImage imageUrl={avatar} height="100%" />}</span>
      <div className={styles.column}>
        <p className={styles.writer}>
          <span>{nickName}</span>
          {isAuthor && <Tag isPill>作者</Tag>}
        </p>
        {canReply ? (
          <button type="button" className={styles.content} onClick={answer}>
            {children}
          </button>
        ) : (
          <p className={styles.content}>{children}</p>
        )}
        <p className={styles.facts}>
          {[createTime, ipLocation].filter(Boolean).join(' · ')}
          {canReply && (
            <button type="button" className={styles.answer} onClick={answer}>
              回复
            </button>
          )}
        </p>
      </div>
    </article>
  );
}
