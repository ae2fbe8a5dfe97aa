import { isOnEarth } from '../../../../utils/map_point';
import type { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import { changeDay } from './day_changes';
import { isWayKnown, withNewId, withWayKeys } from './trip_plan';

/** The position of a stop in the trip. Day -1 is the list of unplanned places. */
export interface StopPlace {
  dayIndex: number;
  poiIndex: number;
}
export const unplannedDay = -1;

// Each of these functions returns the same trip object if nothing changes.

export const stopsOf = (trip: TripDetail, dayIndex: number): readonly TripPoiItem[] | undefined =>
  dayIndex === unplannedDay ? trip.planPoiList : trip.dayList[dayIndex]?.dayPoiList;
export const stopAt = (trip: TripDetail, { dayIndex, poiIndex }: StopPlace) => stopsOf(trip, dayIndex)?.[poiIndex];

const withStops = (trip: TripDetail, dayIndex: number, stops: readonly TripPoiItem[]): TripDetail =>
  dayIndex === unplannedDay ? { ...trip, planPoiList: stops } : changeDay(trip, dayIndex, { dayPoiList: stops });

export function changeStop(trip: TripDetail, place: StopPlace, change: Partial<TripPoiItem>): TripDetail {
  const stop = stopAt(trip, place);
  const stops = stopsOf(trip, place.dayIndex);
  if (!stop || !stops) return trip;
  const changed = { ...stop, ...change };
  const result = stops.with(place.poiIndex, changed);
  // Places without a position are compared by their names. A new name alone does not change the ways.
  const isRenamed = !isOnEarth(stop) && !isOnEarth(changed) && stop.cnName !== changed.cnName;
  return withStops(trip, place.dayIndex, isRenamed ? withWayKeys(result) : result);
}

/** Adds stops at the end of a day. */
export function addStops(trip: TripDetail, dayIndex: number, added: readonly TripPoiItem[]) {
  const stops = stopsOf(trip, dayIndex);
  return stops && added.length ? withStops(trip, dayIndex, [...stops, ...added.map(withNewId)]) : trip;
}

/** Replaces a stop by another place. */
export function replaceStop(trip: TripDetail, place: StopPlace, stop: TripPoiItem): TripDetail {
  const stops = stopsOf(trip, place.dayIndex);
  if (!stops?.[place.poiIndex]) return trip;
  const travelMode = stop.travelMode ?? 1;
  return withStops(trip, place.dayIndex, stops.with(place.poiIndex, withNewId({ ...stop, travelMode })));
}

export function deleteStops(trip: TripDetail, places: readonly StopPlace[]): TripDetail {
  const gone = new Set(places.map(place => stopAt(trip, place)).filter(Boolean));
  if (!gone.size) return trip;
  const rest = (stops: readonly TripPoiItem[]) =>
    stops.some(s => gone.has(s)) ? stops.filter(s => !gone.has(s)) : stops;
  return {
    ...trip,
    planPoiList: rest(trip.planPoiList),
    dayList: trip.dayList.map(day => {
      const dayPoiList = rest(day.dayPoiList);
      return dayPoiList === day.dayPoiList ? day : { ...day, dayPoiList };
    }),
  };
}

/** The stops that are not in this day yet, in the order in which they will be added. */
export const placesFor = (dayIndex: number, places: readonly StopPlace[]): StopPlace[] =>
  places.filter(place => place.dayIndex !== dayIndex).toSorted((a, b) => a.dayIndex - b.dayIndex);

/**
 * Moves stops, in the given order, before the stop that is at the target now, or to the end. If two stops still follow
 * each other afterwards, the way between them is kept.
 */
export function moveStops(trip: TripDetail, places: readonly StopPlace[], target: StopPlace): TripDetail {
  const stops = stopsOf(trip, target.dayIndex);
  const moved = places.map(place => stopAt(trip, place)).filter(stop => stop !== undefined);
  if (!stops || !moved.length) return trip;
  const next = stops.slice(Math.max(0, target.poiIndex)).find(stop => !moved.includes(stop));
  const cleared = deleteStops(trip, places);
  const rest = stopsOf(cleared, target.dayIndex) ?? [];
  const arrived = arrivedAt(rest, next ? rest.indexOf(next) : rest.length, moved, stop => !stops.includes(stop));
  const isSame = arrived.length === stops.length && arrived.every((stop, i) => stop === stops[i]);
  return isSame ? trip : withStops(cleared, target.dayIndex, arrived);
}

/** Copies stops and their remarks. The copies go before the stop that is at the target now, or to the end. */
export function copyStops(trip: TripDetail, places: readonly StopPlace[], target: StopPlace): TripDetail {
  const stops = stopsOf(trip, target.dayIndex);
  const copies = places
    .map(place => stopAt(trip, place))
    .filter(stop => stop !== undefined)
    .map(withNewId);
  if (!stops || !copies.length) return trip;
  return withStops(
    trip,
    target.dayIndex,
    arrivedAt(stops, target.poiIndex, copies, () => true),
  );
}

/** Adds stops. Those from another day go on by car, unless the next stop has come with them. */
function arrivedAt(
  stops: readonly TripPoiItem[],
  index: number,
  added: readonly TripPoiItem[],
  isNew: (stop: TripPoiItem) => boolean,
) {
  const result = stops.toSpliced(Math.max(0, index), 0, ...added);
  return result.map((stop, i) => {
    const next = result[i + 1];
    const keepsWay = next && isWayKnown(stop, next);
    return added.includes(stop) && isNew(stop) && !keepsWay ? { ...stop, travelMode: 1 } : stop;
  });
}
