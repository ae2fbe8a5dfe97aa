import { nav } from './navigator';

/** The second of two hasty taps is not meant for the page that the first one has opened or uncovered. */
export function ignoreHastyTaps() {
  let tapped = nav.top;
  let last: MouseEvent | undefined;
  const check = (event: MouseEvent) => {
    if (!last || !isHasty(last, event)) tapped = nav.top;
    last = event;
    // Dialogs that follow each other have their buttons at one place: there a quick tap may be an answer.
    if (tapped === nav.top || nav.top.kind === 'popup') return;
    event.preventDefault();
    event.stopPropagation();
  };
  addEventListener('click', check, { capture: true });
}

/** The browser's own count of taps also takes in later ones on other places. */
const isHasty = (last: MouseEvent, next: MouseEvent) =>
  next.timeStamp - last.timeStamp < 300 && Math.hypot(next.clientX - last.clientX, next.clientY - last.clientY) < 30;
