import { dayText, parseDay, today } from '../../../../utils/calendar_day';
import { isOnEarth } from '../../../../utils/map_point';
import { attempt, within } from '../../../../utils/promises';
import { newTrip } from '../../edit/data/edit_entry';
import { datedFrom, endDateOf } from '../../edit/data/trip_plan';
import type { ItineraryApi } from '../../trip/data/itinerary_api';
import { tripKind } from '../../trip/data/trip_kinds';
import { isRoutableMode, travelModeAt, withKnownTotals, withTotals } from '../../trip/data/trip_legs';
import {
  emptyTrip,
  type PoiDirectionInfo,
  type TripDayItem,
  type TripDetail,
  type TripPoiItem,
} from '../../trip/data/trip_models';
import { withStartTime, withUseTime } from '../../trip/data/trip_saving';
import { type ItineraryPoiAddPayload, placeOf, stopOf } from './poi_add_payload';

// Additions to a trip that is not open in the editor. A place and a day treat ways and times differently.

type Api = Pick<ItineraryApi, 'getPoiDirectionInfo'>;

const unknownWay: PoiDirectionInfo = { distance: undefined, duration: undefined, path: [] };

/** The way from a stop to the next in this mode. Unknown if the service cannot look it up. */
async function findWay(api: Api, travelMode: number, from: TripPoiItem, to: TripPoiItem | undefined) {
  if (!to || !isRoutableMode(travelMode) || !isOnEarth(from) || !isOnEarth(to)) return unknownWay;
  return (await api.getPoiDirectionInfo(travelMode, from, to)).data;
}

/** Adds the place at the end of a day, if there is that day, and the way to it, if one is found soon. */
export async function withPlace(api: Api, trip: TripDetail, dayIndex: number, place: ItineraryPoiAddPayload) {
  const day = trip.dayList[dayIndex];
  if (!day) return trip;
  const stops = [...day.dayPoiList, stopOf(place)];
  const last = day.dayPoiList.length - 1;
  const dayPoiList = last < 0 ? stops : stops.with(last, await withWayOn(api, stops, last));
  const dayList = trip.dayList.with(dayIndex, withTotals(day, dayPoiList));
  return {
    ...trip,
    dayList: dayList.map(each => withStartTime({ ...each, dayPoiList: each.dayPoiList.map(withUseTime) })),
  };
}
/** The stop with the way to a new next stop. Times that were typed for a flight or a train ride stay. */
async function withWayOn(api: Api, stops: readonly TripPoiItem[], index: number): Promise<TripPoiItem> {
  const stop = stops[index] as TripPoiItem;
  const travelMode = travelModeAt(stops, index);
  const search = () => within(5000, findWay(api, travelMode, stop, stops[index + 1]));
  const way = await attempt('The way to a place was not found', search);
  const isKnown = way?.distance !== undefined || way?.duration !== undefined;
  const found = isRoutableMode(travelMode) ? (isKnown ? way : unknownWay) : { path: [] };
  return { ...stop, ...found, travelMode, travelInfoEdited: false };
}
/** A new trip of one day that contains only this place. */
export function tripWithPlace(place: ItineraryPoiAddPayload): TripDetail {
  const trip = newTrip();
  const titles = { cnName: place.cityName, enName: place.cityEnName };
  return {
    ...trip,
    author: undefined,
    place: placeOf(place),
    dayList: trip.dayList.map(day => ({ ...day, ...titles, dayPoiList: [withUseTime(stopOf(place))] })),
  };
}

/** Whether the copy of a day replaces the chosen day or follows it. */
export type CopyPlace = 'instead' | 'after';

/** The trip with a copy of a day. All ways of that day are looked up. If one fails, the trip cannot be saved. */
export async function withDay(api: Api, trip: TripDetail, dayIndex: number, day: TripDayItem, place: CopyPlace) {
  const copy = withReachedTotals(withTotals, day, await withFreshWays(api, day.dayPoiList));
  const others = trip.dayList.map(other => withReachedTotals(withKnownTotals, other, withoutLastWay(other.dayPoiList)));
  const dayList =
    place === 'after'
      ? others.toSpliced(dayIndex + 1, 0, copy)
      : others.toSpliced(Math.min(dayIndex, others.length - 1), 1, copy);
  const start = parseDay(trip.startDate) ?? today();
  return {
    ...trip,
    startDate: dayText(start),
    endDate: endDateOf(start, dayList.length),
    dayNumber: dayList.length,
    dayList: datedFrom(dayList, start).map(withStartTime),
  };
}
/** All ways are requested at once, because on a slow network each request takes seconds. */
async function withFreshWays(api: Api, stops: readonly TripPoiItem[]): Promise<TripPoiItem[]> {
  const withWay = async (stop: TripPoiItem, i: number) => {
    const travelMode = stop.travelMode ?? 1;
    const { path, ...measured } = await findWay(api, travelMode, stop, stops[i + 1]);
    const isKept = stop.travelInfoEdited || !isRoutableMode(travelMode);
    return { ...stop, travelMode, path, ...(!isKept && measured) };
  };
  const fresh = await Promise.all(stops.slice(0, -1).map(withWay));
  return withoutLastWay([...fresh, ...stops.slice(-1)]);
}
const withoutLastWay = (stops: readonly TripPoiItem[]) =>
  stops.map((stop, i) => (i === stops.length - 1 ? { ...stop, distance: 0, duration: 0 } : stop));

/** Ways from or to a place without a position do not count. */
function withReachedTotals(count: typeof withTotals, day: TripDayItem, stops: readonly TripPoiItem[]): TripDayItem {
  const isReached = (stop: TripPoiItem, next: TripPoiItem | undefined) => next && isOnEarth(stop) && isOnEarth(next);
  const counted = stops.map((stop, i) => (isReached(stop, stops[i + 1]) ? stop : { ...stop, ...unknownWay }));
  return { ...count(day, counted), dayPoiList: stops };
}

/** A new trip that begins today and contains only this day. The day itself keeps its own date. */
export function tripWithDay(day: TripDayItem): TripDetail {
  const date = dayText(today());
  const dates = { startDate: date, endDate: date, dayNumber: 1 };
  return { ...emptyTrip, name: '我的旅游路书', type: tripKind.own, ...dates, dayList: [withStartTime(day)] };
}
