/*
 * Lists the days of a tour as numbered rows that unfold to a description. Each row keeps its own
 * state, so several days can be open at once.
 */
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { twoDigits } from '../../../utils/two_digits';
import { SectionTitle } from '../../../widgets/section_title';
import type { PackageTourDayItem } from '../data/package_tour_models';
import styles from './tour_days.module.css';

/**
 * Days are numbered by their place in the list, from 1, since the data has no number of its own.
 * The position is also the key.
 */
export const TourDays = ({ days }: { days: readonly PackageTourDayItem[] }) => (
  <>
    <SectionTitle>行程参考</SectionTitle>
    <ol>
      {days.map((day, i) => (
        <TourDay key={i} number={i + 1} day={day} />
      ))}
    </ol>
  </>
);

/** A tap shows what happens on that day. */
function TourDay({ number, day }: { number: number; day: PackageTourDayItem }) {
  const [isExpanded, setExpanded] = useState(false);
  // A day without a description has a disabled row and no arrow, so it can't unfold to an empty
  // text. Missing traffic is shown as '/'.
  return (
    <li className={styles.day}>
      <button
        type="button"
        className={styles.row}
        disabled={!day.dayDesc}
        aria-expanded={isExpanded}
        onClick={() => setExpanded(!isExpanded)}
      >
        <span className={styles.number} data-text-scale="fixed">
          <strong>{twoDigits(number)}</strong>
          DAY
        </span>
        <span className={styles.words}>
          <strong>{day.dayName}</strong>
          <span>{day.dayTraffic || '/'}</span>
        </span>
        {day.dayDesc && <ChevronDown size={20} className={styles.arrow} />}
      </button>
      {isExpanded && <p className={styles.text}>{day.dayDesc}</p>}
    </li>
  );
}
