import { LoaderCircle } from 'lucide-react';
import styles from './spinner.module.css';

/** Turns while something loads that has no shape yet. */
export const Spinner = ({ size = 32 }: { size?: number }) => (
  <span className={styles.spinner} role="status" aria-label="加载中">
    <LoaderCircle size={size} strokeWidth={1.8} />
  </span>
);

/** Darkens what is being replaced, such as a picture. */
export const SpinnerVeil = ({ size }: { size: number }) => (
  <span className={styles.veil}>
    <Spinner size={size} />
  </span>
);
