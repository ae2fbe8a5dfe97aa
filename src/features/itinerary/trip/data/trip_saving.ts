import { refusalIn } from '../../../../network/api_exception';
import { ArrivedBefore } from '../../../../services/send_once';
import { storedNickname } from '../../../../services/stored_login';
import { writtenContent } from '../../edit/data/edit_signature';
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

/**
 * What people have written into a trip, the same before and after the server has stored it: that writes down missing
 * texts as empty ones, and does not know whether a day's titles follow its stops.
 */
export const storedContent = ({ place = '', coverImage = '', ...trip }: TripDetail) =>
  writtenContent({
    ...trip,
    place,
    coverImage,
    dayList: trip.dayList.map(day => ({ ...day, hasAutoTitle: undefined })),
  });
/** By what a new trip is known among those on the server, which may sign it with another name. */
export const newTripContent = (trip: TripDetail) => storedContent({ ...trip, author: undefined });

/** What the user is told of a save that failed: who may no longer edit the trip hears it from the server. */
export const saveFailure = (error: unknown, otherwise: string) =>
  error instanceof ArrivedBefore ? error.message : (refusalIn(error) ?? otherwise);
