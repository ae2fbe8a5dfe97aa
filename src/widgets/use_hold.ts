import { type RefObject, useEffect, useEffectEvent } from 'react';
import { nav } from '../navigation/navigator';
import { AppHapticFeedback } from '../platform/haptics';
import { followHold } from './sortable/follow_hold';

/** Runs when a finger has rested on the element for a while; lifting it then is no tap. */
export function useHold(element: RefObject<HTMLElement | null>, onHold: () => void) {
  const hold = useEffectEvent(onHold);
  useEffect(
    () =>
      followHold(element.current as HTMLElement, 450, {
        isReady: () => true,
        onHold: () => {
          AppHapticFeedback.selectionClick();
          nav.answer();
          hold();
        },
        onMove: () => {},
        onEnd: () => {},
      }),
    [element],
  );
}
