import { ChevronLeft, ChevronRight, type LucideIcon } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { twoDigits } from '../utils/two_digits';
import { Button } from './button';
import styles from './journey_tabs.module.css';
import { Skeleton } from './skeleton';

/** The tab that shows the whole journey; the days count from 0. */
export const overview = -1;

interface Props {
  tab: number;
  openTab: (tab: number) => void;
}
interface BarProps extends Props {
  /** The two lines of each day's tab. */
  days: readonly { first: string; second: string }[];
}

/** The tabs of the overview and the days, at the top of the page. The row scrolls to a tab that opens elsewhere. */
export function JourneyTabBar({ days, tab, openTab }: BarProps) {
  const bar = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const row = bar.current as HTMLElement;
    const selected = row.children[tab + 1] as HTMLElement | undefined;
    if (!selected) return;
    const [left, right] = [selected.offsetLeft - 12, selected.offsetLeft + selected.offsetWidth + 12];
    const hidden = Math.min(0, left - row.scrollLeft) || Math.max(0, right - row.scrollLeft - row.clientWidth);
    if (hidden) row.scrollTo({ left: row.scrollLeft + hidden, behavior: 'smooth' });
  }, [tab]);

  return (
    <div ref={bar} className={styles.bar} role="tablist">
      <Tab isSelected={tab === overview} first="路书" second="概览" onTap={() => openTab(overview)} />
      {days.map((day, i) => (
        <Tab key={i} isSelected={tab === i} {...day} onTap={() => openTab(i)} />
      ))}
    </div>
  );
}
/** "D01". */
export const dayMark = (index: number) => `D${twoDigits(index + 1)}`;

interface TabProps {
  isSelected: boolean;
  first: string;
  second: string;
  onTap: () => void;
}

const Tab = ({ isSelected, first, second, onTap }: TabProps) => (
  <button type="button" role="tab" aria-selected={isSelected} className={styles.tab} onClick={onTap}>
    <span data-lines="1">{first}</span>
    <span data-lines="1">{second}</span>
  </button>
);

/** The bar while the journey loads. */
export const LoadingTabBar = () => (
  <div className={`${styles.bar} ${styles.loading}`}>
    {Array.from({ length: 6 }, (_, i) => (
      <Skeleton key={i} width="0.8rem" height="0.52rem" />
    ))}
  </div>
);

/** The buttons in the footer that lead to the next day and back. On the last day "back" keeps its place. */
export const DayButtons = ({ dayCount, tab, openTab }: Props & { dayCount: number }) => (
  <>
    <Button look="dark" onClick={() => openTab(tab - 1)}>
      <Arrow icon={ChevronLeft} />
      {tab === 0 ? '路书概览' : '上一天'}
    </Button>
    {dayCount > 1 && (
      <Button className={tab < dayCount - 1 ? undefined : styles.gone} onClick={() => openTab(tab + 1)}>
        下一天
        <Arrow icon={ChevronRight} />
      </Button>
    )}
  </>
);

const Arrow = ({ icon: Icon }: { icon: LucideIcon }) => (
  <span className={styles.arrow}>
    <Icon size={13} strokeWidth={2.6} />
  </span>
);
