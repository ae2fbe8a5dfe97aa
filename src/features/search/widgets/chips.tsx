import type { ReactNode } from 'react';
import styles from './chips.module.css';

export interface Chip {
  label: string;
  icon?: ReactNode;
  onTap: () => void;
}

/** Grey tags in rows that wrap. */
export const Chips = ({ chips, className = '' }: { chips: Chip[]; className?: string }) => (
  <div className={`${styles.chips} ${className}`}>
    {chips.map(({ label, icon, onTap }, index) => (
      <button key={index} type="button" className={styles.chip} onClick={onTap}>
        {icon}
        <span data-lines="1">{label}</span>
      </button>
    ))}
  </div>
);
