export interface Drag {
  /** Pixels from where the finger came down. */
  x: number;
  y: number;
  /** How fast the finger moved at the end, in pixels per second. */
  speedX: number;
  speedY: number;
}

type Direction = 'down' | 'upright' | 'sideways';

interface Follower {
  /** Called when the finger touches the element. False ignores this drag. */
  isReady?: () => boolean;
  /** Also takes over during a gesture, once the content under the finger is at its top. The drag counts from there. */
  isPatient?: boolean;
  onMove?: (drag: Drag) => void;
  /** The finger let go; everything is 0 when the drag was broken off. */
  onEnd: (drag: Drag) => void;
}

const nowhere: Drag = { x: 0, y: 0, speedX: 0, speedY: 0 };
/** A finger may move so many pixels and still tap. */
const tremble = 4;

/**
 * Follows a finger that drags an element, but only if nothing under the finger scrolls in that direction. The browser
 * does not get these touches. With `touch-action` instead, Chromium ignores the tap after a fling.
 */
export function followDrag(element: HTMLElement, direction: Direction, follower: Follower): () => void {
  const { isReady = () => true, isPatient = false, onMove, onEnd } = follower;
  let points: { x: number; y: number; time: number }[] = [];
  let isOurs = false;

  const add = (event: TouchEvent): Drag => {
    const { clientX: x = 0, clientY: y = 0 } = event.changedTouches[0] ?? {};
    const time = event.timeStamp;
    points.push({ x, y, time });
    const start = points[0] ?? { x, y, time };
    const recent = points.find(point => time - point.time < 100) ?? start;
    const seconds = (time - recent.time) / 1000 || 1;
    return { x: x - start.x, y: y - start.y, speedX: (x - recent.x) / seconds, speedY: (y - recent.y) / seconds };
  };
  const begin = (event: TouchEvent) => {
    end(event); // another finger breaks it off
    if (event.touches.length > 1 || !isReady()) return;
    if (isPatient || isFree(event.target as Element, element, direction)) add(event);
  };
  const move = (event: TouchEvent) => {
    if (!points.length) return;
    const drag = add(event);
    const [x, y] = [Math.abs(drag.x), Math.abs(drag.y)];
    if (!isOurs) {
      if (Math.max(x, y) < tremble) return;
      if (isPatient && y > x && (drag.y < 0 || !isFree(event.target as Element, element, direction))) {
        points = points.slice(-1);
        return;
      }
      // If the browser or an inner element has begun to follow the finger, it keeps the rest of the gesture.
      const isTaken =
        event.defaultPrevented || !(event.cancelable || isPatient) || (drag.x < 0 && isOnRow(event.target as Element));
      isOurs = !isTaken && { down: drag.y > x, upright: y > x, sideways: x > y }[direction];
      if (!isOurs) {
        points = [];
        return;
      }
    }
    if (event.cancelable) event.preventDefault();
    onMove?.(drag);
  };
  const end = (event: TouchEvent) => {
    if (isOurs) onEnd(event.type === 'touchend' ? add(event) : nowhere);
    isOurs = false;
    points = [];
  };

  const listening = new AbortController();
  const { signal } = listening;
  element.addEventListener('touchstart', begin, { passive: true, signal });
  element.addEventListener('touchmove', move, { passive: false, signal });
  element.addEventListener('touchend', end, { signal });
  element.addEventListener('touchcancel', end, { signal });
  return () => listening.abort();
}

/** Whether no element from the touched one outwards scrolls that way or follows such drags itself. */
function isFree(touched: Element, outermost: Element, direction: Direction): boolean {
  const ownActions = ['none', direction === 'sideways' ? 'pan-y' : 'pan-x'];
  for (let element: Element | null = touched; element; element = element.parentElement) {
    const { overflowX, touchAction } = getComputedStyle(element);
    const canScroll =
      direction === 'sideways'
        ? element.scrollWidth > element.clientWidth && ['auto', 'scroll'].includes(overflowX) && !isClosedRow(element)
        : element.scrollTop > 0;
    if (canScroll || ownActions.includes(touchAction)) return false;
    if (element === outermost) break;
  }
  return true;
}

/** A closed row opens only to the left. So the elements around it may follow a drag to the right. */
const isClosedRow = (element: Element) => element.matches('[data-swipe-cell]') && element.scrollLeft <= 0;
const isOnRow = (touched: Element) => touched.closest('[data-swipe-cell]') !== null;
