import { NewsDot } from '../../../widgets/news_dot';
import styles from './profile_stat_item.module.css';

interface Props {
  label: string;
  /** Missing until the number is known. */
  count?: number;
  /** What the red dot beside the number means. Without this text there is no dot. */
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
