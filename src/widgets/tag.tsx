import type { ReactNode } from 'react';
import styles from './tag.module.css';

interface Props {
  tone?: 'blue' | 'green' | 'red' | 'orange' | 'grey';
  /** A line around it in place of the pale ground. */
  isOutlined?: boolean;
  /** Round ends, and smaller still. */
  isPill?: boolean;
  children: ReactNode;
}

/** A word or two about something, in small type. */
export const Tag = ({ tone = 'blue', isOutlined, isPill, children }: Props) => (
  <span className={`${styles.tag} ${styles[tone]} ${isOutlined ? styles.outlined : ''} ${isPill ? styles.pill : ''}`}>
    {children}
  </span>
);

/** Tags in rows that wrap; without any it takes no room. */
export const Tags = ({ children }: { children: ReactNode }) => <span className={styles.tags}>{children}</span>;
