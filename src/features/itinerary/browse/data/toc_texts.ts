import { shortDate, weekdayOf } from '../../../../utils/date_texts';
import { longDuration, shortDistance } from '../../../../utils/way_texts';
import { tripKind } from '../../trip/data/trip_kinds';
import type { TripDayItem, TripDetail, TripPoiItem } from '../../trip/data/trip_models';

export const tocTitle = ({ cnName }: TripDayItem, dayIndex: number) =>
  `D${dayIndex + 1} ${cnName?.trim() || '暂无标题'}`;

/** The date, distance and duration of a day, if they are known. Professional trips have no dates. */
export function tocFacts({ dayDate, dayWeek, dayDistance, dayDuration }: TripDayItem, { type }: TripDetail) {
  const [distance, duration] = [shortDistance(dayDistance), longDuration(dayDuration)];
  return {
    dates: [type === tripKind.template ? '' : shortDate(dayDate), dayWeek || weekdayOf(dayDate)].filter(Boolean),
    way: distance && duration ? [`${distance}/${duration}`] : [],
  };
}

/** A stop's name without the text in brackets. The two brackets may be of different kinds. */
export const tocName = ({ cnName = '' }: TripPoiItem) => cnName.replace(/（.*?）|\(.*?\)|（.*?\)|\(.*?）/g, '');

/** The trip's table of contents as plain text. */
export const tocText = (trip: TripDetail): string =>
  trip.name +
  trip.dayList
    .map((day, i) => {
      const { dates, way } = tocFacts(day, trip);
      const facts = [dates.join(' '), ...way].filter(Boolean).join(' | ');
      const names = day.dayPoiList.map(tocName).filter(name => name.trim());
      return `\n\n${tocTitle(day, i)}\n${facts && `${facts}\n`}${names.join(' | ')}`;
    })
    .join('');
