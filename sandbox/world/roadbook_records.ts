/*
 * Builds the roadbooks and their bills from the designers' sources, with dates counted from the
 * `now` that is passed in. The trips must be ready first, because a source may take over the days
 * of one by name. Books and bills find each other through a uid that both derive from the book's
 * name, so a changed name changes both.
 */
import { picture } from '../media/addresses';
import { dateAfter } from './dates';
import { uid } from './ids';
import { found } from './lookup';
import { roadbooks } from './roadbook/roadbooks';
import type { RoadbookSource } from './roadbook/source';
import { datedFrom, daysOf, type Places } from './trip_records';
import type { Bill, Roadbook, Trip } from './types';
import { mainUser } from './users';

export const makeRoadbooks = (trips: ReadonlyMap<string, Trip>, places: Places, now: Date): Roadbook[] =>
  roadbooks.map(source => makeRoadbook(source, trips, places, now));

/**
 * Either form of `days` ends as one day list, dated from the book's start; a `startsIn` of -130
 * puts that start 130 days back. The whole `source` stays on the book because the answers later
 * read notes, documents and packing from it.
 */
function makeRoadbook(source: RoadbookSource, trips: ReadonlyMap<string, Trip>, places: Places, now: Date): Roadbook {
  const { name, subName, cover, days, startsIn, type, version } = source;
  const startDate = dateAfter(now, startsIn);
  const dayList = typeof days === 'string' ? found(trips, uid('trip', days)).dayList : daysOf(days, places);
  return {
    bookUid: uid('roadbook', name),
    clientId: mainUser,
    name,
    subName,
    coverImage: picture(cover, name),
    startDate,
    dayNumber: dayList.length,
    type,
    version,
    dayList: datedFrom(startDate, dayList),
    source,
  };
}

/** The bills of travellers. Bills for later days have the date of today. */
export const makeBookBills = (now: Date): Bill[] =>
  roadbooks.flatMap(({ name, startsIn, bills = [] }) =>
    bills.map(([type, val, currency, rate, day, desc]) => ({
      uid: uid('bill', `${name}/${desc}`),
      sourceType: 'book',
      sourceUid: uid('roadbook', name),
      clientId: mainUser,
      type,
      val,
      currency,
      spentAt: dateAfter(now, Math.min(startsIn + day - 1, 0)),
      rate,
      desc,
    })),
  );
