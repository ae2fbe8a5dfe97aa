import { Pause, Play } from 'lucide-react';
import styles from './explain_row.module.css';

interface Props {
  /** Place in the list, from 1. */
  number: number;
  title: string;
  isCurrent: boolean;
  isPlaying: boolean;
  onTap: () => void;
}

/** One spoken explanation of a list. */
export const ExplainRow = ({ number, title, isCurrent, isPlaying, onTap }: Props) => (
  <button type="button" className={styles.row} aria-current={isCurrent} onClick={onTap}>
    <ExplainNumber number={number} />
    <span className={styles.title}>{title}</span>
    <ExplainPlayIcon isPlaying={isPlaying} />
  </button>
);

/** The number of an explanation on its badge. */
const ExplainNumber = ({ number }: { number: number }) => (
  <span className={styles.badge}>
    <svg viewBox="0 0 74 86" aria-hidden="true">
      <path
        d="M8 14.5C8 7.200 15.900 2.600 22.200 6.200L67.500 34.700c6.200 3.700 6.200 12.700 0 16.400L22.200 79.800C15.900 83.400 8 78.800 8 71.500z"
        fill="currentColor"
        opacity=".13"
      />
    </svg>
    <span className={styles.number}>{String(number).padStart(2, '0')}</span>
  </span>
);

/** Shows whether an explanation plays; the row around it takes the tap. */
export const ExplainPlayIcon = ({ isPlaying }: { isPlaying: boolean }) => {
  const Icon = isPlaying ? Pause : Play;
  return (
    <span className={styles.icon} role="img" aria-label={isPlaying ? '暂停' : '播放'}>
      <Icon fill="currentColor" strokeWidth={1.5} className={isPlaying ? '' : styles.play} />
    </span>
  );
};
