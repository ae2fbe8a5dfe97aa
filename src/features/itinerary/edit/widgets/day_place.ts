import { animateScroll, scrollTopOf } from '../../../../utils/animated_scroll';
import { painted } from '../../../../utils/promises';
import type { TripPoiItem } from '../../trip/data/trip_models';
import type { DayPlace } from './trip_editor';

/** So many pixels stay free between a stop and what it was brought to. */
const gap = 8;

/**
 * Scrolls the sheet's content, in which the trip's panel and the tabs, which stay at the top, lie above the day. Stops
 * are found by their `data-stop`; they may be drawn a few frames later than the day itself.
 */
export async function scrollToDayPlace(
  scroller: HTMLElement,
  stops: readonly TripPoiItem[],
  at: DayPlace,
  isCurrent: () => boolean,
) {
  const [panel, tabs] = scroller.children as unknown as HTMLElement[];
  // The panel stays where it is: tabs that were at the top still are.
  scroller.scrollTop = Math.min(scroller.scrollTop, panel?.offsetHeight ?? 0);
  const stop = typeof at === 'number' ? stops[at] : undefined;
  const target = stop ?? (at === 'top' ? undefined : stops.at(-1));
  for (let frame = 0; target && frame < 8 && isCurrent(); frame++) {
    const element = scroller.querySelector(`[data-stop="${target.editId}"]`);
    if (element) return show(element);
    await painted();
  }

  function show(element: Element) {
    if (stop) {
      const top = scrollTopOf(element, scroller) - (tabs?.offsetHeight ?? 0) - gap;
      return animateScroll(scroller, { top }, { milliseconds: 220 });
    }
    const hidden = element.getBoundingClientRect().bottom + gap - scroller.getBoundingClientRect().bottom;
    if (hidden > 1) scroller.scrollTop += hidden;
  }
}
