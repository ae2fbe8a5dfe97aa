import { settings } from '../../../../config/settings';
import { authorKey, storedNickname } from '../../../../services/stored_login';
import { dayText, parseDay, today, weekdayText } from '../../../../utils/calendar_day';
import { StorageUtil } from '../../../../utils/storage_util';
import { tripKind } from '../../trip/data/trip_kinds';
import { emptyTrip, TripDayItem, type TripDetail } from '../../trip/data/trip_models';
import { datedFrom, endDateOf } from './trip_plan';

/** The author's name that the user entered last, or the user's own name. */
export const usualAuthor = () => StorageUtil.getString(authorKey)?.trim() || storedNickname();
export const rememberAuthor = (name: string) => StorageUtil.setString(authorKey, name);

export const isDated = ({ startDate, endDate, dayList }: TripDetail) =>
  [startDate, endDate, ...dayList.map(day => day.dayDate)].some(date => date?.trim());

/** Made by another user who has not invited this one. Whoever edits such a trip gets a copy. */
export const isForeign = ({ type, diy, isCollaborator }: TripDetail) =>
  type === tripKind.own && !diy && !isCollaborator;

/** The user can only have an expense book for a copy of this trip. */
export const isWithoutBook = (trip: TripDetail) => trip.type === tripKind.template || isForeign(trip);

/**
 * The trip as the editor shows it. A trip that the user may not change becomes a new one. `isTakenUpAgain` prevents
 * this for a trip that the user was editing: after a login has ended, the server calls every trip foreign.
 */
export function enteredTrip(loaded: TripDetail, isCollaborative: boolean, isTakenUpAgain = false): TripDetail {
  const trip = { ...loaded, isCollaborator: loaded.isCollaborator || isCollaborative };
  const isTemplate = trip.type === tripKind.template && !trip.isCollaborator && !isDated(trip);
  const isOfAnother = isForeign(trip) && !isTakenUpAgain;
  const entered = {
    ...(isTemplate ? madeFromTemplate(trip) : withFollowingDates(trip)),
    ...((isTemplate || isOfAnother) && { tripUid: '', collaborationsList: [] }),
    ...(trip.type !== tripKind.own && {
      recommendInfo: { ...trip.recommendInfo, content: trip.recommendInfo?.content ?? '' },
    }),
  };
  return isOfAnother ? { ...entered, author: usualAuthor() || trip.author } : entered;
}

function madeFromTemplate(trip: TripDetail): TripDetail {
  const start = today();
  const userName = storedNickname() || '游客';
  const month = dayText(start).slice(0, 7).replace('-', '/');
  return {
    ...trip,
    type: tripKind.own,
    ...(!trip.diy && { name: `${userName}的${trip.place?.split(',').join('&') ?? ''}旅行路书-${month}` }),
    author: trip.diy ? usualAuthor() || '游客' : userName,
    startDate: dayText(start),
    endDate: endDateOf(start, trip.dayList.length),
    dayNumber: trip.dayList.length,
    dayList: datedFrom(trip.dayList, start),
  };
}

/** If the days do not have the dates that follow from the trip's start, they get them. */
function withFollowingDates(trip: TripDetail): TripDetail {
  const start = parseDay(trip.startDate);
  const follows = (day: TripDayItem, i: number) => start !== undefined && day.dayDate?.trim() === dayText(start + i);
  if (start === undefined || !trip.dayList.length || trip.dayList.every(follows)) return trip;
  return {
    ...trip,
    dayList: datedFrom(trip.dayList, start),
    endDate: trip.endDate?.trim() ? trip.endDate : endDateOf(start, trip.dayList.length),
  };
}

/** The cover of a trip until the user chooses one. */
export const defaultCover = () => `${settings.storageHost}/zdv/static/trip_top_img.png`;

/** A new trip with one day: today. */
export function newTrip(): TripDetail {
  const date = dayText(today());
  const cover = defaultCover();
  return {
    ...emptyTrip,
    name: '我的旅行路书',
    type: tripKind.own,
    topImage: cover,
    coverImage: cover,
    startDate: date,
    endDate: date,
    dayNumber: 1,
    author: usualAuthor() || undefined,
    dayList: [
      {
        ...TripDayItem.fromJson({ dayDistance: 0, startTime: '09:00', enName: '', dayTips: '' }),
        dayDate: date,
        dayWeek: weekdayText(today()),
        hasAutoTitle: true,
      },
    ],
  };
}
