/*
 * Builds the two texts of a day's header, a title and a line of facts, leaving out the parts that
 * are not known.
 */
import { longWeekday, shortDate } from '../../../../utils/date_texts';
import { shortDistance, shortDuration } from '../../../../utils/way_texts';
import type { TripDayItem } from '../../trip/data/trip_models';

/** Both names of a day. */
export const dayTitle = ({ cnName, enName }: Pick<TripDayItem, 'cnName' | 'enName'>) =>
  [cnName, enName].flatMap(name => name?.trim() || []).join(' ') || '今日暂无标题';

/** The first line of a day's header: "05.01 | 星期四 | 120km/5h30min". */
export function headerLine({ dayDate, dayWeek, dayDistance, dayDuration }: TripDayItem): string {
  const date = shortDate(dayDate);
  const distance = shortDistance(dayDistance);
  // The weekday needs a date and the duration needs a distance: a day with only a duration of 90
  // adds nothing, while 12 km without a duration gives "12km/".
  return [date, date && longWeekday(dayWeek), distance && `${distance}/${shortDuration(dayDuration)}`]
    .filter(part => part?.trim())
    .join(' | ');
}
