import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import styles from './list_row.module.css';

interface Props {
  icon?: ReactNode;
  title: ReactNode;
  trailing?: ReactNode;
  /** If it is set, the whole row is a button. */
  onTap?: () => void;
  /** By default what can be tapped ends in an arrow. */
  hasArrow?: boolean;
  /** The row is a switch. */
  isOn?: boolean;
  isDisabled?: boolean;
  /** A long title is cut rather than going on in further lines. */
  isOneLine?: boolean;
}

/** One row of a list of functions or facts; a line parts it from the row above. */
export function ListRow({ icon, title, trailing, onTap, isOn, isDisabled, isOneLine = false, ...row }: Props) {
  const isSwitch = isOn !== undefined;
  const { hasArrow = Boolean(onTap) && !isSwitch } = row;
  const content = (
    <>
      {icon}
      <span className={`${styles.title} ${isOneLine ? styles.oneLine : ''}`}>{title}</span>
      {trailing}
      {isSwitch && <span className={styles.switch} />}
      {hasArrow && <ChevronRight size={18} className={styles.arrow} />}
    </>
  );
  return (
    <li className={styles.item}>
      {onTap ? (
        <button
          type="button"
          className={styles.row}
          {...(isSwitch && { role: 'switch', 'aria-checked': isOn })}
          disabled={isDisabled}
          onClick={onTap}
        >
          {content}
        </button>
      ) : (
        <div className={styles.row}>{content}</div>
      )}
    </li>
  );
}
