import { parseDay } from '../../../../utils/calendar_day';
import { travelModeAt } from '../../trip/data/trip_legs';
import type { TripDayItem, TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import { normalizeTripForSave } from '../../trip/data/trip_saving';

/**
 * Everything that a user can change in a trip, as one text. Drafts and snapshots carry it and are compared by it later,
 * so its keys and their order never change.
 */
export function editSignature(trip: TripDetail): string {
  const { tripUid, name, author, place, coverImage, startDate, endDate, type, diy, inChina } = trip;
  return JSON.stringify(
    {
      ...{ tripUid, name, author, place, coverImage, startDate, endDate, type, diy, inChina },
      recommendInfo: trip.recommendInfo?.content,
      dayTitleAutoSync: dayTitleAutoSync(trip),
      planPoiList: trip.planPoiList.map(stopContent),
      dayList: trip.dayList.map(dayContent),
    },
    nullForMissing,
  );
}
const nullForMissing = (_: string, value: unknown) => (value === undefined ? null : value);

/** Whether each day's titles follow its stops. */
export const dayTitleAutoSync = ({ dayList }: TripDetail) => dayList.map(day => day.hasAutoTitle ?? true);

const dayContent = (day: TripDayItem) => {
  const { dayDate, dayWeek, dayDistance, dayDuration, startTime, cnName, enName, dayTips, dayPoiList } = day;
  return {
    ...{ dayDate, dayWeek, dayDistance, dayDuration, startTime, cnName, enName, dayTips },
    dayPoiList: dayPoiList.map(stopContent),
  };
};
const stopContent = (stop: TripPoiItem) => {
  const { cnName, enName, type, coverImage, sketch, address, poiUid, hotelStar, lat, lng } = stop;
  const { path, travelMode, duration, distance, useTime, travelInfoEdited } = stop;
  const { differentCity, cityName, cityEnName, cityUid, tripRemarkVo, hasParking } = stop;
  return {
    ...{ cnName, enName, type, coverImage, sketch, address, poiUid, hotelStar, lat, lng },
    ...{ path, travelMode, duration, distance, useTime, travelInfoEdited },
    ...{ differentCity, cityName, cityEnName, cityUid },
    tripRemark: { content: tripRemarkVo?.content, imageList: tripRemarkVo?.imageList },
    hasParking,
  };
};

/** Whether the user has made the same of two versions of a trip, the days' photos too. */
export const isSameTrip = (a: TripDetail, b: TripDetail) =>
  a === b || (photosOf(a) === photosOf(b) && editSignature(ownWork(a)) === editSignature(ownWork(b)));
const photosOf = ({ dayList }: TripDetail) => JSON.stringify(dayList.map(day => day.clientImageList));

/** The trip as the server would take it, without what follows from the rest and the ways that the app finds. */
function ownWork(trip: TripDetail): TripDetail {
  const { planPoiList, dayList, ...saved } = normalizeTripForSave(trip);
  const noWay = { path: [], travelMode: undefined, duration: undefined, distance: undefined, travelInfoEdited: false };
  const ownWay = (stops: readonly TripPoiItem[], i: number) =>
    stops[i]?.travelInfoEdited ? { path: [] } : { ...noWay, travelMode: travelModeAt(stops, i) };
  const noDate = parseDay(trip.startDate) !== undefined && { dayDate: undefined, dayWeek: undefined };
  return {
    ...saved,
    endDate: undefined,
    planPoiList: planPoiList.map(stop => ({ ...stop, ...noWay })),
    dayList: dayList.map(({ cnName, enName, dayTips, ...day }) => ({
      ...day,
      ...noDate,
      ...(!day.hasAutoTitle && { cnName: cnName || undefined, enName: enName || undefined }),
      dayTips: dayTips || undefined,
      dayDistance: 0,
      dayDuration: 0,
      dayPoiList: day.dayPoiList.map((stop, i, stops) => ({ ...stop, ...(stops[i + 1] ? ownWay(stops, i) : noWay) })),
    })),
  };
}

/** What people have written into a trip, without all that the app finds out by itself. */
export function writtenContent(trip: TripDetail): string {
  const written = (stop: TripPoiItem) => {
    const {
      cnName,
      poiUid,
      lat,
      lng,
      useTime = 0,
      tripRemarkVo,
      travelInfoEdited,
      travelMode,
      duration,
      distance,
    } = stop;
    const typed = travelInfoEdited ? [travelMode, duration, distance] : [];
    return [cnName, poiUid, lat, lng, useTime, tripRemarkVo?.content, tripRemarkVo?.imageList, typed];
  };
  const { name, place, coverImage, startDate, recommendInfo, dayList, planPoiList } = trip;
  return JSON.stringify([
    ...[name, place, coverImage, startDate, recommendInfo?.content, planPoiList.map(written)],
    dayList.map(day => [
      ...[day.startTime || '09:00', day.cnName, day.enName, day.dayTips, day.clientImageList],
      day.dayPoiList.map(written),
    ]),
  ]);
}
