import { arrangements, type Box, dropNear, type Point } from './places';
import { scrollNearEdge } from './scroll_near_edge';

interface Lift {
  /** The position of the item under the finger. */
  held: number;
  finger: Point;
  othersStay: boolean;
  /** Selects elements outside of the list on which the item can be dropped. */
  targets?: string | undefined;
}

/**
 * An item of a list that follows a finger while the others make room. Only `translate` changes. The items are measured
 * again when the list changes its size: rows get their real size only once they were on the screen.
 */
export class Sorting {
  /** The item would drop before this position. It is a position in the old order. */
  to = -1;
  /** The element outside of the list on which the item would drop. */
  target: HTMLElement | undefined;
  finger: Point;

  private readonly items: HTMLElement[];
  private boxes: Box[] = [];
  private places: Point[][] = [];
  private measuredSize = 0;
  /** From the corner of the held item to the finger. */
  private readonly grip: Point;
  private frame = 0;
  private lastFrame = performance.now();

  constructor(
    private readonly list: HTMLElement,
    readonly lift: Lift,
  ) {
    const { held, finger } = lift;
    this.finger = finger;
    this.items = itemsOf(list);
    this.measure();
    this.grip = minus(minus(finger, cornerOf(list)), this.boxes[held] as Box);

    list.dataset['sorting'] = '';
    for (const item of this.items) item.dataset['makesRoom'] = '';
    this.items[held]?.setAttribute('data-lifted', '');
    this.frame = requestAnimationFrame(this.step);
  }

  /** Whether the list still shows the same items. */
  get isCurrent() {
    const items = itemsOf(this.list);
    return items.length === this.items.length && items.every((item, i) => item === this.items[i]);
  }

  /** Whether a drop changes the order. */
  get hasOtherOrder() {
    const { finger, held } = this.lift;
    return this.finger !== finger && this.to !== held;
  }

  /** Ends the drag. `change` must draw the new order at once. Then all items glide to their new places. */
  end(change: () => void) {
    cancelAnimationFrame(this.frame);
    this.place();
    // Compares the grips, because an item may look different at its new place.
    const grips = this.items.map(item => item.querySelector('[data-grip]') ?? item);
    const seen = grips.map(grip => grip.getBoundingClientRect());
    change();
    this.aimAt(undefined);
    delete this.list.dataset['sorting'];
    for (const item of this.items) {
      item.style.translate = '';
      item.style.transformOrigin = '';
      delete item.dataset['makesRoom'];
      delete item.dataset['lifted'];
      delete item.dataset['aimedAt'];
    }
    const now = grips.map(grip => grip.getBoundingClientRect());
    this.items.forEach((item, i) => {
      glide(item, seen[i] as DOMRect, now[i] as DOMRect, i === this.lift.held);
    });
  }

  private step = (now: number) => {
    const { finger, list, lift } = this;
    const under = lift.targets && document.elementFromPoint(finger.x, finger.y)?.closest<HTMLElement>(lift.targets);
    this.aimAt(under || undefined);
    scrollNearEdge(this.target ?? list, lift.finger, finger, Math.min((now - this.lastFrame) / 1000, 0.05));
    this.lastFrame = now;
    if (sizeOf(list) !== this.measuredSize) this.measure();
    this.place();
    this.frame = requestAnimationFrame(this.step);
  };

  private aimAt(target: HTMLElement | undefined) {
    if (target === this.target) return;
    this.target?.removeAttribute('data-aimed-at');
    target?.setAttribute('data-aimed-at', '');
    this.list.dataset['sorting'] = target ? 'out' : '';
    this.target = target;
  }

  private measure() {
    const origin = cornerOf(this.list);
    this.boxes = this.items.map(item => {
      const { x, y, width, height } = item.getBoundingClientRect();
      return { ...minus(minus({ x, y }, origin), translationOf(item)), width, height };
    });
    this.places = arrangements(this.boxes, this.lift.held);
    this.measuredSize = sizeOf(this.list);
    this.to = -1; // so that `place` makes room again
  }

  private place() {
    const { held } = this.lift;
    const free = minus(minus(this.finger, cornerOf(this.list)), this.grip);
    const { to, corner } = this.target ? { to: held, corner: free } : dropNear(this.places, held, free);
    if (to !== this.to) this.makeRoom(to);
    const { x, y } = minus(corner, this.boxes[held] as Box);
    const { style } = this.items[held] as HTMLElement;
    style.translate = `${x}px ${y}px`;
    style.transformOrigin = `${this.grip.x}px ${this.grip.y}px`;
  }

  private makeRoom(to: number) {
    this.to = to;
    const { held, othersStay } = this.lift;
    this.items.forEach((item, i) => {
      if (othersStay) item.toggleAttribute('data-aimed-at', i !== held && i === (to > held ? to - 1 : to));
      if (othersStay || i === held) return;
      const { x, y } = minus(this.places[to]?.[i] as Point, this.boxes[i] as Box);
      item.style.translate = x || y ? `${x}px ${y}px` : '';
    });
  }
}

/** The children that have a place in the order. */
export const itemsOf = (list: HTMLElement) =>
  [...list.children].filter((child): child is HTMLElement => !child.hasAttribute('data-stays'));

const minus = (a: Point, b: Point): Point => ({ x: a.x - b.x, y: a.y - b.y });
const sizeOf = (list: HTMLElement) => list.scrollWidth + list.scrollHeight;

/** Where the list's content begins on the screen. This includes how far it is scrolled. */
function cornerOf(list: HTMLElement): Point {
  const { x, y } = list.getBoundingClientRect();
  return { x: x - list.scrollLeft, y: y - list.scrollTop };
}

/** How far an item is moved at this moment. */
function translationOf(item: HTMLElement): Point {
  const [x = 0, y = 0] = getComputedStyle(item)
    .translate.split(' ')
    .map(text => Number.parseFloat(text) || 0);
  return { x, y };
}

/** Moves an item from the old place of its grip to the new one. */
function glide(item: HTMLElement, from: DOMRect, to: DOMRect, isOnTop: boolean) {
  if (!to.width || (Math.hypot(from.x - to.x, from.y - to.y) < 1 && from.width === to.width)) return;
  const start = { translate: `${from.x - to.x}px ${from.y - to.y}px`, scale: from.width / to.width };
  const { x, y } = minus(to, item.getBoundingClientRect());
  const layer = { transformOrigin: `${x}px ${y}px`, zIndex: isOnTop ? 3 : 'auto' };
  item.animate([{ ...start, ...layer }, layer], { duration: 200, easing: 'ease-out' });
}
