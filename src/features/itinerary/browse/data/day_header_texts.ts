import type { TripDayItem } from '../../trip/data/trip_models';

/** Both names of a day. */
export const dayTitle = ({ cnName, enName }: Pick<TripDayItem, 'cnName' | 'enName'>) =>
  [cnName, enName].flatMap(name => name?.trim() || []).join(' ') || '今日暂无标题';

/** "05.01"; what is no date stays as it was written. */
export function headerDate(date = ''): string {
  const [, month, day] = date.split('-');
  return month !== undefined && day !== undefined ? `${month}.${day}` : date;
}

/** "450m" or "2km". */
export const shortDistance = (kilometres = 0) =>
  kilometres <= 0 ? '' : kilometres < 1 ? `${Math.round(kilometres * 1000)}m` : `${Math.round(kilometres)}km`;

/** "45min", "1h" or "1h30min". */
export function shortDuration(minutes = 0): string {
  if (minutes <= 0) return '';
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  return (hours ? `${hours}h` : '') + (rest ? `${rest}min` : '');
}

/** What a day's header says of it before the weather: "05.01 | 星期四 | 120km/5h30min". */
export function headerLine({ dayDate, dayWeek, dayDistance, dayDuration }: TripDayItem): string {
  const date = headerDate(dayDate);
  const distance = shortDistance(dayDistance);
  return [date, date && longWeekdayLabel(dayWeek), distance && `${distance}/${shortDuration(dayDuration)}`]
    .filter(part => part?.trim())
    .join(' | ');
}

/** "周四" and "星期四" are both "星期四". */
export const longWeekdayLabel = (weekday = '') =>
  weekday
    .trim()
    .replace(/^周天$/, '星期日')
    .replace(/^周(?=[日一二三四五六]$)/, '星期');
