import { NewsDot } from '../../../widgets/news_dot';
import styles from './profile_stat_item.module.css';

interface Props {
  label: string;
  /** Nothing shows until it is known. */
  count?: number;
  /** What a red dot at the number tells; without it there is none. */
  news?: string;
  onTap: () => void;
}

export const ProfileStatItem = ({ label, count, news, onTap }: Props) => (
  <button type="button" className={styles.item} onClick={onTap}>
    <span className={styles.count}>
      {count}
      {news && <NewsDot className={styles.dot} label={news} />}
    </span>
    {label}
  </button>
);
