import type { ReactNode } from 'react';
import styles from './profile_list_item.module.css';

interface Props {
  icon: ReactNode;
  title: string;
  trailing: ReactNode;
}

/** One row of the profile's list of functions. */
export function ProfileListItem({ icon, title, trailing }: Props) {
  return (
    <li className={styles.item}>
      {icon}
      <span className={styles.title}>{title}</span>
      {trailing}
    </li>
  );
}
