import { dayText, parseDay } from '../../../../utils/calendar_day';
import type { TripDayItem, TripDetail } from '../../trip/data/trip_models';

export const tripTypes: Readonly<Record<number, string>> = { 1: '专业路书', 2: '定制路书', 3: '自定义路书' };

export const dayCount = ({ dayNumber, dayList }: TripDetail) => (dayNumber >= 1 ? dayNumber : dayList.length);

/** "2024/05/01-2024/05/03（3天）". */
export function dateRange(trip: TripDetail): string {
  const count = dayCount(trip);
  const start = parseDay(trip.startDate);
  const end = trip.endDate || (start !== undefined && count > 0 ? dayText(start + count - 1) : '');
  return `${[trip.startDate ?? '', end].map(date => date.replaceAll('-', '/')).join('-')}（${count}天）`;
}

/** The whole kilometres of the trip, and the average of a day. */
export function mileage(days: readonly TripDayItem[]): { total: number; daily: number } {
  const sum = days.reduce((total, { dayDistance = 0 }) => total + dayDistance, 0);
  return { total: Math.round(sum), daily: Math.round(sum / (days.length || 1)) };
}

/** The names of a day's stops, one after the other. */
export const stopChain = ({ dayPoiList }: TripDayItem) =>
  dayPoiList.flatMap(({ cnName }) => cnName?.trim() || []).join(' - ');
