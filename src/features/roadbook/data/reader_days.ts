import { minutesOf } from '../../itinerary/browse/data/clock';
import { transport } from './day_places';
import { RoadbookDayInfo, type RoadbookDayPoi, type RoadbookDetail } from './roadbook_models';

/** The days that can be opened. Where the designer has not filled them in yet, they have their names and dates. */
export const daysOf = ({ dayInfoList, overviewDayList }: RoadbookDetail): readonly RoadbookDayInfo[] =>
  dayInfoList.length
    ? dayInfoList
    : overviewDayList.map(({ dayName, dayDate, dayWeek }) => RoadbookDayInfo.fromJson({ dayName, dayDate, dayWeek }));

/**
 * Where the traveller is by the plan at a minute of the day: at a place or on the way from it, else behind the last one
 * once the day's plan is over. Journeys by plane, train or bus do not count.
 */
export function presentPlace(places: readonly RoadbookDayPoi[], now: number): number | undefined {
  const times = places.map(({ type, time, duration = 0 }) => {
    if (type === transport || !time?.trim()) return {};
    const [start = '', end = start] = time.split('-');
    const left = minutesOf(end);
    return { start: minutesOf(start), end: left === undefined ? undefined : left + duration };
  });
  const present = times.findIndex(({ start = Infinity, end = -Infinity }) => start <= now && now <= end);
  if (present >= 0) return present;
  const last = times.findLastIndex(({ end }) => end !== undefined);
  return (times[last]?.end ?? Infinity) < now ? last : undefined;
}
