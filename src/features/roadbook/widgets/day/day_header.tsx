/*
 * Lays a day's heading and date line over its picture. dayIndex counts from 0 while the line is
 * given the day's number, so index 0 passes 1 to dayLine.
 */
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { NetworkImageBox } from '../../../../widgets/cached_image';
import { dayLine } from '../../data/book_texts';
import type { RoadbookDayInfo } from '../../data/roadbook_models';
import styles from './day_header.module.css';

/** The picture of a day, with its name and date. */
export function DayHeader({ day, dayIndex }: { day: RoadbookDayInfo; dayIndex: number }) {
  // An empty name falls back too, since || also replaces ''.
  return (
    <NetworkImageBox imageUrl={thumbnailUrl(day.dayImage, 800)} className={styles.header}>
      <div className={styles.words}>
        <h2 data-lines="3">{day.dayName || '当日行程'}</h2>
        <p>{dayLine(dayIndex + 1, day.dayDate, day.dayWeek)}</p>
      </div>
    </NetworkImageBox>
  );
}
