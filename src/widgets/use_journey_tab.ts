import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useIsOnTop } from '../navigation/page_hooks';
import { presentDayIndex } from '../utils/calendar_day';
import { overview } from './journey_tabs';
import { useToday } from './use_today';

/** Opens the overview or a day, there at the place where the plan sees the traveller now. */
export type OpenTab = (tab: number, options?: { atPresentStop?: boolean }) => void;

/**
 * Which tab of a journey shows: the overview, or the present one of the days that the traveller follows. The page goes
 * there once, however often the journey is loaded, and again when the mode is turned on or another day has come.
 */
export function useJourneyTab(followedDays: readonly { dayDate?: string }[] = []) {
  const presentDay = presentDayIndex(followedDays, useToday());
  /** Each jump to the present stop has a number of its own; a tab that is merely opened has 0. */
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
