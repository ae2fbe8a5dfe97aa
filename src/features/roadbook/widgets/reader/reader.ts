import { createContext, use } from 'react';
import { animateScroll, scrollTopOf } from '../../../../utils/animated_scroll';
import type { OpenTab } from '../../../../widgets/use_journey_tab';
import type { RoadbookDetailState } from '../../data/roadbook_detail';
import type { RoadbookDayInfo, RoadbookDayPoi } from '../../data/roadbook_models';

/** What the parts of the reader know of the roadbook that it shows. */
export interface Reader {
  /** With the roadbook as `detail`. The notifier itself may hold another page's by now. */
  readonly state: RoadbookDetailState;
  readonly days: readonly RoadbookDayInfo[];
  /** `overview` or a day, counted from 0. */
  readonly tab: number;
  readonly openTab: OpenTab;
  /** Scrolls the open tab to the element whose `data-anchor` bears that name. */
  readonly scrollToAnchor: (anchor: string) => void;
}
export const ReaderContext = createContext<Reader | null>(null);
export const useReader = () => use(ReaderContext) as Reader;

/** The anchor of a place, counted among all places of its day. */
export const poiAnchor = ({ poiUid }: RoadbookDayPoi, index: number) => `poi-${index}-${poiUid?.trim() || 'custom'}`;
/** The anchor of the overview's list of days. */
export const daysAnchor = 'days';

/** A tenth of the screen stays free above the element. */
export function scrollToAnchor(scroller: HTMLElement, anchor: string) {
  const element = scroller.querySelector(`[data-anchor="${CSS.escape(anchor)}"]`);
  if (!element) return;
  const top = () => scrollTopOf(element, scroller) - scroller.clientHeight / 10;
  animateScroll(scroller, { top }, { milliseconds: 200 });
}
