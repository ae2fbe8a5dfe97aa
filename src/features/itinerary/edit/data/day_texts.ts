import { dayText, parseDay, weekdayText } from '../../../../utils/calendar_day';
import { shortDistance, shortDuration } from '../../browse/data/day_header_texts';
import { stopName, type TripDayItem, type TripDetail } from '../../trip/data/trip_models';

/** "周五", or "--" for what is no date. */
export function weekdayOf({ dayDate }: TripDayItem): string {
  const day = parseDay(dayDate);
  return day === undefined ? '--' : weekdayText(day);
}

/** Month and day as "05/01"; what is no date stays as it was written. */
export function shortDate({ dayDate = '' }: TripDayItem, separator: '/' | '.'): string {
  const day = parseDay(dayDate);
  const text = day === undefined ? dayDate.trim() : dayText(day);
  const [, month, date] = text.split('-');
  return date ? month + separator + date : text;
}

/** What stands beside a day's number: "05.03 周五" and the way, "13km/1h30min". */
export function dayFacts(day: TripDayItem): string[] {
  const weekday = weekdayOf(day);
  const date = `${shortDate(day, '.') || '--'}${weekday === '--' ? '' : ` ${weekday}`}`;
  const way = [shortDistance(day.dayDistance), shortDuration(day.dayDuration)].filter(Boolean).join('/');
  return way ? [date, way] : [date];
}

/** Abroad a day bears its English name, too. */
export const namesOf = ({ cnName, enName }: TripDayItem, { inChina }: TripDetail) =>
  [cnName, inChina ? '' : enName].flatMap(name => name?.trim() || []).join(' ');

/** A day in the trip's contents: "05.03 | 周五 | 13km/2小时". */
export function contentsLine(day: TripDayItem): string {
  const { dayWeek, dayDistance, dayDuration = 0 } = day;
  const [hours, minutes] = [Math.floor(dayDuration / 60), dayDuration % 60];
  const duration = (hours ? `${hours}小时` : '') + (minutes ? `${minutes}分钟` : '');
  const distance = shortDistance(dayDistance);
  const way = distance && duration ? `${distance}/${duration}` : '--/--';
  return [shortDate(day, '.') || '--.--', dayWeek || weekdayOf(day), way].join(' | ');
}

/** The stops' names without what stands in brackets. */
export const contentsNames = ({ dayPoiList }: TripDayItem) =>
  dayPoiList.flatMap(({ cnName = '' }) => cnName.trim().replace(/（[^）]*）|\([^)]*\)|\([^）]*）/g, '') || []);

/** "2024年03月05日 08:07:09", as the phone's clock shows it. */
export function timeText(time: Date): string {
  const [year, month, day, ...clock] = [
    time.getFullYear(),
    time.getMonth() + 1,
    time.getDate(),
    time.getHours(),
    time.getMinutes(),
    time.getSeconds(),
  ].map(number => `${number}`.padStart(2, '0'));
  return `${year}年${month}月${day}日 ${clock.join(':')}`;
}

/** How many places the trip leads to. One that it leads to twice counts once. */
export const placeCount = ({ dayList }: TripDetail) =>
  new Set(
    dayList.flatMap(day =>
      day.dayPoiList.map(stop => (stop.poiUid?.trim() ? `uid:${stop.poiUid.trim()}` : `name:${stopName(stop)}`)),
    ),
  ).size;
