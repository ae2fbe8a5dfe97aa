import type { Point } from './places';

/** How near to the edge a finger must come, in pixels. */
const reach = 56;
/** Pixels per second at the edge itself. */
const fastest = 480;

/**
 * Scrolls a little while the finger is near an edge of the scroller, faster if it is nearer; never towards an edge near
 * which the finger started. `scroll-padding` tells how much of an edge is covered, for example by a header.
 */
export function scrollNearEdge(element: Element, start: Point, finger: Point, seconds: number) {
  const scroller = scrollerOf(element);
  if (!scroller) return;
  const style = getComputedStyle(scroller);
  const { left, right, top, bottom } = scroller.getBoundingClientRect();
  const step = (from: number, at: number, low: number, high: number) => {
    const push = Math.max(0, 1 - (high - at) / reach) - Math.max(0, 1 - (at - low) / reach);
    return push * (at - from) > 0 ? Math.min(Math.max(-1, push), 1) * fastest * seconds : 0;
  };
  scroller.scrollBy({
    left: style.overflowX === 'hidden' ? 0 : step(start.x, finger.x, left, right),
    top: step(start.y, finger.y, top + (Number.parseFloat(style.scrollPaddingTop) || 0), bottom),
    behavior: 'instant',
  });
}

function scrollerOf(element: Element | null): Element | undefined {
  for (let scroller = element; scroller; scroller = scroller.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(scroller);
    if (/auto|scroll/.test(overflowX + overflowY)) return scroller;
  }
  return undefined;
}
