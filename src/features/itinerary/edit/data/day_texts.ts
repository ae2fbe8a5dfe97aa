import { dayOf } from '../../../../utils/calendar_day';
import { fullDate, shortDate, weekdayOf } from '../../../../utils/date_texts';
import { twoDigits } from '../../../../utils/two_digits';
import { longDuration, shortDistance, shortDuration } from '../../../../utils/way_texts';
import { stopName, type TripDayItem, type TripDetail } from '../../trip/data/trip_models';

/** The facts beside a day's number: "05.03 周五" and "13km/1h30min". */
export function dayFacts(day: TripDayItem): string[] {
  const date = [shortDate(day.dayDate) || '--', weekdayOf(day.dayDate)].filter(Boolean).join(' ');
  const way = [shortDistance(day.dayDistance), shortDuration(day.dayDuration)].filter(Boolean).join('/');
  return way ? [date, way] : [date];
}

/** The day's names. The English name is only shown for trips abroad. */
export const namesOf = ({ cnName, enName }: TripDayItem, { inChina }: TripDetail) =>
  [cnName, inChina ? '' : enName].flatMap(name => name?.trim() || []).join(' ');

/** A day in the trip's table of contents: "05.03 | 周五 | 13km/2小时". */
export function contentsLine({ dayDate, dayWeek, dayDistance, dayDuration }: TripDayItem): string {
  const [distance, duration] = [shortDistance(dayDistance), longDuration(dayDuration)];
  const way = distance && duration ? `${distance}/${duration}` : '--/--';
  return [shortDate(dayDate) || '--.--', dayWeek || weekdayOf(dayDate) || '--', way].join(' | ');
}

/** The stops' names without the text in brackets. */
export const contentsNames = ({ dayPoiList }: TripDayItem) =>
  dayPoiList.flatMap(({ cnName = '' }) => cnName.trim().replace(/（[^）]*）|\([^)]*\)|\([^）]*）/g, '') || []);

/** "2024年03月05日 08:07:09" in the phone's time zone. */
export function timeText(time: Date): string {
  const clock = [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':');
  return `${fullDate(dayOf(time))} ${clock}`;
}

/** The number of places on the trip. A place that is visited twice counts once. */
export const placeCount = ({ dayList }: TripDetail) =>
  new Set(
    dayList.flatMap(day =>
      day.dayPoiList.map(stop => (stop.poiUid?.trim() ? `uid:${stop.poiUid.trim()}` : `name:${stopName(stop)}`)),
    ),
  ).size;
