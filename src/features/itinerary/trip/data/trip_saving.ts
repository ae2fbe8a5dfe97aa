import { refusalIn } from '../../../../network/api_exception';
import { ArrivedBefore } from '../../../../services/send_once';
import { storedNickname } from '../../../../services/stored_login';
import { writtenContent } from '../../edit/data/edit_signature';
import type { TripDayItem, TripDetail, TripPoiItem } from './trip_models';

export const withUseTime = (stop: TripPoiItem): TripPoiItem => ({ ...stop, useTime: stop.useTime ?? 0 });
export const withStartTime = (day: TripDayItem): TripDayItem =>
  day.startTime?.trim() ? day : { ...day, startTime: '09:00' };

/** Prepares a trip for the server: every day gets a start time, and every stop a duration. */
export const normalizeTripForSave = (trip: TripDetail): TripDetail => ({
  ...trip,
  author: trip.author?.trim() ? trip.author : storedNickname() || trip.author,
  dayList: trip.dayList.map(day => withStartTime({ ...day, dayPoiList: day.dayPoiList.map(withUseTime) })),
  planPoiList: trip.planPoiList.map(withUseTime),
});

/**
 * The `writtenContent` of a trip, equal before and after the server has stored the trip. The server does not store
 * whether a day's titles change with its stops.
 */
export const storedContent = (trip: TripDetail) =>
  writtenContent({ ...trip, dayList: trip.dayList.map(day => ({ ...day, hasAutoTitle: undefined })) });
/** The same whoever is named as the author: the server may change that name, and friends cannot. */
export const contentWithoutAuthor = (trip: TripDetail) => storedContent({ ...trip, author: '-' });

/** The message after a failed save. If the server gives a reason, such as missing rights, the user sees it. */
export const saveFailure = (error: unknown, otherwise: string) =>
  error instanceof ArrivedBefore ? error.message : (refusalIn(error) ?? otherwise);
