import { NetworkImageBox } from '../../../widgets/cached_image';
import { showPictures } from '../../../widgets/show_pictures';
import { MoreReplies, TalkEntry, TalkReplies } from '../../../widgets/talk_entry';
import type { DestinationPoiCommentItem, DestinationPoiCommentReply } from '../data/comment_models';
import styles from './comment_card.module.css';
import { Stars } from './stars';

interface Props {
  comment: DestinationPoiCommentItem;
  isLoadingReplies: boolean;
  onMoreReplies: () => void;
  /** Gets the comment or the reply that the user answers, and its element on the page. */
  onAnswer: (answered: DestinationPoiCommentItem | DestinationPoiCommentReply, entry: Element) => void;
  onHoldComment: () => void;
  onHoldReply: (reply: DestinationPoiCommentReply) => void;
}

/** A comment on a place with its pictures and replies. */
export function CommentCard({ comment, isLoadingReplies, onMoreReplies, onAnswer, onHoldComment, onHoldReply }: Props) {
  const { clientInfo, rating, content, imageList, createTimeFormatted, location, replyList, totalReply } = comment;
  return (
    <li className={styles.card}>
      <TalkEntry
        avatar={clientInfo.avatarUrl}
        name={clientInfo.nickName}
        trailing={<Stars rating={rating} />}
        pictures={<CommentPictures images={imageList} />}
        facts={[createTimeFormatted, location]}
        onAnswer={entry => onAnswer(comment, entry)}
        onHold={onHoldComment}
      >
        {content}
      </TalkEntry>
      <TalkReplies>
        {replyList.map((reply, i) => (
          <TalkEntry
            key={reply.commentId || i}
            avatar={reply.clientInfo.avatarUrl}
            name={reply.clientInfo.nickName}
            facts={[reply.createTimeFormatted, reply.location]}
            isReply
            onAnswer={entry => onAnswer(reply, entry)}
            onHold={() => onHoldReply(reply)}
          >
            {reply.replyClientInfo && (
              <>
                回复<b>{reply.replyClientInfo.nickName}</b>:{' '}
              </>
            )}
            {reply.content}
          </TalkEntry>
        ))}
        {replyList.length < totalReply && (
          <MoreReplies isLoading={isLoadingReplies} onTap={onMoreReplies}>
            展开{totalReply - replyList.length}条回复
          </MoreReplies>
        )}
      </TalkReplies>
    </li>
  );
}

const CommentPictures = ({ images }: { images: readonly string[] }) =>
  images.length > 0 && (
    <ul className={styles.pictures}>
      {images.map((image, i) => (
        <li key={i}>
          <button type="button" aria-label={`图片${i + 1}`} onClick={() => showPictures(images, i)}>
            <NetworkImageBox imageUrl={image} className={styles.picture} />
          </button>
        </li>
      ))}
    </ul>
  );
