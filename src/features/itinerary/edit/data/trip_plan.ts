import { dayText, parseDay, weekdayText } from '../../../../utils/calendar_day';
import { isOnEarth } from '../../../../utils/map_point';
import { isRoutableMode, travelModeAt, withTotals } from '../../trip/data/trip_legs';
import type { TripDayItem, TripDetail, TripPoiItem } from '../../trip/data/trip_models';

let lastId = 0;
/** Gives a new stop or day, or a copy of one, its own `editId`. */
export const withNewId = <T extends TripPoiItem | TripDayItem>(item: T): T => ({ ...item, editId: ++lastId });

/** Names the two ends of a way. Places without a position are named by their names. */
const wayKey = (...ends: readonly (TripPoiItem | undefined)[]) =>
  ends.map(end => end && (isOnEarth(end) ? `${end.lat},${end.lng}` : end.cnName)).join('>');
/** Marks the known way of each stop as valid for its present next stop. */
export const withWayKeys = (stops: readonly TripPoiItem[]) =>
  stops.map((stop, i) => ({ ...stop, wayKey: stops[i + 1] && wayKey(stop, stops[i + 1]) }));
/** Whether the known way of a stop leads to its present next stop. */
export const isWayKnown = (stop: TripPoiItem, next: TripPoiItem) => stop.wayKey === wayKey(stop, next);

/** Prepares a loaded trip for the editor. Stops and days that were in the earlier version keep their `editId`s. */
export function toPlan(trip: TripDetail, earlier?: TripDetail): TripDetail {
  const identified = <T extends TripPoiItem | TripDayItem>(
    items: readonly T[],
    before: readonly T[],
    keyOf: (item: T, index: number) => string,
  ) => {
    const left = before.map((item, i) => ({ editId: item.editId, key: keyOf(item, i) }));
    return items.map((item, i) => {
      const at = left.findIndex(({ key }) => key === keyOf(item, i));
      const [known] = at < 0 ? [] : left.splice(at, 1);
      return known?.editId === undefined ? withNewId(item) : { ...item, editId: known.editId };
    });
  };
  const placeOf = ({ poiUid, type, cnName, address, lat, lng }: TripPoiItem) =>
    poiUid?.trim() || [type, cnName, address, lat, lng].join('|');
  const days = identified(trip.dayList, earlier?.dayList ?? [], (_, i) => `${i}`);
  return {
    ...trip,
    dayList: days.map((day, i) => ({
      ...day,
      hasAutoTitle: day.hasAutoTitle ?? isAutoTitled(day),
      dayPoiList: withWayKeys(identified(day.dayPoiList, earlier?.dayList[i]?.dayPoiList ?? [], placeOf)),
    })),
    planPoiList: identified(trip.planPoiList, earlier?.planPoiList ?? [], placeOf),
  };
}

/** The titles of a day that are made from the cities of its stops. */
export function autoTitles({ dayPoiList }: TripDayItem) {
  const joined = (names: (string | undefined)[]) => [...new Set(names.filter(name => name?.trim()))].join('-');
  return {
    cnName: joined(dayPoiList.map(stop => stop.cityName)),
    enName: joined(dayPoiList.map(stop => stop.cityEnName)),
  };
}
export function isAutoTitled(day: TripDayItem): boolean {
  const { cnName, enName } = autoTitles(day);
  const [cn, en] = [day.cnName?.trim() ?? '', day.enName?.trim() ?? ''];
  return (!cn && !en) || (cn === cnName && en === enName);
}

/** Gives the days consecutive dates, from the start on. */
export const datedFrom = (dayList: readonly TripDayItem[], start: number): TripDayItem[] =>
  dayList.map((day, i) => ({ ...day, dayDate: dayText(start + i), dayWeek: weekdayText(start + i) }));
export const endDateOf = (start: number, dayCount: number) => dayText(start + Math.max(0, dayCount - 1));

/**
 * Updates everything that follows from a change: ways between new neighbours become unknown, totals are counted again,
 * dates follow the order of the days, and automatic titles follow the stops.
 */
export function settled(trip: TripDetail, before: TripDetail): TripDetail {
  const earlier = new Map(before.dayList.map(day => [day.editId, day]));
  const days = trip.dayList.map(day => {
    const stops = withoutStaleWays(day.dayPoiList);
    const moved = haveSameWays(earlier.get(day.editId)?.dayPoiList, stops) ? day : withTotals(day, stops);
    if (!moved.hasAutoTitle) return moved;
    const { cnName, enName } = autoTitles(moved);
    return { ...moved, cnName: cnName || undefined, enName };
  });
  const start = parseDay(trip.startDate);
  return {
    ...trip,
    dayNumber: days.length,
    dayList: start === undefined ? days : datedFrom(days, start),
    endDate: start === undefined ? trip.endDate : endDateOf(start, days.length),
  };
}

const haveSameWays = (before: readonly TripPoiItem[] | undefined, stops: readonly TripPoiItem[]) =>
  before?.length === stops.length &&
  stops.every(({ wayKey, travelMode, duration, distance }, i) => {
    const stop = before[i];
    return [
      [stop?.wayKey, wayKey],
      [stop?.travelMode, travelMode],
      [stop?.duration, duration],
      [stop?.distance, distance],
    ].every(([a, b]) => a === b);
  });

/**
 * Removes ways that do not lead to the present next stop, because the map would show them. Times that were typed for a
 * flight or a train ride stay.
 */
function withoutStaleWays(stops: readonly TripPoiItem[]): TripPoiItem[] {
  const fresh: TripPoiItem[] = [...stops];
  stops.forEach((stop, i) => {
    const next = stops[i + 1];
    if (!next && stop.path.length)
      fresh[i] = { ...stop, path: [], wayKey: stop.travelInfoEdited ? stop.wayKey : undefined };
    if (!next || isWayKnown(stop, next)) return;
    const travelMode = travelModeAt(fresh, i);
    const unknown = isRoutableMode(travelMode) ? { duration: undefined, distance: undefined } : {};
    fresh[i] = { ...stop, ...unknown, travelMode, path: [], travelInfoEdited: false, wayKey: wayKey(stop, next) };
  });
  return fresh;
}

/** A way between two stops that must be looked up. */
export interface UnknownWay {
  from: TripPoiItem & { lat: number; lng: number };
  to: TripPoiItem & { lat: number; lng: number };
  travelMode: number;
}
/** The ways that have become unknown by a change and can be looked up. */
export function unknownWays({ dayList }: TripDetail, before: TripDetail): UnknownWay[] {
  const known = new Set(before.dayList.flatMap(day => day.dayPoiList));
  return dayList.flatMap(({ dayPoiList }) =>
    dayPoiList.flatMap((from, i) => {
      const to = dayPoiList[i + 1];
      const travelMode = travelModeAt(dayPoiList, i);
      const isUnknown = !from.path.length && from.duration === undefined && from.distance === undefined;
      if (!to || known.has(from) || !isUnknown || !isRoutableMode(travelMode)) return [];
      return isOnEarth(from) && isOnEarth(to) ? [{ from, to, travelMode }] : [];
    }),
  );
}
