import { storedNickname } from '../../../../services/stored_login';
import type { TripDayItem, TripDetail, TripPoiItem } from './trip_models';

export const withUseTime = (stop: TripPoiItem): TripPoiItem => ({ ...stop, useTime: stop.useTime ?? 0 });
export const withStartTime = (day: TripDayItem): TripDayItem =>
  day.startTime?.trim() ? day : { ...day, startTime: '09:00' };

/** The trip as the server wants it: every day begins at some time, every stop lasts for some. */
export const normalizeTripForSave = (trip: TripDetail): TripDetail => ({
  ...trip,
  author: trip.author?.trim() ? trip.author : storedNickname() || trip.author,
  dayList: trip.dayList.map(day => withStartTime({ ...day, dayPoiList: day.dayPoiList.map(withUseTime) })),
  planPoiList: trip.planPoiList.map(withUseTime),
});
