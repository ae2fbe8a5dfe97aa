import { nav } from './navigator';

/** The second of two hasty taps is not meant for what the first one has opened or uncovered. */
export function ignoreHastyTaps() {
  let tapped = nav.top;
  let last: MouseEvent | undefined;
  const check = (event: MouseEvent) => {
    if (!last || !isHasty(last, event)) tapped = nav.top;
    last = event;
    if (tapped === nav.top) return;
    event.preventDefault();
    event.stopPropagation();
  };
  addEventListener('click', check, { capture: true });
}

/** The browser's own count of taps also takes in later ones on other places. */
const isHasty = (last: MouseEvent, next: MouseEvent) =>
  next.timeStamp - last.timeStamp < 300 && Math.hypot(next.clientX - last.clientX, next.clientY - last.clientY) < 30;
