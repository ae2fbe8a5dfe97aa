/*
 * Shows the open day's number, facts, title, memo and photos, taking the trip from the surrounding
 * editor. The pencil and the empty button among the words open the same edit sheet, while a day
 * with neither title nor stops offers the place picker instead.
 */
import { ChevronRight, SquarePen } from 'lucide-react';
import { IconButton } from '../../../../widgets/button';
import type { TripDayItem } from '../../trip/data/trip_models';
import { Photos } from '../../trip/widgets/photos';
import { dayFacts, namesOf } from '../data/day_texts';
import styles from './day_card.module.css';
import { editDay } from './day_sheets';
import { pickStops } from './edit_links';
import { useTripEditor } from './trip_editor';

/** The title and the note of the day. A tap opens the sheet to edit them. */
export function DayCard({ day, dayIndex }: { day: TripDayItem; dayIndex: number }) {
  const editor = useTripEditor();
  const edit = () => editDay(editor, dayIndex);
  // Three cases follow from this: a name is shown as it is; without a name, a day with stops shows
  // a request for a title; without both, a button for adding stops takes the heading's place.
  const name = namesOf(day, editor.trip);
  // A memo of spaces only counts as none and shows the placeholder.
  const memo = day.dayTips?.trim();
  return (
    <section className={styles.card}>
      <p className={styles.line}>
        <strong>D{dayIndex + 1}</strong>
        {dayFacts(day).map(fact => (
          <span key={fact}>{fact}</span>
        ))}
      </p>
      <IconButton label={`编辑第${dayIndex + 1}天`} className={styles.edit} onClick={edit}>
        <SquarePen size={20} />
      </IconButton>
      <div className={styles.words}>
        <button type="button" className={styles.open} aria-label="编辑标题和备忘录" onClick={edit} />
        {name || day.dayPoiList.length ? (
          <h2 className={name ? styles.name : styles.missing}>{name || '请填写今日标题'}</h2>
        ) : (
          <button type="button" className={styles.missing} onClick={() => pickStops(editor, dayIndex)}>
            暂无安排 点此添加
          </button>
        )}
        <div className={styles.memo}>
          <p>{memo || '今天的备忘录记录在这里...'}</p>
          <ChevronRight size={16} />
          {day.clientImageList.length > 0 && <Photos images={day.clientImageList} className={styles.photos} />}
        </div>
      </div>
    </section>
  );
}
