/*
 * Draws the overview and the trip's days as one scrollable row of tabs. The page context supplies
 * the trip, the open tab and the function that opens another, so this code keeps no selection of
 * its own. A tap goes to the page, and the new number that comes back moves the highlight and
 * scrolls the row.
 */
import { useEffect, useRef } from 'react';
import { longWeekday, monthAndDay } from '../data/shown_trip';
import { overview, useTripPage } from './trip_page';
import styles from './trip_tab_bar.module.css';

/** The overview and the days, over the top of the page. */
export function TripTabBar() {
  const { trip, tab, openTab } = useTripPage();
  const bar = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const row = bar.current as HTMLElement;
    // The overview is the first child, so day 0 is found at index 1.
    const selected = row.children[tab + 1] as HTMLElement | undefined;
    if (!selected) return;
    const [left, right] = [selected.offsetLeft - 12, selected.offsetLeft + selected.offsetWidth + 12];
    // Negative if the tab is cut off on the left, positive on the right, 0 if it fits with its
    // margin of 12. A tab at 300 that is 60 wide ends at 372 with the margin, so an unscrolled row
    // 320 wide moves by 52.
    const hidden = Math.min(0, left - row.scrollLeft) || Math.max(0, right - row.scrollLeft - row.clientWidth);
    if (hidden) row.scrollTo({ left: row.scrollLeft + hidden, behavior: 'smooth' });
  }, [tab]);

  return (
    <div ref={bar} className={styles.bar} role="tablist">
      <Tab isSelected={tab === overview} first="路书" second="概览" onTap={() => openTab(overview)} />
      {trip.dayList.map((day, i) => {
        const date = day.dayDate ?? '';
        // Also the second line of a day without a date, even when it is open: the first day is
        // D01.
        const number = `D${String(i + 1).padStart(2, '0')}`;
        return (
          <Tab
            key={number}
            isSelected={tab === i}
            first={longWeekday(date)}
            second={(tab === i && monthAndDay(date)) || number}
            onTap={() => openTab(i)}
          />
        );
      })}
    </div>
  );
}

interface TabProps {
  isSelected: boolean;
  first: string;
  second: string;
  onTap: () => void;
}

const Tab = ({ isSelected, first, second, onTap }: TabProps) => (
  <button type="button" role="tab" aria-selected={isSelected} className={styles.tab} onClick={onTap}>
    <span>{first}</span>
    <span>{second}</span>
  </button>
);
