import { Avatar } from '../../../widgets/avatar';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import type { ChatRow } from '../data/chat_rows';
import styles from './chat_message.module.css';

/** One message; all of them stand at the left. */
export const ChatMessage = ({ row: { avatar, text, imageUrl, timeLabel } }: { row: ChatRow }) => (
  <article className={styles.message}>
    {timeLabel && <time className={styles.time}>{timeLabel}</time>}
    <div className={styles.line}>
      <Avatar url={avatar} className={styles.avatar} />
      {text ? (
        <p className={styles.text}>{text}</p>
      ) : (
        <AppCachedNetworkImage
          imageUrl={/^https?:/i.test(imageUrl) ? imageUrl : ''}
          className={styles.picture}
          placeholder={<div className={styles.missing} />}
          errorView={<div className={styles.missing} />}
        />
      )}
    </div>
  </article>
);
