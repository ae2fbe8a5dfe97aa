import type { ReactNode } from 'react';
import styles from './line_breaks.module.css';

const phrases = /\s|.+?([，。！？；：](?!\p{P})|[·|/+-](?= ?\p{L})|$)/gmu;

/**
 * For centred texts and rows of names, such as "A+B": a line ends at punctuation or at the sign between two names, and
 * inside a phrase only if that is too long for one line.
 */
export function inPhrases(text: ReactNode) {
  if (typeof text !== 'string') return text;
  const inSpan = (phrase: string, i: number) => (
    <span key={i} className={styles.phrase}>
      {phrase}
    </span>
  );
  return text.match(phrases)?.map((part, i) => (part.trim() ? inSpan(part, i) : part));
}

/** For names with signs between them, such as "A - B": a line may end with a sign, but does not begin with one. */
export const signsAtLineEnds = (text: string) => text.replace(/ (?=[-|·] )/g, '\u00a0');

/** The same, but a line ends inside a name only if that is too long for one line. */
export const wholeNames = (text: string) => text && <span className={styles.names}>{signsAtLineEnds(text)}</span>;
