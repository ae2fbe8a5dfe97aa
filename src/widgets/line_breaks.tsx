import type { ReactNode } from 'react';
import styles from './line_breaks.module.css';

const phrases = /\n|.+?([，。！？；：](?!\p{P})|$)/gmu;

/** For centred texts: a line ends at punctuation, and inside a phrase only if that is too long for one line. */
export function inPhrases(text: ReactNode) {
  if (typeof text !== 'string') return text;
  const inSpan = (phrase: string, i: number) => (
    <span key={i} className={styles.phrase}>
      {phrase}
    </span>
  );
  return text.match(phrases)?.map((part, i) => (part === '\n' ? part : inSpan(part, i)));
}

/** For names with signs between them, such as "A - B": a line may end with a sign, but does not begin with one. */
export const signsAtLineEnds = (text: string) => text.replace(/ (?=[-|·] )/g, '\u00a0');
