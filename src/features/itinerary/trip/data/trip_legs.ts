import { isOnEarth, isSamePoint } from '../../../../utils/map_point';
import type { PoiDirectionInfo, TripDayItem, TripDetail, TripPoiItem } from './trip_models';

/** Modes of travel that the path service knows: car, public transport, on foot, by bicycle. */
export const isRoutableMode = (mode: number) => mode >= 1 && mode <= 4;

/** One stop of a run, as the path service wants it. */
export interface TripPathPointRequest {
  lon: number;
  lat: number;
  travelMode: number;
}

/** What the service said about the way between two places in one mode, or some of it. */
export interface LegAnswer {
  from: TripPoiItem;
  to: TripPoiItem;
  travelMode: number;
  info: Partial<PoiDirectionInfo>;
}

export type Position = Pick<TripPoiItem, 'lat' | 'lng'>;
/** How one travels on from a stop: as said there, else as to the stop, else by car. */
export const travelModeAt = (stops: readonly TripPoiItem[], index: number): number =>
  stops[index]?.travelMode ?? stops[index - 1]?.travelMode ?? 1;

/** The runs of stops between which the service finds the way, as indexes of their first and last stops. */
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

/** The question for a run. The day's last stop repeats the mode of the way to it. */
export const pathPoints = (stops: readonly TripPoiItem[], [first, last]: [number, number]): TripPathPointRequest[] =>
  stops.slice(first, last + 1).map(({ lat = 0, lng = 0 }, i) => ({
    lon: lng,
    lat,
    travelMode: travelModeAt(stops, Math.min(first + i, stops.length - 2)),
  }));

/** The service answers leg by leg, in order; where it has nothing to say, the leg is left out. */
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
 * What a trip knows of its ways, as if the service had just said it. What was typed belongs to its own leg, and so does
 * all that is known of planes, ships, trains and cable cars.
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
 * Lays the answers where the same two places still follow each other in that mode, so that a late one never undoes what
 * the user has changed meanwhile. Times and distances that were typed stay. Of several answers the first one counts, and
 * the others for what it leaves out.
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

/** What was driven, walked and cycled in a day; other ways of travel do not count. */
function travelled(stops: readonly TripPoiItem[]) {
  const counted = stops.slice(0, -1).filter(({ travelMode = 1 }) => [1, 3, 4].includes(travelMode));
  const sum = (values: (number | undefined)[]) => {
    const known = values.filter(value => value !== undefined);
    return known.length ? known.reduce((a, b) => a + b, 0) : undefined;
  };
  return { distance: sum(counted.map(stop => stop.distance)), duration: sum(counted.map(stop => stop.duration)) };
}

/** The day with these stops and its totals computed anew. */
export function withTotals(day: TripDayItem, dayPoiList: readonly TripPoiItem[]): TripDayItem {
  const { distance = 0, duration = 0 } = travelled(dayPoiList);
  return { ...day, dayPoiList, dayDistance: distance, dayDuration: duration };
}
/** The same for a day that was just loaded: a total that its legs do not give stays as the server had it. */
export function withKnownTotals(day: TripDayItem, dayPoiList: readonly TripPoiItem[]): TripDayItem {
  const { distance = day.dayDistance, duration = day.dayDuration } = travelled(dayPoiList);
  return { ...day, dayPoiList, dayDistance: distance, dayDuration: duration };
}

/** The trip with the answers wherever they belong by now. */
export const withTripLegs = (trip: TripDetail, answers: readonly LegAnswer[]): TripDetail => ({
  ...trip,
  dayList: trip.dayList.map(day => {
    const stops = withLegs(day.dayPoiList, answers);
    return stops === day.dayPoiList ? day : withTotals(day, stops);
  }),
});
