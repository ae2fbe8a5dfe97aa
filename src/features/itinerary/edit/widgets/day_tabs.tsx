import { CalendarPlus } from 'lucide-react';
import { type ComponentProps, type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { shortDate, weekdayOf } from '../../../../utils/date_texts';
import { followDrag } from '../../../../widgets/follow_drag';
import { Sortable } from '../../../../widgets/sortable/sortable';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import type { TripDayItem } from '../../trip/data/trip_models';
import { unplannedDay } from '../data/stop_changes';
import styles from './day_tabs.module.css';

interface Props {
  days: readonly TripDayItem[];
  /** The day that is shown, or `unplannedDay`. */
  selected: number;
  onSelect: (dayIndex: number) => void;
  /** A day was dragged. Both numbers are indexes among all days. */
  onMove: (from: number, to: number) => void;
  onAdd: () => void;
}

/** The tabs of the days, then the tab of the unplanned stops. A stop can be dropped on each (`data-day`). */
export function DayTabs({ days, selected, onSelect, onMove, onAdd }: Props) {
  const bar = useRef<HTMLDivElement>(null);
  const strip = useRef<HTMLDivElement>(null);
  const touch = useTabInSight(strip, selected);
  // An upward or downward drag on the tabs moves neither the sheet nor its content.
  useEffect(() => followDrag(bar.current as HTMLElement, 'upright', { onEnd: () => {} }), []);
  const select = (dayIndex: number) => {
    if (dayIndex === selected) return;
    touch(dayIndex);
    onSelect(dayIndex);
  };
  const tabOf = (dayIndex: number) => ({
    'data-day': dayIndex,
    'aria-pressed': dayIndex === selected,
    onClick: () => select(dayIndex),
  });
  return (
    <AppTextScaleScope>
      <div ref={bar} className={styles.bar}>
        <div ref={strip} className={styles.strip}>
          <Sortable
            className={styles.days}
            onLift={select}
            onMove={(from, before) => {
              const to = before > from ? before - 1 : before;
              touch(to);
              onMove(from, to);
            }}
          >
            {days.map((day, i) => (
              <Tab
                key={day.editId ?? i}
                {...tabOf(i)}
                data-grip={days.length > 1 || undefined}
                lines={[weekdayOf(day.dayDate) || '--', `D${i + 1}`, shortDate(day.dayDate, '/') || '--']}
              />
            ))}
          </Sortable>
          <Tab {...tabOf(unplannedDay)} lines={['-', '待规划', '-']} />
        </div>
        <button type="button" className={styles.add} aria-label="添加一天" onClick={onAdd}>
          <CalendarPlus size={18} />
        </button>
      </div>
    </AppTextScaleScope>
  );
}

/** Scrolls the selected tab to the middle of the strip, but not when the user has just tapped it there. */
function useTabInSight(strip: RefObject<HTMLElement | null>, selected: number) {
  const touched = useRef<number>(undefined);
  useLayoutEffect(() => {
    const isTouched = touched.current === selected;
    touched.current = undefined;
    const tab = strip.current?.querySelector<HTMLElement>(`[data-day="${selected}"]`);
    if (isTouched || !strip.current || !tab) return;
    strip.current.scrollLeft = tab.offsetLeft + (tab.offsetWidth - strip.current.clientWidth) / 2;
  }, [strip, selected]);
  return (dayIndex: number) => {
    touched.current = dayIndex;
  };
}

const Tab = ({
  lines: [week, title, date],
  ...rest
}: ComponentProps<'button'> & { lines: [string, string, string] }) => (
  <button type="button" className={styles.tab} {...rest}>
    <span>{week}</span>
    <strong>{title}</strong>
    <span>{date}</span>
  </button>
);
