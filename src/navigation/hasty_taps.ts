import { nav } from './navigator';

interface Touch {
  time: number;
  x: number;
  y: number;
  isBackItem: boolean;
}

/** Quick taps at one place are all meant for the page of the first tap. On another page they do nothing. */
export function ignoreHastyTaps() {
  let meant = nav.top;
  let last: Touch | undefined;
  // Counts touches, not clicks: a disabled button has no clicks.
  const touch = (event: PointerEvent) => {
    const next = touchOf(event);
    const goesOnBack = last?.isBackItem && next.isBackItem; // each tap on "back" closes one page
    if (!last || !isHasty(last, next) || goesOnBack) meant = nav.top;
    last = next;
  };
  const tap = (event: MouseEvent) => {
    const isByFinger = event.detail > 0;
    if (meant === nav.top || !isByFinger) return;
    event.preventDefault();
    event.stopPropagation();
  };
  addEventListener('pointerdown', touch, { capture: true });
  addEventListener('click', tap, { capture: true });
}

const touchOf = ({ timeStamp, clientX, clientY, target }: PointerEvent): Touch => ({
  time: timeStamp,
  x: clientX,
  y: clientY,
  isBackItem: target instanceof Element && Boolean(target.closest('[aria-label="返回"]')),
});

const isHasty = (last: Touch, next: Touch) =>
  next.time - last.time < 450 && Math.hypot(next.x - last.x, next.y - last.y) < 30;
