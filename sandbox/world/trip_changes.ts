import { randomUUID } from 'node:crypto';
import type { Fields } from '../fields';
import { dateAfter, timeBefore } from './dates';
import { uid } from './ids';
import { datedFrom } from './trip_records';
import type { Destination, Trip, TripDay, TripStop, User, World } from './types';
import { designer } from './users';

/** Copies a trip for the user. If the original has no date, the copy begins today. */
export function copyTrip(world: World, trip: Trip, { clientId, nickName }: User): Trip {
  const startDate = trip.startDate ?? dateAfter(new Date(), 0);
  const dayList = datedFrom(startDate, structuredClone(trip.dayList));
  const copy: Trip = {
    ...structuredClone(trip),
    ...newTrip({ clientId, nickName }),
    name: `${trip.name}（副本）`,
    startDate,
    endDate: dayList.at(-1)?.dayDate,
    dayList,
  };
  world.trips.set(copy.tripUid, copy);
  return copy;
}

const newTrip = ({ clientId, nickName }: Pick<User, 'clientId' | 'nickName'>) => ({
  tripUid: uid('trip', randomUUID()),
  type: 3,
  clientId,
  author: nickName,
  earlierLikes: 0,
  pv: 0,
  recommendInfo: undefined,
  collaborators: [],
  hot: false,
});

/** Takes over the whole trip that the app sent: in place of the earlier one, or as a new one of the user. */
export function saveTrip(world: World, sent: Fields, user: User, earlier?: Trip): Trip {
  const list = <T>(name: string) => (sent.raw(name) ?? []) as T[];
  const dayList = list<TripDay>('dayList').map(day => ({ ...day, dayPoiList: day.dayPoiList.map(storedStop) }));
  const planPoiList = list<TripStop>('planPoiList').map(storedStop);
  const [place, coverImage] = [sent.text('place'), sent.text('coverImage')];
  const destination = destinationOf(world, [...dayList.flatMap(day => day.dayPoiList), ...planPoiList], place);
  const trip: Trip = {
    ...(earlier ?? { ...newTrip(user), labelCity: [], labelArea: [], labelPlay: [], settlementCurrency: 'CNY' }),
    name: sent.text('name'),
    author: sent.text('author'),
    place,
    coverImage,
    topImage: coverImage,
    recommendInfo: sent.raw('recommendInfo') as Trip['recommendInfo'],
    destUid: destination?.countryUid ?? '',
    inChina: destination?.inChina ?? sent.raw('inChina') === true,
    startDate: sent.text('startDate') || undefined,
    endDate: sent.text('endDate') || undefined,
    dayList,
    planPoiList,
  };
  world.trips.set(trip.tripUid, trip);
  return trip;
}

/** Removes the values that the server adds anew to each answer. */
function storedStop(stop: TripStop): TripStop {
  const { articleList, cityArticleList, explainList, differentCity, hasParking, ...kept } = stop as SentStop;
  return kept;
}
type SentStop = TripStop &
  Record<'articleList' | 'cityArticleList' | 'explainList' | 'differentCity' | 'hasParking', unknown>;

/** The destination of the first place that has one. Otherwise the first one that `place` names. */
const destinationOf = ({ destinations }: World, stops: TripStop[], place: string): Destination | undefined =>
  destinations.get(stops.find(stop => stop.countryUid)?.countryUid ?? '') ??
  [...destinations.values()].find(({ cnName }) => cnName === place.split(',')[0]);

/** One of the sample travellers asks to edit the trip: the first who does not belong to it and has not asked yet. */
export function applyForTrip(world: World, tripUid: string) {
  const trip = world.trips.get(tripUid);
  const known = [trip, ...(trip?.collaborators ?? []), ...world.applications.filter(each => each.tripUid === tripUid)];
  const friend = [...world.users.values()].find(
    ({ clientId }) => clientId !== designer && !known.some(each => each?.clientId === clientId),
  );
  if (!trip || trip.type === 1 || !friend) return;
  const createTime = timeBefore(new Date(), 0);
  const { clientId } = friend;
  world.applications.push({ applyId: uid('application', randomUUID()), tripUid, clientId, status: 0, createTime });
}

/** Deletes a trip with all that was said, spent and asked about it. */
export function deleteTrip(world: World, tripUid: string) {
  const isOfOther = (record: { tripUid?: string }) => record.tripUid !== tripUid;
  world.trips.delete(tripUid);
  world.likes = world.likes.filter(isOfOther);
  world.feeds = world.feeds.filter(isOfOther);
  world.applications = world.applications.filter(isOfOther);
  world.messages = world.messages.filter(isOfOther);
  world.bills = world.bills.filter(bill => bill.sourceUid !== tripUid);
}
