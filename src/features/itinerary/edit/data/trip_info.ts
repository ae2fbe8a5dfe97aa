import { type CalendarDay, parseDay, today } from '../../../../utils/calendar_day';
import { tripKind } from '../../trip/data/trip_kinds';
import type { TripDetail } from '../../trip/data/trip_models';
import { usualAuthor } from './edit_entry';

/** The fields of the page for a trip's basic info. */
export interface TripInfo {
  name: string;
  author: string;
  /** The author's own words about the trip. */
  note: string;
  coverImage: string;
  startDate: CalendarDay;
}

/** Whether the user can change the author. Customized trips and trips of other users keep theirs. */
export const maySign = ({ type, isCollaborator }: TripDetail) => type !== tripKind.customised && !isCollaborator;

export const infoOf = (trip: TripDetail): TripInfo => ({
  name: trip.name,
  author: trip.author?.trim() || (maySign(trip) ? usualAuthor() : ''),
  note: trip.recommendInfo?.content ?? '',
  coverImage: trip.coverImage?.trim() ?? '',
  startDate: parseDay(trip.startDate) ?? today(),
});

/** The reason why these fields cannot be applied. */
export function mistakeIn({ name, author }: TripInfo, trip: TripDetail): string | undefined {
  if (!name.trim()) return '标题不可为空';
  return maySign(trip) && !author.trim() ? '作者不可为空' : undefined;
}

/** The possible starts: from 30 days before the present start or today, whichever is earlier, to 5 years after. */
export function startDates({ startDate }: TripDetail): [first: CalendarDay, last: CalendarDay] {
  const base = Math.min(parseDay(startDate) ?? today(), today());
  return [base - 30, base + 1825];
}
