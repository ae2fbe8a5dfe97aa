import { type ReactNode, useRef } from 'react';
import { Avatar } from './avatar';
import styles from './talk_entry.module.css';
import { useHold } from './use_hold';

interface Props {
  avatar: string;
  name: string;
  /** Beside the name. */
  trailing?: ReactNode;
  /** Between the words and the facts. */
  pictures?: ReactNode;
  /** When and where it was written. */
  facts: readonly (string | undefined)[];
  isReply?: boolean;
  /** If it is set, the user can answer. It gets the entry, so that the page can keep that above the keyboard. */
  onAnswer?: (entry: Element) => void;
  /** A finger has rested on it. */
  onHold: () => void;
  /** The words. */
  children: ReactNode;
}

/** What somebody wrote. */
export function TalkEntry({ avatar, name, trailing, pictures, facts, isReply, onAnswer, onHold, children }: Props) {
  const entry = useRef<HTMLElement>(null);
  const answer = onAnswer && (() => entry.current && onAnswer(entry.current));
  useHold(entry, onHold);
  return (
    <article ref={entry} className={`${styles.entry} ${isReply ? styles.reply : ''}`}>
      <Avatar url={avatar} className={styles.avatar} />
      <div className={styles.column}>
        <p className={styles.writer}>
          <span data-lines="1">{name}</span>
          {trailing}
        </p>
        {answer ? (
          <button type="button" className={styles.content} onClick={answer}>
            {children}
          </button>
        ) : (
          <p className={styles.content}>{children}</p>
        )}
        {pictures}
        <p className={styles.facts}>
          {facts.filter(Boolean).join(' · ')}
          {answer && (
            <button type="button" className={styles.answer} onClick={answer}>
              回复
            </button>
          )}
        </p>
      </div>
    </article>
  );
}

/** The replies below a message. */
export const TalkReplies = ({ children }: { children: ReactNode }) => <div className={styles.replies}>{children}</div>;

interface MoreProps {
  isLoading: boolean;
  onTap: () => void;
  children: ReactNode;
}

/** Loads further replies. */
export const MoreReplies = ({ isLoading, onTap, children }: MoreProps) => (
  <button type="button" className={styles.more} disabled={isLoading} onClick={onTap}>
    {isLoading ? '加载中...' : children}
  </button>
);
