const doubleTapTime = 300;

/**
 * Passes on taps that stay alone; a second one soon after makes a double tap, which zooms. A finger that goes on with
 * something beside the map settles at once that the tap was alone.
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
