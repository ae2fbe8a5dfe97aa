import { useEffect, useEffectEvent, useState } from 'react';
import { overview } from './journey_tabs';

/** Opens the overview or a day, there at the place where the plan sees the traveller now. */
export type OpenTab = (tab: number, options?: { atPresentStop?: boolean }) => void;

/** Which tab of a journey shows: the overview, until the traveller's present day is known. */
export function useJourneyTab(presentDay: number | undefined, onFollowed: () => void) {
  /** Each jump to the present stop has a number of its own; a tab that is merely opened has 0. */
  const [view, setView] = useState({ tab: overview, jump: 0 });
  const openTab: OpenTab = (tab, { atPresentStop = false } = {}) =>
    setView(last => ({ tab, jump: atPresentStop ? last.jump + 1 : 0 }));
  const follow = useEffectEvent((dayIndex: number) => {
    openTab(dayIndex, { atPresentStop: true });
    onFollowed();
  });
  useEffect(() => {
    if (presentDay !== undefined) follow(presentDay);
  }, [presentDay]);
  return { ...view, openTab };
}
