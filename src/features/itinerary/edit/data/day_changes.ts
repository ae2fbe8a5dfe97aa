import { placeType } from '../../../poi/data/place_types';
import type { TripDayItem, TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import { withNewId } from './trip_plan';

// Each of these functions returns the same trip object if nothing changes.

const emptyDay = (dayPoiList: readonly TripPoiItem[] = []): TripDayItem =>
  withNewId({
    dayDate: '',
    dayWeek: '',
    dayDistance: 0,
    dayDuration: 0,
    startTime: '09:00',
    cnName: undefined,
    enName: '',
    dayTips: '',
    clientImageList: [],
    hasAutoTitle: true,
    dayPoiList,
  });
const withoutRemark = (stop: TripPoiItem): TripPoiItem => withNewId({ ...stop, tripRemarkVo: undefined });
const inserted = (trip: TripDetail, index: number, day: TripDayItem): TripDetail => ({
  ...trip,
  dayList: trip.dayList.toSpliced(index, 0, day),
});

export const addFirstDay = (trip: TripDetail) => (trip.dayList.length ? trip : inserted(trip, 0, emptyDay()));

/** The new day begins at the last hotel or other place to stay of the day before. */
export function addDayAfter(trip: TripDetail, dayIndex: number): TripDetail {
  const day = trip.dayList[dayIndex];
  if (!day) return trip;
  const stay = day.dayPoiList.findLast(({ type }) => type === placeType.stay);
  const way = { travelMode: stay?.travelMode ?? 1, travelInfoEdited: false };
  return inserted(trip, dayIndex + 1, emptyDay(stay && [withoutRemark({ ...stay, ...way })]));
}

/** The stops' remarks, articles and explanations are not copied. */
export function copyDayAfter(trip: TripDetail, dayIndex: number): TripDetail {
  const day = trip.dayList[dayIndex];
  if (!day) return trip;
  const named = (name: string | undefined, suffix: string) => (name?.trim() ? name + suffix : name);
  return inserted(
    trip,
    dayIndex + 1,
    withNewId({
      ...day,
      cnName: named(day.cnName, '（副本）'),
      enName: named(day.enName, '(copy)'),
      dayPoiList: day.dayPoiList.map(stop =>
        withoutRemark({ ...stop, cityArticleList: [], articleList: [], explainList: [] }),
      ),
    }),
  );
}

/** Moves a day to another place in the trip. */
export function moveDay(trip: TripDetail, from: number, to: number): TripDetail {
  const day = trip.dayList[from];
  if (!day || !trip.dayList[to] || from === to) return trip;
  return { ...trip, dayList: trip.dayList.toSpliced(from, 1).toSpliced(to, 0, day) };
}

/** A trip keeps at least one day. */
export const deleteDay = (trip: TripDetail, dayIndex: number): TripDetail =>
  trip.dayList.length > 1 && trip.dayList[dayIndex] ? { ...trip, dayList: trip.dayList.toSpliced(dayIndex, 1) } : trip;

export const changeDay = (trip: TripDetail, dayIndex: number, change: Partial<TripDayItem>): TripDetail => {
  const day = trip.dayList[dayIndex];
  return day ? { ...trip, dayList: trip.dayList.with(dayIndex, { ...day, ...change }) } : trip;
};
