import type { ReactNode } from 'react';
import styles from './section_title.module.css';

interface Props {
  children: ReactNode;
  /** At the right end: what can be done with the section, or how much it holds. */
  trailing?: ReactNode;
}

export const SectionTitle = ({ children, trailing }: Props) => (
  <header className={styles.header}>
    <h2 className={styles.title}>{children}</h2>
    {trailing}
  </header>
);
