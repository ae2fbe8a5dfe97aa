interface PullDown {
  /** Asked when the finger comes down. */
  isReady: () => boolean;
  onMove: (pixels: number) => void;
  /** The finger let go; speed in pixels per millisecond. */
  onEnd: (pixels: number, speed: number) => void;
}

/** Follows a finger that pulls an element down while nothing under it would scroll or move by itself. */
export function followPullDown(element: HTMLElement, { isReady, onMove, onEnd }: PullDown): () => void {
  let start: { x: number; y: number; time: number } | undefined;
  let pixels = 0;

  const begin = (event: TouchEvent) => {
    const [touch, second] = event.touches;
    const isAlone = touch && !second && isReady() && isAtRest(event.target as Element, element);
    start = isAlone ? { x: touch.clientX, y: touch.clientY, time: event.timeStamp } : undefined;
    pixels = 0;
  };
  const move = (event: TouchEvent) => {
    const [touch] = event.touches;
    if (!start || !touch) return;
    const [aside, down] = [Math.abs(touch.clientX - start.x), touch.clientY - start.y];
    if (!pixels) {
      if (Math.max(aside, Math.abs(down)) < 4) return;
      // What the browser or something within already follows is theirs for the rest of the gesture.
      if (!event.cancelable || event.defaultPrevented || down <= aside) {
        start = undefined;
        return;
      }
    }
    event.preventDefault();
    pixels = Math.max(1, down);
    onMove(pixels);
  };
  const end = (event: TouchEvent) => {
    if (start && pixels) onEnd(pixels, pixels / (event.timeStamp - start.time));
    start = undefined;
  };
  const cancel = () => {
    if (start && pixels) onEnd(0, 0);
    start = undefined;
  };

  const listening = new AbortController();
  const { signal } = listening;
  element.addEventListener('touchstart', begin, { passive: true, signal });
  element.addEventListener('touchmove', move, { passive: false, signal });
  element.addEventListener('touchend', end, { signal });
  element.addEventListener('touchcancel', cancel, { signal });
  return () => listening.abort();
}

/** Whether neither the touched element nor one around it is scrolled, or follows vertical drags itself. */
function isAtRest(touched: Element, outermost: Element): boolean {
  for (let element: Element | null = touched; element; element = element.parentElement) {
    if (element.scrollTop > 0 || ['none', 'pan-x'].includes(getComputedStyle(element).touchAction)) return false;
    if (element === outermost) return true;
  }
  return true;
}
