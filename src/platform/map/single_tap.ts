const doubleTapTime = 300;

/** Passes on taps that stay alone; a second one soon after makes a double tap, which zooms. */
export function singleTap<E>(onTap: (event: E) => void) {
  let waiting: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => {
    clearTimeout(waiting);
    waiting = undefined;
  };
  const tap = (event: E) => {
    const isSecond = waiting !== undefined;
    cancel();
    if (isSecond) return;
    waiting = setTimeout(() => {
      waiting = undefined;
      onTap(event);
    }, doubleTapTime);
  };
  return { tap, cancel };
}
