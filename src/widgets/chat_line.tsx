import { AppCachedNetworkImage } from './cached_image';
import styles from './chat_line.module.css';

interface Props {
  avatar?: string;
  content?: string;
  className?: string;
}

/** Who wrote and what, on one line as high as its place. --avatar is the size of the picture. */
export const ChatLine = ({ avatar, content, className = '' }: Props) => (
  <span className={`${styles.line} ${className}`}>
    <span className={styles.avatar}>{avatar && <AppCachedNetworkImage imageUrl={avatar} height="100%" />}</span>
    <span className={styles.words}>{content}</span>
  </span>
);
