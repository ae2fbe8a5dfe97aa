import { nav } from './navigator';

interface Touch {
  time: number;
  x: number;
  y: number;
  isBackItem: boolean;
}

let last: Touch | undefined;
/** Lies over what opened last. */
let newestCover: HTMLElement | undefined;
let isOnCover = false;
/** When the app heard of the last touch or tap: on a slow phone later than it was. */
let heardAt = 0;

/** Quick taps at one place are all meant for the page of the first tap. On another page they do nothing. */
export function ignoreHastyTaps() {
  let meant = nav.top;
  // Counts touches, not clicks: a disabled button has no clicks.
  const touch = (event: PointerEvent) => {
    heardAt = performance.now();
    const next = touchOf(event);
    const goesOnBack = last?.isBackItem && next.isBackItem; // each tap on "back" closes one page
    if (!last || !isHasty(last, next) || goesOnBack) meant = nav.top;
    last = next;
    isOnCover = event.target === newestCover; // the tap comes later, when the cover may be gone
    if (!isOnCover) newestCover?.remove(); // the user has seen what opened, and uses it
  };
  const tap = (event: MouseEvent) => {
    heardAt = performance.now();
    const isByFinger = event.detail > 0;
    if ((meant === nav.top && !isOnCover) || !isByFinger) return;
    event.preventDefault();
    event.stopPropagation();
  };
  addEventListener('pointerdown', touch, { capture: true });
  addEventListener('click', tap, { capture: true });
}

/**
 * A `ref` for what opens above something else, so that nobody answers it unread. An invisible cover takes the touches:
 * all while the view moves in, then those where the finger was last. If the view opens by itself or after a wait, the
 * cover stays whole, as any touch may still be meant for what was there.
 */
export function untouchedAtFirst(view: HTMLElement | null) {
  const cover = document.createElement('div');
  cover.style.cssText = 'position: absolute; inset: 0; z-index: 99; pointer-events: none';
  cover.onpointerdown = event => event.preventDefault(); // a field keeps its keyboard
  cover.onpointerover = event => {
    if (event.pointerType === 'mouse') cover.remove();
  };
  view?.after(cover); // not over other pages or tabs, which may show by now
  newestCover = cover;

  const whole = { pointerEvents: 'auto', clipPath: 'none' };
  const place = performance.now() - heardAt < 600 && last;
  const { x, y } = cover.getBoundingClientRect();
  const rest = place ? { ...whole, clipPath: `circle(60px at ${place.x - x}px ${place.y - y}px)` } : whole;
  // An animation begins with the first frame, which a slow phone draws late.
  const time = cover.animate([whole, { ...whole, offset: 0.3 }, { ...rest, offset: 0.3 }, rest], 800);
  time.onfinish = () => cover.remove();
  return () => cover.remove();
}

const touchOf = ({ timeStamp, clientX, clientY, target }: PointerEvent): Touch => ({
  time: timeStamp,
  x: clientX,
  y: clientY,
  isBackItem: target instanceof Element && Boolean(target.closest('[aria-label="返回"]')),
});

const isHasty = (last: Touch, next: Touch) =>
  next.time - last.time < 450 && Math.hypot(next.x - last.x, next.y - last.y) < 30;
