import { Check } from 'lucide-react';
import styles from './round_check.module.css';

/** The mark of a chosen card. It takes no taps itself. */
export const RoundCheck = ({ isChecked }: { isChecked: boolean }) => (
  <span className={styles.mark} data-checked={isChecked || undefined}>
    <Check size={13} strokeWidth={3.5} />
  </span>
);
