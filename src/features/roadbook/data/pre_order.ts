import type { RoadbookPreOrderOverviewArgs } from '../../../navigation/route_types';
import { toLocalImagePath } from '../../../services/image_files';
import { dayLine } from './book_texts';

/** A document is either a PDF or a picture. */
export function isPdf(address: string): boolean {
  const path = toLocalImagePath(address) ?? address;
  return /^[^?#]*\.pdf(?:[?#]|$)/i.test(path);
}

type Group = RoadbookPreOrderOverviewArgs['groups'][number];

/** The groups, sorted by day. */
export function preOrderDays(groups: readonly Group[]) {
  const days = [...new Set(groups.map(({ dayIndex }) => dayIndex))].sort((a, b) => a - b);
  return days.map(day => {
    const ofDay = groups.filter(({ dayIndex }) => dayIndex === day);
    return { title: dayLine(day, ofDay[0]?.startDate ?? ''), groups: ofDay };
  });
}
