import { isSamePoint } from '../../../../utils/map_point';
import type { TripDayItem, TripDetail, TripPoiItem, TripPoiRemark } from './trip_models';

/** Writes a note where it belongs in a version of the trip; nothing when that place is gone from it. */
export type NoteWriter = (trip: TripDetail) => TripDetail | undefined;

/** A remark is a text, photos or both. */
export const remarkOf = (content: string, imageList: readonly string[]): TripPoiRemark | undefined =>
  content || imageList.length ? { content, imageList: [...imageList] } : undefined;

const isSameStop = (a: TripPoiItem, b: TripPoiItem) =>
  a.poiUid === b.poiUid && a.cnName === b.cnName && isSamePoint(a, b);
const isSameDay = (a: TripDayItem, b: TripDayItem) =>
  a.dayPoiList.length === b.dayPoiList.length &&
  a.dayPoiList.every((stop, i) => isSameStop(stop, b.dayPoiList[i] as TripPoiItem));

/** Where something stands now: at its old place, else at the first other one. */
function placeOf<T>(list: readonly T[], index: number, isIt: (item: T) => boolean): number {
  const item = list[index];
  return item !== undefined && isIt(item) ? index : list.findIndex(isIt);
}
const replaced = <T>(list: readonly T[], index: number, change: (item: T) => T): T[] =>
  list.map((item, i) => (i === index ? change(item) : item));

export function dayNote(
  seen: TripDetail,
  dayIndex: number,
  dayTips: string,
  clientImageList: readonly string[],
): NoteWriter | undefined {
  const day = seen.dayList[dayIndex];
  if (!day) return undefined;
  return trip => {
    const sharesStop = (other: TripDayItem | undefined) =>
      other?.dayPoiList.some(stop => day.dayPoiList.some(each => isSameStop(stop, each)));
    const same = placeOf(trip.dayList, dayIndex, other => isSameDay(day, other));
    const at = same < 0 && sharesStop(trip.dayList[dayIndex]) ? dayIndex : same;
    if (at < 0) return undefined;
    return { ...trip, dayList: replaced(trip.dayList, at, other => ({ ...other, dayTips, clientImageList })) };
  };
}

export function stopNote(
  seen: TripDetail,
  dayIndex: number,
  poiIndex: number,
  content: string,
  imageList: readonly string[],
): NoteWriter | undefined {
  const stop = seen.dayList[dayIndex]?.dayPoiList[poiIndex];
  if (!stop) return undefined;
  const tripRemarkVo = remarkOf(content, imageList);
  return trip => {
    const isIt = (other: TripPoiItem) => isSameStop(stop, other);
    const dayAt = placeOf(trip.dayList, dayIndex, day => day.dayPoiList.some(isIt));
    if (dayAt < 0) return undefined;
    const note = (day: TripDayItem): TripDayItem => {
      const at = placeOf(day.dayPoiList, poiIndex, isIt);
      return { ...day, dayPoiList: replaced(day.dayPoiList, at, other => ({ ...other, tripRemarkVo })) };
    };
    return { ...trip, dayList: replaced(trip.dayList, dayAt, note) };
  };
}
