import { isOnEarth, isSamePoint } from '../../../../utils/map_point';
import type { PoiDirectionInfo, TripDayItem, TripDetail, TripPoiItem } from './trip_models';

/** The modes of travel that the path service supports: car, public transport, on foot, bicycle. */
export const isRoutableMode = (mode: number) => mode >= 1 && mode <= 4;

/** One stop in a request to the path service. */
export interface TripPathPointRequest {
  lon: number;
  lat: number;
  travelMode: number;
}

/** The path service's answer about a leg in one mode of travel. Parts of it can be missing. */
export interface LegAnswer {
  from: TripPoiItem;
  to: TripPoiItem;
  travelMode: number;
  info: Partial<PoiDirectionInfo>;
}

export type Position = Pick<TripPoiItem, 'lat' | 'lng'>;
/** The mode of travel from a stop: its own mode, or else that of the stop before, or else car. */
export const travelModeAt = (stops: readonly TripPoiItem[], index: number): number =>
  stops[index]?.travelMode ?? stops[index - 1]?.travelMode ?? 1;

/** Each series of stops that the path service can connect, as the indexes of its first and last stop. */
export function routableRuns(stops: readonly TripPoiItem[]): [first: number, last: number][] {
  const isRoutable = (leg: number) =>
    [stops[leg], stops[leg + 1]].every(stop => stop && isOnEarth(stop)) && isRoutableMode(travelModeAt(stops, leg));
  const runs: [number, number][] = [];
  for (let leg = 0; leg < stops.length - 1; leg++) {
    if (!isRoutable(leg)) continue;
    const run = runs.at(-1);
    if (run?.[1] === leg) run[1]++;
    else runs.push([leg, leg + 1]);
  }
  return runs;
}

/** The request for a series of stops. The day's last stop repeats the mode of the leg before it. */
export const pathPoints = (stops: readonly TripPoiItem[], [first, last]: [number, number]): TripPathPointRequest[] =>
  stops.slice(first, last + 1).map(({ lat = 0, lng = 0 }, i) => ({
    lon: lng,
    lat,
    travelMode: travelModeAt(stops, Math.min(first + i, stops.length - 2)),
  }));

/** The service sends one answer per leg, in order. Legs without an answer are left out. */
export const legAnswers = (
  stops: readonly TripPoiItem[],
  [first, last]: [number, number],
  infos: readonly (PoiDirectionInfo | undefined)[],
): LegAnswer[] =>
  infos.slice(0, last - first).flatMap((info, i) => {
    const [from, to] = stops.slice(first + i, first + i + 2);
    return info && from && to ? [{ from, to, travelMode: travelModeAt(stops, first + i), info }] : [];
  });

/**
 * The known ways of a trip, in the form of answers from the path service. Left out are typed times and distances, and
 * all ways by plane, ship, train or cable car, because they belong only to their own leg.
 */
export const knownLegs = ({ dayList }: TripDetail): LegAnswer[] =>
  dayList.flatMap(({ dayPoiList }) =>
    dayPoiList.flatMap((from, i) => {
      const to = dayPoiList[i + 1];
      const travelMode = travelModeAt(dayPoiList, i);
      if (!to || !isRoutableMode(travelMode)) return [];
      const { path, duration, distance, travelInfoEdited } = from;
      const course = path.length ? [{ path }] : [];
      const measured = duration === undefined || travelInfoEdited ? [] : [{ duration, distance }];
      return [...course, ...measured].map(info => ({ from, to, travelMode, info }));
    }),
  );

/**
 * Writes the answers into all legs that still have the same two places and mode. So a late answer never undoes a change
 * by the user. Typed times and distances stay. If there are several answers, the first one counts, and the others fill
 * its gaps.
 */
export function withLegs(stops: readonly TripPoiItem[], answers: readonly LegAnswer[]): readonly TripPoiItem[] {
  const updated = [...stops];
  let hasChanged = false;
  stops.forEach((stop, i) => {
    const next = stops[i + 1];
    const mode = travelModeAt(stops, i);
    const infos = answers.flatMap(({ from, to, travelMode, info }) =>
      next && travelMode === mode && isSamePoint(from, stop) && isSamePoint(to, next) ? info : [],
    );
    if (!infos.length) return;
    const { path = stop.path, ...measured }: LegAnswer['info'] = Object.assign({}, ...infos.toReversed());
    updated[i] = { ...stop, path, travelMode: travelModeAt(updated, i), ...(stop.travelInfoEdited ? {} : measured) };
    hasChanged = true;
  });
  return hasChanged ? updated : stops;
}

/** The day's total by car, on foot and by bicycle. Other modes do not count. */
function travelled(stops: readonly TripPoiItem[]) {
  const counted = stops.slice(0, -1).filter(({ travelMode = 1 }) => [1, 3, 4].includes(travelMode));
  const sum = (values: (number | undefined)[]) => {
    const known = values.filter(value => value !== undefined);
    return known.length ? known.reduce((a, b) => a + b, 0) : undefined;
  };
  return { distance: sum(counted.map(stop => stop.distance)), duration: sum(counted.map(stop => stop.duration)) };
}

/** The day with these stops and new totals. */
export function withTotals(day: TripDayItem, dayPoiList: readonly TripPoiItem[]): TripDayItem {
  const { distance = 0, duration = 0 } = travelled(dayPoiList);
  return { ...day, dayPoiList, dayDistance: distance, dayDuration: duration };
}
/** The same for a day that was just loaded. If its legs give no total, the server's total stays. */
export function withKnownTotals(day: TripDayItem, dayPoiList: readonly TripPoiItem[]): TripDayItem {
  const { distance = day.dayDistance, duration = day.dayDuration } = travelled(dayPoiList);
  return { ...day, dayPoiList, dayDistance: distance, dayDuration: duration };
}

/** The trip with the answers in all matching legs. */
export const withTripLegs = (trip: TripDetail, answers: readonly LegAnswer[]): TripDetail => ({
  ...trip,
  dayList: trip.dayList.map(day => {
    const stops = withLegs(day.dayPoiList, answers);
    return stops === day.dayPoiList ? day : withTotals(day, stops);
  }),
});
