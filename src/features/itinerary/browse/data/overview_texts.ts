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

/** Whole kilometres of the trip, and of a day of it. */
export function mileage(days: readonly TripDayItem[]): { total: number; daily: number } {
  const sum = days.reduce((total, { dayDistance = 0 }) => total + dayDistance, 0);
  return { total: Math.round(sum), daily: Math.round(sum / (days.length || 1)) };
}

/** Finer, the shorter the way: "123公里", "12.3公里", "1.23公里". */
export function distanceLabel(kilometres: number | undefined): string {
  if (kilometres === undefined) return '--';
  return `${kilometres.toFixed(kilometres >= 100 ? 0 : kilometres >= 10 ? 1 : 2)}公里`;
}
export function durationLabel(minutes = 0): string {
  if (minutes <= 0) return '--';
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  return (hours ? `${hours}小时` : '') + (rest ? `${rest}分钟` : '');
}

/** "5月1号"; what is no date stays as it was written. */
export function monthDayCn(date = ''): string {
  const text = date.trim();
  const day = parseDay(text.replace(/[./]/g, '-'));
  const written = day === undefined ? text : dayText(day);
  const [, month, dayOfMonth] = /^(?:\d{4}[-/.])?(\d{1,2})[-/.](\d{1,2})$/.exec(written) ?? [];
  return month ? `${Number(month)}月${Number(dayOfMonth)}号` : text;
}

/** The names of a day's stops, one after the other. */
export const stopChain = ({ dayPoiList }: TripDayItem) =>
  dayPoiList.flatMap(({ cnName }) => cnName?.trim() || []).join(' - ');
