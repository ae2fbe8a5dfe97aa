import { onLeavingForeground } from '../../platform/lifecycle';
import type { Point } from './places';

interface Holder {
  /** Asked when the finger comes down. */
  isReady: (touched: Element) => boolean;
  /** The finger has rested long enough. */
  onHold: (finger: Point, touched: Element) => void;
  onMove: (finger: Point) => void;
  /** The finger let go, or the gesture was broken off. */
  onEnd: (isBroken: boolean) => void;
}

/** So many pixels a finger may move while it rests; Chromium scrolls after as many. */
const tremble = 15;

/** Follows a finger that has rested on an element for a while. From then on the browser gets no touches. */
export function followHold(element: HTMLElement, milliseconds: number, holder: Holder): () => void {
  let state: 'free' | 'pressed' | 'held' = 'free';
  let start: Point = { x: 0, y: 0 };
  let press = new AbortController();

  const end = (isBroken: boolean) => {
    const wasHeld = state === 'held';
    state = 'free';
    press.abort();
    if (wasHeld) holder.onEnd(isBroken);
  };
  const begin = (event: PointerEvent) => {
    const touched = event.target as Element;
    if (state !== 'free' || !event.isPrimary || event.button || !holder.isReady(touched)) return;
    state = 'pressed';
    start = { x: event.clientX, y: event.clientY };
    const timer = setTimeout(() => {
      state = 'held';
      ignoreClick();
      holder.onHold(start, touched);
    }, milliseconds);

    press = new AbortController();
    const { signal } = press;
    const stopWatching = onLeavingForeground(() => end(true));
    signal.addEventListener('abort', () => {
      clearTimeout(timer);
      stopWatching();
    });
    // What was touched may leave the page meanwhile: then its events come to itself alone, and the pointer's to the window.
    touched.addEventListener('touchmove', keep, { passive: false, signal });
    addEventListener('pointermove', move, { signal });
    addEventListener('pointerup', () => end(false), { signal });
    addEventListener('pointercancel', () => end(true), { signal });
    addEventListener('pointerdown', () => end(true), { signal, capture: true }); // another finger
  };
  const move = (event: PointerEvent) => {
    const finger = { x: event.clientX, y: event.clientY };
    if (state === 'held') holder.onMove(finger);
    else if (Math.hypot(finger.x - start.x, finger.y - start.y) > tremble) end(true);
  };

  const listening = new AbortController();
  const { signal } = listening;
  element.addEventListener('pointerdown', begin, { signal });
  const keep = (event: Event) => state === 'held' && event.preventDefault();
  element.addEventListener('touchmove', keep, { passive: false, signal });
  element.addEventListener('contextmenu', event => state !== 'free' && event.preventDefault(), { signal });
  return () => {
    listening.abort();
    end(true);
  };
}

/** After a hold, lifting the finger is no tap. Later taps work again. */
function ignoreClick() {
  const next = new AbortController();
  const swallow = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
  };
  addEventListener('click', swallow, { capture: true, signal: next.signal });
  addEventListener('pointerdown', () => next.abort(), { capture: true, signal: next.signal });
}
