/*
 * Turns the raw fields of places and trip days into short Chinese texts, and settles for each what
 * a missing or blank value yields.
 */
import { placeType } from '../../../poi/data/place_types';
import { unplannedDay } from '../../edit/data/stop_changes';
import type { ItineraryPoiSearchItem } from '../../trip/data/editor_lists';
import type { TripDayItem } from '../../trip/data/trip_models';

/** The types of places for the filter. */
export const placeTypes = [
  { label: '全部', type: undefined },
  { label: '玩乐', type: placeType.sight },
  { label: '住宿', type: placeType.stay },
  { label: '美食', type: placeType.food },
  { label: '其他', type: placeType.other },
] as const;

/**
 * Without the check, a row with no type would match the first entry, whose type is also undefined,
 * and be labelled "全部".
 */
export const typeLabel = ({ type }: ItineraryPoiSearchItem) =>
  type === undefined ? undefined : placeTypes.find(each => each.type === type)?.label;

/**
 * `||` lets a name of only spaces fall back too, since it is empty after trimming.
 */
export const placeName = ({ cnName }: ItineraryPoiSearchItem) => cnName?.trim() || '暂无中文名';

/** "建议约2小时". */
export function stayText({ playTime = '' }: ItineraryPoiSearchItem): string {
  const time = playTime.trim();
  // "约2小时" becomes "建议约2小时", while a missing, blank or "0" time gives an empty text.
  return time && time !== '0' ? `建议${time}` : '';
}

/** Country and city for the operator's places, the address for others. */
export function locationText({ poiUid, countryName, cityName, address = '' }: ItineraryPoiSearchItem): string {
  if (!poiUid?.trim()) return address;
  // A city without a country is not shown; a country without a city stands alone, with no slash.
  return countryName ? [countryName, cityName].filter(Boolean).join('/') : '';
}

/** "第3天", or "待规划" for the unplanned places. */
export const dayLabel = (dayIndex: number) => (dayIndex === unplannedDay ? '待规划' : `第${dayIndex + 1}天`);
/** "第3天 雷克雅未克". */
export const titledDay = ({ cnName }: TripDayItem, dayIndex: number) =>
  [dayLabel(dayIndex), cnName?.trim()].filter(Boolean).join(' ');
