import { nav } from '../../../../navigation/navigator';
import { DialogCard } from '../../../../widgets/dialog';
import { travelLevelOf } from '../../data/book_texts';
import styles from './travel_level.module.css';

/** Six marks. The more strenuous the journey is, the more of them are coloured. */
export const TravelLevelMarks = ({ level = -1 }: { level: number | undefined }) => (
  <span className={styles.marks} aria-hidden="true">
    {Array.from({ length: 6 }, (_, i) => (
      <i key={i} className={i <= level ? styles.lit : ''} />
    ))}
  </span>
);

/** Explains how far one drives each day on such a journey. */
export const showTravelLevel = (level: number | undefined) => {
  const { name, explanation } = travelLevelOf(level);
  return nav.show<void>(close => (
    <DialogCard aria-label="旅行节奏" className={styles.card} onClose={() => close()}>
      <h2 className={styles.name}>
        {name}
        <TravelLevelMarks level={level} />
      </h2>
      <p>{explanation}</p>
    </DialogCard>
  ));
};
