import { minutesOf } from '../../itinerary/browse/data/clock';
import { transport } from './day_places';
import { RoadbookDayInfo, type RoadbookDayPoi, type RoadbookDetail } from './roadbook_models';

/** The days of the roadbook. Days that the designer has not finished have only their name and date. */
export const daysOf = ({ dayInfoList, overviewDayList }: RoadbookDetail): readonly RoadbookDayInfo[] =>
  dayInfoList.length
    ? dayInfoList
    : overviewDayList.map(({ dayName, dayDate, dayWeek }) => RoadbookDayInfo.fromJson({ dayName, dayDate, dayWeek }));

/**
 * The index of the place where the traveller should be at this minute. On the way, it is the place that was left last.
 * After the day's plan it is the last place. Journeys by plane, train or bus do not count.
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
