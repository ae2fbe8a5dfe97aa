import { longWeekday, shortDate } from '../../trip/data/date_texts';
import type { TripDayItem } from '../../trip/data/trip_models';
import { shortDistance, shortDuration } from '../../trip/data/way_texts';

/** Both names of a day. */
export const dayTitle = ({ cnName, enName }: Pick<TripDayItem, 'cnName' | 'enName'>) =>
  [cnName, enName].flatMap(name => name?.trim() || []).join(' ') || '今日暂无标题';

/** What a day's header says of it before the weather: "05.01 | 星期四 | 120km/5h30min". */
export function headerLine({ dayDate, dayWeek, dayDistance, dayDuration }: TripDayItem): string {
  const date = shortDate(dayDate);
  const distance = shortDistance(dayDistance);
  return [date, date && longWeekday(dayWeek), distance && `${distance}/${shortDuration(dayDuration)}`]
    .filter(part => part?.trim())
    .join(' | ');
}
