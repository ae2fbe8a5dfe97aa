import { hasWords } from '../../../utils/json';

/** What the user probably wants to ask the advisors. */
export const consultIntention = (tourName: string) => `咨询${tourName.trim() || '自驾小团'}`;

/** Removes empty texts from the server's lists. */
export const filled = (texts: readonly string[]) => texts.filter(hasWords);

export const tourSections = ['简介', '行程', '费用', '须知'] as const;
export type TourSection = (typeof tourSections)[number];

interface Scrolling {
  offset: number;
  /** The highest possible scroll position. */
  end: number;
  barHeight: number;
  /** The position of each section. */
  tops: Readonly<Partial<Record<TourSection, number>>>;
}

/** The section that is being read: the last one that has reached the bar. At the end of the page, the last one. */
export function sectionAt({ offset, end, barHeight, tops }: Scrolling): TourSection {
  if (end - offset <= 190) return '须知';
  return tourSections.findLast(section => offset + barHeight + 1 >= (tops[section] ?? Infinity)) ?? '简介';
}
