import { hasWords } from '../../../utils/json';

/** What the user wants to know of the advisors, as the page guesses it. */
export const consultIntention = (tourName: string) => `咨询${tourName.trim() || '自驾小团'}`;

/** The server leaves gaps in its lists. */
export const filled = (texts: readonly string[]) => texts.filter(hasWords);

export const tourSections = ['简介', '行程', '费用', '须知'] as const;
export type TourSection = (typeof tourSections)[number];

interface Scrolling {
  offset: number;
  /** How far it can be scrolled. */
  end: number;
  barHeight: number;
  /** Where each section begins. */
  tops: Readonly<Partial<Record<TourSection, number>>>;
}

/** The section that is read: the last one that has reached the bar. Near the end it is the last, however short that is. */
export function sectionAt({ offset, end, barHeight, tops }: Scrolling): TourSection {
  if (end - offset <= 190) return '须知';
  return tourSections.findLast(section => offset + barHeight + 1 >= (tops[section] ?? Infinity)) ?? '简介';
}
