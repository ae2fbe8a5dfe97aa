import { ChevronRight, type LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';
import { useBusy } from '../../../utils/use_busy';
import { Spinner } from '../../../widgets/spinner';
import { splitByKeyword } from '../data/highlight';
import { type Chip, Chips } from './chips';
import styles from './result_rows.module.css';

/** What a row is about. */
export interface Kind {
  icon: LucideIcon;
  color: string;
}

interface RowProps {
  kind: Kind;
  title: ReactNode;
  subtitle?: string;
  hasArrow?: boolean;
  /** While a promise that it returns is open, the row shows a spinner. */
  onTap?: () => unknown;
}

/** One line of an answer. */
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

/** The name of what was found. */
export const FoundName = ({ name }: { name: string }) => <span className={styles.found}>{name}</span>;

/** A name in which the keyword stands out. */
export function MatchedName({ name, keyword }: { name: string; keyword: string }) {
  const pieces = splitByKeyword(name, keyword);
  return (
    <span className={pieces.some(piece => piece.isKeyword) ? styles.matched : styles.name}>
      {pieces.map(({ at, text, isKeyword }) => (isKeyword ? <mark key={at}>{text}</mark> : text))}
    </span>
  );
}

/** Some of what belongs to a found thing: its trips, for example. */
export interface Section {
  kind: Kind;
  word: string;
  tags: Chip[];
  onTap?: () => unknown;
}
interface SectionProps extends Section {
  /** Of what was found. */
  name: string;
  subtitle: string;
}

/** A heading with tags below; without tags there is no section. */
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
