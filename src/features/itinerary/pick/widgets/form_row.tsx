import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import styles from './form_row.module.css';

interface Props {
  label: string;
  isRequired?: boolean;
  /** Makes the row a button. */
  onTap?: () => void;
  /** A button at the end of the row. */
  trailing?: ReactNode;
  children: ReactNode;
}

/** A row of a form: its label, and what was entered. */
export function FormRow({ label, isRequired, onTap, trailing, children }: Props) {
  const content = (
    <>
      <span className={styles.label}>
        {label}
        {isRequired && <b>*</b>}
      </span>
      {children}
    </>
  );
  return (
    <div className={styles.row}>
      {onTap ? (
        <button type="button" className={styles.field} onClick={onTap}>
          {content}
          {!trailing && <ChevronRight size={18} />}
        </button>
      ) : (
        // biome-ignore lint/a11y/noLabelWithoutControl: the field is among the children
        <label className={styles.field}>{content}</label>
      )}
      {trailing}
    </div>
  );
}
