import { type CalendarDay, parseDay, today } from '../../../../utils/calendar_day';
import { tripKind } from '../../trip/data/trip_kinds';
import type { TripDetail } from '../../trip/data/trip_models';
import { usualAuthor } from './edit_entry';

/** What is written on the page of a trip's basic info. */
export interface TripInfo {
  name: string;
  author: string;
  /** What the author says of the trip. */
  note: string;
  coverImage: string;
  startDate: CalendarDay;
}

/** Customized trips and those of others keep the author that they have. */
export const maySign = ({ type, isCollaborator }: TripDetail) => type !== tripKind.customised && !isCollaborator;

export const infoOf = (trip: TripDetail): TripInfo => ({
  name: trip.name,
  author: trip.author?.trim() || (maySign(trip) ? usualAuthor() : ''),
  note: trip.recommendInfo?.content ?? '',
  coverImage: trip.coverImage?.trim() ?? '',
  startDate: parseDay(trip.startDate) ?? today(),
});

/** Why the trip cannot be left like that. */
export function mistakeIn({ name, author }: TripInfo, trip: TripDetail): string | undefined {
  if (!name.trim()) return '标题不可为空';
  return maySign(trip) && !author.trim() ? '作者不可为空' : undefined;
}

/** A trip may begin a month before it does now, or before today, and in the five years after that. */
export function startDates({ startDate }: TripDetail): [first: CalendarDay, last: CalendarDay] {
  const base = Math.min(parseDay(startDate) ?? today(), today());
  return [base - 30, base + 1825];
}
