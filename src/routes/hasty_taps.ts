import { nav } from './navigator';

/** The second of two hasty taps is not meant for what the first one has opened or uncovered. */
export function ignoreHastyTaps() {
  let tapped = nav.top;
  const check = (event: MouseEvent) => {
    // The browser counts the taps that quickly follow each other at one spot.
    if (event.detail < 2) tapped = nav.top;
    if (tapped === nav.top) return;
    event.preventDefault();
    event.stopPropagation();
  };
  addEventListener('click', check, { capture: true });
}
