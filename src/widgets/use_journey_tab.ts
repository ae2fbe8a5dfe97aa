import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useIsOnTop } from '../navigation/page_hooks';
import { presentDayIndex } from '../utils/calendar_day';
import { overview } from './journey_tabs';
import { useToday } from './use_today';

/** Opens the overview or a day. `atPresentStop` scrolls to the stop where the traveller should be now. */
export type OpenTab = (tab: number, options?: { atPresentStop?: boolean }) => void;

/**
 * Tells which tab of a journey shows. In travel mode the page goes to the present day: once when it opens, when the
 * mode is turned on, and when a new day begins. Loading the journey again does not move it.
 */
export function useJourneyTab(followedDays: readonly { dayDate?: string }[] = []) {
  const presentDay = presentDayIndex(followedDays, useToday());
  /** Each jump to the present stop has a new number. A tab that opens without a jump has 0. */
  const [view, setView] = useState({ tab: overview, jump: 0 });
  const openTab: OpenTab = (tab, { atPresentStop = false } = {}) =>
    setView(last => ({ tab, jump: atPresentStop ? last.jump + 1 : 0 }));
  const isOnTop = useIsOnTop();
  const followed = useRef<number>(undefined);
  const follow = useEffectEvent(() => {
    if (presentDay === followed.current) return;
    followed.current = presentDay;
    if (presentDay !== undefined) openTab(presentDay, { atPresentStop: true });
  });
  useEffect(() => {
    if (isOnTop) follow();
  }, [isOnTop, presentDay]);
  return { ...view, openTab };
}
