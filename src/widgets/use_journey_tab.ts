import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useIsOnTop } from '../navigation/page_hooks';
import { presentDayIndex } from '../utils/calendar_day';
import { overview } from './journey_tabs';
import { useToday } from './use_today';

/** Opens the overview or a day. */
export type OpenTab = (tab: number) => void;

/**
 * Tells which tab of a journey shows. In travel mode the page goes to the present stop: once when it opens, when the
 * mode is turned on, and when a new day begins. Loading the journey again does not move it from a tab that the user has
 * chosen.
 */
export function useJourneyTab(followedDays: readonly { dayDate?: string }[] = []) {
  const today = useToday();
  const presentDay = presentDayIndex(followedDays, today);
  /** Each jump to the present stop has a new number. A tab that opens without a jump has 0. */
  const [view, setView] = useState({ tab: overview, jump: 0, isChosen: false });
  const openTab: OpenTab = tab => setView({ tab, jump: 0, isChosen: true });
  const isOnTop = useIsOnTop();
  /** The date for which the page has last looked for the present day. */
  const followed = useRef<number>(undefined);
  const follow = useEffectEvent(() => {
    const isNew = followed.current !== today;
    followed.current = followedDays.length ? today : undefined;
    if (presentDay !== undefined && (isNew || (!view.isChosen && view.tab !== presentDay)))
      setView(({ jump }) => ({ tab: presentDay, jump: jump + 1, isChosen: false }));
  });
  useEffect(() => {
    if (isOnTop) follow();
  }, [isOnTop, presentDay, today]);
  return { ...view, openTab };
}
