import { storedNickname } from '../../../../services/stored_login';
import type { TripDetail, TripPoiItem } from './trip_models';

const withUseTime = (stop: TripPoiItem): TripPoiItem => ({ ...stop, useTime: stop.useTime ?? 0 });

/** The trip as the server wants it: every day begins at some time, every stop lasts for some. */
export const normalizeTripForSave = (trip: TripDetail): TripDetail => ({
  ...trip,
  author: trip.author?.trim() ? trip.author : storedNickname() || trip.author,
  dayList: trip.dayList.map(day => ({
    ...day,
    startTime: day.startTime?.trim() ? day.startTime : '09:00',
    dayPoiList: day.dayPoiList.map(withUseTime),
  })),
  planPoiList: trip.planPoiList.map(withUseTime),
});
