import { storedNickname } from '../../../../services/stored_login';
import { parseDay } from '../../../../utils/calendar_day';
import { travelModeAt } from '../../trip/data/trip_legs';
import type { TripDayItem, TripDetail, TripPoiItem, TripPoiRemark } from '../../trip/data/trip_models';
import { isAutoTitled } from './trip_plan';

const keysOf = <R>(names: string) => names.split(' ') as (keyof R)[];
const tripKeys = keysOf<TripDetail>('tripUid name author place coverImage startDate endDate type diy inChina');
const dayKeys = keysOf<TripDayItem>('dayDate dayWeek dayDistance dayDuration startTime cnName enName dayTips');
const stopKeys = [
  ...keysOf<TripPoiItem>('cnName enName type coverImage sketch address poiUid hotelStar lat lng'),
  ...keysOf<TripPoiItem>('path travelMode duration distance useTime travelInfoEdited'),
  ...keysOf<TripPoiItem>('differentCity cityName cityEnName cityUid'),
];
const remarkKeys = keysOf<TripPoiRemark>('content imageList');

/**
 * Everything that a user can change in a trip, as one text. It is stored in drafts and snapshots, so its keys and their
 * order must never change.
 */
export const editSignature = (trip: TripDetail): string =>
  JSON.stringify({
    ...part(trip, tripKeys),
    recommendInfo: trip.recommendInfo?.content ?? null,
    dayTitleAutoSync: dayTitleAutoSync(trip),
    planPoiList: trip.planPoiList.map(stopContent),
    dayList: trip.dayList.map(day => ({ ...part(day, dayKeys), dayPoiList: day.dayPoiList.map(stopContent) })),
  });
const stopContent = (stop: TripPoiItem) => ({
  ...part(stop, stopKeys),
  tripRemark: part<Partial<TripPoiRemark>>(stop.tripRemarkVo ?? {}, remarkKeys),
  hasParking: stop.hasParking,
});
/** Missing values are written as null. */
function part<R extends object>(record: R, keys: readonly (keyof R)[]): object {
  const values: { [K in keyof R]?: unknown } = {};
  for (const key of keys) values[key] = record[key] ?? null;
  return values;
}

/** For each day, whether its titles change with its stops. */
export const dayTitleAutoSync = ({ dayList }: TripDetail) => dayList.map(day => day.hasAutoTitle ?? true);

/** Whether two versions of a trip have the same content from people. */
export const isSameTrip = (a: TripDetail, b: TripDetail) => a === b || writtenContent(a) === writtenContent(b);

/**
 * What people have written into a trip, as one text. It leaves out everything that the app or the server finds out by
 * itself, and the white space around texts, which the server may remove. A missing text equals an empty one.
 */
export function writtenContent({ recommendInfo, planPoiList, dayList, ...trip }: TripDetail): string {
  const { name, author, place, coverImage, startDate } = trip;
  const isDated = parseDay(startDate) !== undefined;
  return trimmedText([
    ...[name, author?.trim() || storedNickname(), place, coverImage, startDate, recommendInfo?.content],
    writtenStops(planPoiList, () => undefined),
    dayList.map(day => [
      (day.hasAutoTitle ?? isAutoTitled(day)) || [day.cnName, day.enName],
      ...[isDated || day.dayDate, day.startTime?.trim() || '09:00', day.dayTips, day.clientImageList],
      writtenStops(day.dayPoiList, chosenWay),
    ]),
  ]);
}

const trimmedText = (written: unknown) =>
  JSON.stringify(written, (_, part) => (typeof part === 'string' ? part.trim() : (part ?? '')));

/** The mode of travel from a stop, and its duration and distance if the user has typed them. */
function chosenWay(stops: readonly TripPoiItem[], i: number) {
  const { travelInfoEdited, duration, distance } = stops[i] as TripPoiItem;
  return stops[i + 1] && [travelModeAt(stops, i), ...(travelInfoEdited ? [duration, distance] : [])];
}

/** Keeps the texts of unchanged lists: a trip can have hundreds of stops, and this runs after each change. */
const known = new WeakMap<readonly TripPoiItem[], string>();
function writtenStops(stops: readonly TripPoiItem[], wayOf: (stops: readonly TripPoiItem[], i: number) => unknown) {
  const text =
    known.get(stops) ??
    trimmedText(
      stops.map((stop, i) => {
        const { poiUid, type, cnName, enName, coverImage, address, lat, lng, useTime = 0, tripRemarkVo } = stop;
        const place = poiUid?.trim() || [type, cnName, enName, coverImage, address, lat, lng, stop.cityUid];
        return [place, useTime, tripRemarkVo?.content, tripRemarkVo?.imageList ?? [], wayOf(stops, i)];
      }),
    );
  known.set(stops, text);
  return text;
}
