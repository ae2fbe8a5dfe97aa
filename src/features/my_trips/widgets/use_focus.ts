import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { useIsOnTop } from '../../../navigation/page_hooks';
import { animateScroll, scrollTopOf } from '../../../utils/animated_scroll';
import { routebookMyTripFocusTargetProvider } from '../data/my_trip_focus';

/**
 * Scrolls to a card while its list focuses on it, and again when the card gets another place in the list. The card then
 * shines until `end` is called, which also ends the focus.
 */
export function useFocus(card: RefObject<HTMLElement | null>, isFocused: boolean, place: number) {
  const isWanted = useIsOnTop() && isFocused;
  const [isShining, setShining] = useState(false);

  const bringIntoView = useEffectEvent(async () => {
    const [element, list] = [card.current, card.current?.parentElement];
    if (!element || !list) return;
    const above = 0.18 * (list.clientHeight - element.offsetHeight);
    await animateScroll(list, { top: scrollTopOf(element, list) - above }, { milliseconds: 420, curve });
    setShining(true);
  });
  useEffect(() => {
    if (isWanted) bringIntoView();
  }, [isWanted, place]);

  const end = () => {
    setShining(false);
    if (isFocused) routebookMyTripFocusTargetProvider().clear();
  };
  return { isShining, end };
}
const curve = 'cubic-bezier(.215,.61,.355,1)';
