import type { ComponentProps, ReactNode } from 'react';
import styles from './card_row.module.css';

interface Props {
  picture: ReactNode;
  /** At the right end, beside the words. */
  trailing?: ReactNode;
  /** Of the whole row. */
  className?: string;
  children: ReactNode;
}

/** A picture at the left of a card, and beside it a column of text with the same height. */
export const CardRow = ({ picture, trailing, className = '', children }: Props) => (
  <div className={`${styles.row} ${className}`}>
    {picture}
    <div className={styles.words}>{children}</div>
    {trailing}
  </div>
);

/** A word in the upper corner of a picture. It has the same round corner. A class may set its colours. */
export const PictureLabel = ({ className = '', ...rest }: ComponentProps<'span'>) => (
  <span {...rest} className={`${styles.label} ${className}`} data-text-scale="fixed" />
);
