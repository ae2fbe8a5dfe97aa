import { ChevronRight, type LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';
import { useBusy } from '../../../utils/use_busy';
import { Spinner } from '../../../widgets/spinner';
import { splitByKeyword } from '../data/highlight';
import { type Chip, Chips } from './chips';
import styles from './result_rows.module.css';

/** The kind of thing that a row is about. */
export interface Kind {
  icon: LucideIcon;
  color: string;
}

interface RowProps {
  kind: Kind;
  title: ReactNode;
  subtitle?: string;
  hasArrow?: boolean;
  /** If this returns a promise, the row shows a spinner until it resolves. */
  onTap?: () => unknown;
}

/** One row of a search result. */
export function ResultRow({ kind, title, subtitle, hasArrow, onTap }: RowProps) {
  const [isBusy, whileBusy] = useBusy();
  return (
    <button type="button" className={styles.row} disabled={!onTap} onClick={() => whileBusy(onTap?.())}>
      <kind.icon size={20} strokeWidth={1.8} color={kind.color} />
      <span className={styles.text}>
        {title} {subtitle && <span className={styles.subtitle}>{subtitle}</span>}
      </span>
      {isBusy ? <Spinner size={18} /> : hasArrow && <ChevronRight size={18} className={styles.arrow} />}
    </button>
  );
}

/** The name of the found thing. */
export const FoundName = ({ name }: { name: string }) => <span className={styles.found}>{name}</span>;

/** A name with the keyword highlighted. */
export function MatchedName({ name, keyword }: { name: string; keyword: string }) {
  const pieces = splitByKeyword(name, keyword);
  return (
    <span className={pieces.some(piece => piece.isKeyword) ? styles.matched : styles.name}>
      {pieces.map(({ at, text, isKeyword }) => (isKeyword ? <mark key={at}>{text}</mark> : text))}
    </span>
  );
}

/** A section about a found thing, such as its trips. */
export interface Section {
  kind: Kind;
  word: string;
  tags: Chip[];
  onTap?: () => unknown;
}
interface SectionProps extends Section {
  /** The name of the found thing. */
  name: string;
  subtitle: string;
}

/** A heading with tags below. Without tags the section is left out. */
export function TagSection({ kind, name, word, subtitle, tags, onTap }: SectionProps) {
  if (!tags.length) return null;
  const title = (
    <span className={styles.matched}>
      <FoundName name={`${name}·`} />
      {word}
    </span>
  );
  return (
    <section>
      <ResultRow kind={kind} title={title} subtitle={subtitle} hasArrow={Boolean(onTap)} onTap={onTap} />
      <Chips chips={tags} className={styles.tags} />
    </section>
  );
}
