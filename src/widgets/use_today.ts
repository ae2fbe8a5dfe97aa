import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useIsOnTop } from '../navigation/page_hooks';
import { onReturningToForeground } from '../platform/lifecycle';
import { today } from '../utils/calendar_day';

/** The present day. It changes only when the app comes back to the foreground, not while somebody reads or writes. */
export function useToday() {
  const [day, setDay] = useState(today);
  useEffect(() => onReturningToForeground(() => setDay(today())), []);
  return day;
}

/** Runs when the calling page shows on another day than before: load there what may be outdated by then. */
export function useNewDay(run: () => void) {
  const today = useToday();
  const isOnTop = useIsOnTop();
  const seen = useRef(today);
  const act = useEffectEvent(run);
  useEffect(() => {
    if (!isOnTop || seen.current === today) return;
    seen.current = today;
    act();
  }, [isOnTop, today]);
}
