import { createContext, use } from 'react';
import { animateScroll, scrollTopOf } from '../../../../utils/animated_scroll';
import type { OpenTab } from '../../../../widgets/use_journey_tab';
import type { RoadbookDetailState } from '../../data/roadbook_detail';
import type { RoadbookDayInfo, RoadbookDayPoi } from '../../data/roadbook_models';

/** What the parts of the reader know about the open roadbook. */
export interface Reader {
  /** Its `detail` is this roadbook. Use this one: the notifier may already hold the roadbook of another page. */
  readonly state: RoadbookDetailState;
  readonly days: readonly RoadbookDayInfo[];
  /** `overview` or a day, counted from 0. */
  readonly tab: number;
  readonly openTab: OpenTab;
  /** Scrolls the open tab to the element with this `data-anchor`. */
  readonly scrollToAnchor: (anchor: string) => void;
}
export const ReaderContext = createContext<Reader | null>(null);
export const useReader = () => use(ReaderContext) as Reader;

/** The anchor of a place. `index` counts the places of the day. */
export const poiAnchor = ({ poiUid }: RoadbookDayPoi, index: number) => `poi-${index}-${poiUid?.trim() || 'custom'}`;
/** The anchor of the overview's list of days. */
export const daysAnchor = 'days';

/** Scrolls to the element, and leaves a tenth of the screen free above it. */
export function scrollToAnchor(scroller: HTMLElement, anchor: string) {
  const element = scroller.querySelector(`[data-anchor="${CSS.escape(anchor)}"]`);
  if (!element) return;
  const top = () => scrollTopOf(element, scroller) - scroller.clientHeight / 10;
  animateScroll(scroller, { top }, { milliseconds: 200 });
}
