/*
 * Draws the trip's days as sortable cards and keeps no state of its own: the chosen index and the
 * days come from the caller, and each gesture goes back through a callback. A lift, a tap on a
 * card and a tap on its grip all report through `onSelect`. A drop goes through `onMove`, after
 * the target is turned from a gap before the removal into a final index: day 0 dropped at gap 3
 * ends at index 2, while day 3 dropped at gap 1 ends at index 1.
 */
import { ChevronRight, Menu } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { RoundCheck } from '../../../../widgets/round_check';
import { Sortable } from '../../../../widgets/sortable/sortable';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import type { TripDayItem } from '../../trip/data/trip_models';
import { contentsLine, contentsNames } from '../data/day_texts';
import styles from './contents_list.module.css';

interface Props {
  days: readonly TripDayItem[];
  /**
   * Zero-based, while the cards show `i + 1`: 2 marks the card D3. With undefined no card is
   * marked.
   */
  selected: number | undefined;
  /**
   * A tap on the chosen card passes undefined and so clears the choice. A tap on its grip passes
   * the index again, so the card stays chosen.
   */
  onSelect: (dayIndex: number | undefined) => void;
  /** A day was dragged. Both numbers are indexes among all days. */
  onMove: (from: number, to: number) => void;
}

/** The trip's contents: a card for each day, which can be chosen and dragged. */
export const ContentsList = ({ days, selected, onSelect, onMove }: Props) => (
  <AppTextScaleScope>
    <Sortable className={styles.list} onLift={onSelect} onMove={(from, to) => onMove(from, to > from ? to - 1 : to)}>
      {days.map((day, i) => (
        <DayCard
          key={day.editId ?? i}
          day={day}
          number={i + 1}
          isSelected={i === selected}
          onTap={() => onSelect(i === selected ? undefined : i)}
          onTapGrip={() => onSelect(i)}
        />
      ))}
    </Sortable>
  </AppTextScaleScope>
);

interface CardProps {
  day: TripDayItem;
  number: number;
  isSelected: boolean;
  onTap: () => void;
  onTapGrip: () => void;
}

function DayCard({ day, number, isSelected, onTap, onTapGrip }: CardProps) {
  const names = contentsNames(day);
  const card = useRef<HTMLElement>(null);
  // Runs on mount and when this card becomes chosen or stops being so, not on every render, so the
  // user can scroll away from the chosen card. `nearest` leaves the list still if the card is
  // already in full view.
  useEffect(() => {
    if (isSelected) card.current?.scrollIntoView({ block: 'nearest' });
  }, [isSelected]);
  return (
    <article ref={card} className={styles.card} data-selected={isSelected || undefined}>
      <button type="button" className={styles.day} aria-pressed={isSelected} onClick={onTap}>
        <RoundCheck isChecked={isSelected} />
        <strong className={styles.title}>
          D{number} {day.cnName?.trim() || '暂无标题'}
        </strong>
        <span className={styles.info}>{contentsLine(day)}</span>
        {names.length > 0 && (
          <span className={styles.names}>
            {names.map((name, i) => (
              <span key={i}>
                {name}
                {i < names.length - 1 && <ChevronRight size={12} />}
              </span>
            ))}
          </span>
        )}
      </button>
      <button type="button" className={styles.grip} data-grip aria-label={`移动第${number}天`} onClick={onTapGrip}>
        <Menu size={18} />
      </button>
    </article>
  );
}
