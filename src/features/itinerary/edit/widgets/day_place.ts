import { animateScroll, scrollTopOf } from '../../../../utils/animated_scroll';
import { painted } from '../../../../utils/promises';
import type { TripPoiItem } from '../../trip/data/trip_models';
import type { EditView } from '../data/edit_view';

/** Pixels between a stop and the edge that it is scrolled to. */
const gap = 8;

/**
 * Scrolls the content of the sheet: first the trip's panel, then the tabs, which stay at the top, then the day. Stops
 * are found by their `data-stop`.
 */
export async function scrollToDayPlace(
  scroller: HTMLElement,
  stops: readonly TripPoiItem[],
  at: EditView['state']['opened']['at'],
  isCurrent: () => boolean,
) {
  const [panel, tabs] = scroller.children as unknown as HTMLElement[];
  /** Tries again in the next frames, because the target may be drawn later than the rest. */
  const insist = async (scroll: () => boolean, frames = 8) => {
    for (let frame = 0; frame < frames && isCurrent() && !scroll(); frame++) await painted();
  };
  const glideTo = (top: number) => animateScroll(scroller, { top }, { milliseconds: 220 });

  if (typeof at === 'object')
    return insist(() => {
      scroller.scrollTop = at.scrollTop;
      return scroller.scrollTop > at.scrollTop - 1;
    });
  if (at === 'panel') return glideTo(0);
  // If the panel was scrolled out of sight, it stays so, and the tabs stay at the top.
  scroller.scrollTop = Math.min(scroller.scrollTop, panel?.offsetHeight ?? 0);

  const stop = typeof at === 'number' ? stops[at] : undefined;
  const target = stop ?? (at === 'top' ? undefined : stops.at(-1));
  if (!target) return;
  await insist(() => {
    const element = scroller.querySelector<HTMLElement>(`[data-stop="${target.editId}"]`);
    if (!element?.offsetHeight) return false; // no height: the page was covered and is not laid out yet
    const hidden = element.getBoundingClientRect().bottom + gap - scroller.getBoundingClientRect().bottom;
    if (stop) glideTo(scrollTopOf(element, scroller) - (tabs?.offsetHeight ?? 0) - gap);
    else if (hidden > 1) scroller.scrollTop += hidden;
    return true;
  }, 120); // a slow phone draws the end of a long day much later
}
