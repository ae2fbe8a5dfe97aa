import { Avatar } from './avatar';
import styles from './chat_line.module.css';

interface Props {
  avatar?: string;
  content?: string;
  className?: string;
}

/** Who wrote and what, on one line as high as its place. --avatar is the size of the picture. */
export const ChatLine = ({ avatar, content, className = '' }: Props) => (
  <span className={`${styles.line} ${className}`}>
    <Avatar url={avatar} className={styles.avatar} />
    <span data-lines="1">{content}</span>
  </span>
);
