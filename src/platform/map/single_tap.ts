const doubleTapTime = 300;

/**
 * Passes on taps that stay alone; a second one soon after makes a double tap, which zooms. A finger that goes on with
 * something beside the map settles at once that the tap was alone.
 */
export function singleTap<E>(map: HTMLElement, onTap: (event: E) => void) {
  let waiting: E | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => {
    clearTimeout(timer);
    removeEventListener('pointerdown', goOn, true);
    waiting = undefined;
  };
  const settle = () => {
    const event = waiting;
    cancel();
    if (event !== undefined) onTap(event);
  };
  const goOn = ({ target }: PointerEvent) => {
    if (!map.contains(target as Node)) settle();
  };
  const tap = (event: E) => {
    const isSecond = waiting !== undefined;
    cancel();
    if (isSecond) return;
    waiting = event;
    timer = setTimeout(settle, doubleTapTime);
    addEventListener('pointerdown', goOn, true);
  };
  return { tap, cancel };
}
