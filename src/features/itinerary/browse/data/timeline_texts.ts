import type { TripDayItem } from '../../trip/data/trip_models';
import { clockText, minutesOf } from './clock';

/** The planned time of a stop: "09:00-10:30", or only "09:00" if the stop takes no time. */
export function plannedTimes({ startTime, dayPoiList }: TripDayItem, index: number): string {
  const start = minutesOf(startTime);
  if (start === undefined) return '';
  const before = dayPoiList.slice(0, index).reduce((sum, { useTime = 0, duration = 0 }) => sum + useTime + duration, 0);
  const begin = start + before;
  const [from, to] = [begin, begin + (dayPoiList[index]?.useTime ?? 0)].map(clockText);
  return from === to ? `${from}` : `${from}-${to}`;
}
