import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { type CalendarDay, dayText, today } from '../utils/calendar_day';
import { IconButton } from './button';
import styles from './calendar.module.css';
import { SwipeBetween } from './swipe_between';

interface Props {
  selected: CalendarDay;
  /** The days that can be chosen lie between these two. */
  first: CalendarDay;
  last: CalendarDay;
  onSelect: (day: CalendarDay) => void;
}

const dateOf = (day: CalendarDay) => Number(dayText(day).slice(8));
const monthOf = (day: CalendarDay) => day - dateOf(day) + 1; // its first day
const columnOf = (day: CalendarDay) => ((((day + 4) % 7) + 7) % 7) + 1;

/** A month of days to choose one from. */
export function Calendar({ selected, first, last, onSelect }: Props) {
  const [month, setMonth] = useState(monthOf(selected));
  const next = monthOf(month + 31);
  const [year, number] = dayText(month).split('-').map(Number);
  const goBack = () => month > first && setMonth(monthOf(month - 1));
  const goOn = () => next <= last && setMonth(next);
  return (
    <SwipeBetween className={styles.calendar} onNext={goOn} onPrevious={goBack}>
      <header className={styles.header}>
        <IconButton label="上个月" disabled={month <= first} onClick={goBack}>
          <ChevronLeft size={20} />
        </IconButton>
        <h2>
          {year}年{number}月
        </h2>
        <IconButton label="下个月" disabled={next > last} onClick={goOn}>
          <ChevronRight size={20} />
        </IconButton>
      </header>
      <div className={styles.days}>
        {[...'日一二三四五六'].map(weekday => (
          <span key={weekday}>{weekday}</span>
        ))}
        {Array.from({ length: next - month }, (_, i) => month + i).map(day => (
          <button
            key={day}
            type="button"
            style={{ gridColumnStart: columnOf(day) }}
            disabled={day < first || day > last}
            aria-label={`${number}月${dateOf(day)}日`}
            aria-pressed={day === selected}
            aria-current={day === today() ? 'date' : undefined}
            onClick={() => onSelect(day)}
          >
            {dateOf(day)}
          </button>
        ))}
      </div>
    </SwipeBetween>
  );
}
