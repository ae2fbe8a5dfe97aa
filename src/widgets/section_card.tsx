import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import { Button } from './button';
import { NewsDot } from './news_dot';
import styles from './section_card.module.css';
import { SectionTitle } from './section_title';

interface Props {
  title: string;
  /** At the right end of the title. */
  trailing?: ReactNode;
  children: ReactNode;
}

/** One subject of a page, on a white card. */
export const SectionCard = ({ title, trailing, children }: Props) => (
  <section className={styles.card}>
    <SectionTitle trailing={trailing}>{title}</SectionTitle>
    {children}
  </section>
);

interface MoreProps {
  label: string;
  /** There is something that the user has not seen yet. */
  hasNews?: boolean;
  onTap: () => void;
}

/** Leads from a section that shows only some entries to all of them. */
export const MoreButton = ({ label, hasNews = false, onTap }: MoreProps) => (
  <Button look="plain" size="s" className={styles.more} onClick={onTap}>
    {hasNews && <NewsDot />}
    {label}
    <ChevronRight size={14} />
  </Button>
);
