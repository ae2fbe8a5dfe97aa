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

/** A picture at the left of a card and, as high as it, a column of words. */
export const CardRow = ({ picture, trailing, className = '', children }: Props) => (
  <div className={`${styles.row} ${className}`}>
    {picture}
    <div className={styles.words}>{children}</div>
    {trailing}
  </div>
);

/** A word in the upper corner of a picture, which is as round there as the picture. Its colours may come from a class. */
export const PictureLabel = ({ className = '', ...rest }: ComponentProps<'span'>) => (
  <span {...rest} className={`${styles.label} ${className}`} data-text-scale="fixed" />
);
