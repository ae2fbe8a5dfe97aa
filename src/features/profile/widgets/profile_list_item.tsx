import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import styles from './profile_list_item.module.css';

interface Props {
  icon: ReactNode;
  title: string;
  trailing?: ReactNode;
  /** With it the whole row is a button that ends in an arrow. */
  onTap?: () => void;
}

/** One row of the profile's list of functions. */
export function ProfileListItem({ icon, title, trailing, onTap }: Props) {
  const content = (
    <>
      {icon}
      <span className={styles.title}>{title}</span>
      {trailing}
    </>
  );
  return (
    <li>
      {onTap ? (
        <button type="button" className={styles.item} onClick={onTap}>
          {content}
          <ChevronRight size={18} className={styles.arrow} />
        </button>
      ) : (
        <div className={styles.item}>{content}</div>
      )}
    </li>
  );
}
