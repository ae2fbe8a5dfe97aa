const doubleTapTime = 300;

/** Passes on taps that stay alone; a second one soon after makes a double tap, which zooms. */
export function singleTap<E>(onTap: (event: E) => void): (event: E) => void {
  let waiting: ReturnType<typeof setTimeout> | undefined;
  return event => {
    const isSecond = waiting !== undefined;
    clearTimeout(waiting);
    waiting = undefined;
    if (isSecond) return;
    waiting = setTimeout(() => {
      waiting = undefined;
      onTap(event);
    }, doubleTapTime);
  };
}
