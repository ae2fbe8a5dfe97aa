const doubleTapTime = 300;

/**
 * Passes on single taps only. A second tap soon after makes a double tap, which zooms. If the finger touches something
 * outside of the map first, the tap counts as single at once.
 */
export function singleTap<E>(map: HTMLElement, onTap: (event: E) => void) {
  let waiting: { event: E } | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => {
    clearTimeout(timer);
    removeEventListener('pointerdown', nextTouch, true);
    waiting = undefined;
  };
  const settle = () => {
    const tapped = waiting;
    cancel();
    if (tapped) onTap(tapped.event);
  };
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(settle, doubleTapTime);
  };
  const nextTouch = ({ target }: PointerEvent) => {
    if (map.contains(target as Node)) wait();
    else settle();
  };
  const tap = (event: E) => {
    const isSecond = waiting !== undefined;
    cancel();
    if (isSecond) return;
    waiting = { event };
    wait();
    addEventListener('pointerdown', nextTouch, true);
  };
  return { tap, cancel };
}
