import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import styles from './round_check.module.css';

interface Props {
  isChecked: boolean;
  /** In place of the tick, such as a number. */
  children?: ReactNode;
}

/** The mark of a chosen card. It takes no taps itself. */
export const RoundCheck = ({ isChecked, children = <Check size={13} strokeWidth={3.5} /> }: Props) => (
  <span className={styles.mark} data-checked={isChecked || undefined}>
    {children}
  </span>
);
