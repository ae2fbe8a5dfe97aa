/*
 * Checks the editor's changes to days and stops together with the step that settles a trip after
 * each change. Trips are written as strings, one for each day and a letter for each stop, and
 * `drawn` turns the result back into such strings. Most changes run through `after`, because the
 * functions for days and stops only rearrange the trip: ways, dates and automatic titles are put
 * right by `settled`, which compares the result with the trip before.
 */
import { expect, test } from 'vitest';
import { type TripDayItem, TripDetail, type TripPoiItem } from '../../trip/data/trip_models';
import { addDayAfter, addFirstDay, changeDay, copyDayAfter, deleteDay, moveDay } from './day_changes';
import {
  addStops,
  changeStop,
  copyStops,
  deleteStops,
  moveStops,
  placesFor,
  replaceStop,
  stopsOf,
} from './stop_changes';
import { settled, toPlan, unknownWays } from './trip_plan';

/** A place for each letter, one degree apart. Each way takes an hour, by car or, for lower case, on foot. */
const stop = (letter: string) => ({
  cnName: letter,
  poiUid: letter,
  type: letter === 'H' ? 2 : 1,
  cityName: `${letter.toUpperCase()}城`,
  lat: 30,
  lng: 100 + letter.toUpperCase().charCodeAt(0) - 65,
  travelMode: letter === letter.toUpperCase() ? 1 : 3,
  duration: 60,
  distance: 50,
  path: [
    [1, 1],
    [2, 2],
  ],
});
/**
 * `plan(['AB', 'E'], 'P')` has two days and one unplanned place. Fields in `more` replace those
 * above them, such as the start date.
 */
const plan = (days: string[], pending = '', more: object = {}) =>
  toPlan(
    TripDetail.fromJson({
      startDate: '2024-02-28',
      dayList: days.map(letters => ({ dayPoiList: [...letters].map(stop) })),
      planPoiList: [...pending].map(stop),
      ...more,
    } as never),
  );
/**
 * Day -1 stands for the unplanned places. Without a `poiIndex` the position is the end of the
 * list.
 */
const at = (dayIndex: number, poiIndex = Infinity) => ({ dayIndex, poiIndex });

/** The stops as letters. "?" means that the way to the next stop is unknown. */
const drawn = (trip: TripDetail) =>
  [...trip.dayList.map(day => day.dayPoiList), trip.planPoiList].map((stops, i) =>
    stops
      .map(
        ({ cnName, duration }, j) =>
          `${cnName}${stops[j + 1] && duration === undefined && i < trip.dayList.length ? '?' : ''}`,
      )
      .join(''),
  );
/**
 * Settles once, however many steps `change` takes, so ways are compared with the trip before the
 * first of them.
 */
const after = (trip: TripDetail, change: (trip: TripDetail) => TripDetail) => settled(change(trip), trip);

// A target position is counted before the moved stops are taken out. Moving A from 0 to 3 in ABCD
// therefore puts it before D, and moving B from 1 to 2 changes nothing. Two stops that stay
// neighbours keep the way between them, as B and C do on their way to another day.
test.each<[string, (trip: TripDetail) => TripDetail, string[]]>([
  ['a new place', t => addStops(t, 1, [stop('X') as never]), ['ABCD', 'EF?X', 'PQ']],
  ['replacing a place', t => replaceStop(t, at(0, 0), stop('X') as never), ['X?BCD', 'EF', 'PQ']],
  ['deleting two places', t => deleteStops(t, [at(0, 1), at(1, 1)]), ['A?CD', 'E', 'PQ']],
  ['a move within the day', t => moveStops(t, [at(0, 0)], at(0, 3)), ['BC?A?D', 'EF', 'PQ']],
  ['a move to the present position', t => moveStops(t, [at(0, 1)], at(0, 2)), ['ABCD', 'EF', 'PQ']],
  ['a move and back', t => moveStops(moveStops(t, [at(0, 0)], at(0, 4)), [at(0, 3)], at(0, 0)), ['ABCD', 'EF', 'PQ']],
  ['a move of two neighbours to another day', t => moveStops(t, [at(0, 1), at(0, 2)], at(1)), ['A?D', 'EF?BC', 'PQ']],
  ['a move of an unplanned place into a day', t => moveStops(t, [at(-1, 0)], at(1, 0)), ['ABCD', 'P?EF', 'Q']],
  ['a move from a day to the unplanned places', t => moveStops(t, [at(0, 3)], at(-1, 1)), ['ABC', 'EF', 'PDQ']],
  ['copying two places', t => copyStops(t, [at(0, 3), at(-1, 1)], at(1)), ['ABCD', 'EF?D?Q', 'PQ']],
  ['a move of a place that is gone', t => moveStops(t, [at(4, 0)], at(1)), ['ABCD', 'EF', 'PQ']],
])('which ways are unknown after %s', (_, change, expected) => {
  expect(drawn(after(plan(['ABCD', 'EF'], 'PQ'), change))).toEqual(expected);
});

// The unplanned places come first in the result, although they are last in the selection.
test.each([
  ['another day', 1, [at(-1, 1), at(0, 0), at(0, 2)]],
  ['their own day', 0, [at(-1, 1)]],
  ['the unplanned places', -1, [at(0, 0), at(0, 2)]],
])('selected stops go to %s in their order, except those that are there already', (_, dayIndex, expected) => {
  expect(placesFor(dayIndex, [at(0, 0), at(0, 2), at(-1, 1)])).toEqual(expected);
});

test('only ways that the last change has made unknown are looked up', () => {
  const trip = plan(['ABC', 'EF'], 'P');
  const changed = after(trip, t => moveStops(t, [at(-1, 0)], at(0, 1)));
  // P now stands between A and B, so the one known way from A to B gives place to two unknown
  // ones.
  expect(unknownWays(changed, trip).map(({ from, to }) => `${from.cnName}${to.cnName}`)).toEqual(['AP', 'PB']);
  // Deleting E leaves F alone, which needs no way. AP and PB are still unknown, but they were so
  // before this change and are not asked for again.
  expect(
    unknownWays(
      after(changed, t => deleteStops(t, [at(1, 0)])),
      changed,
    ),
  ).toEqual([]);
});
test('the last stop of a day has no way to a next stop, although it had one before the change', () => {
  const trip = plan(['ABCD', 'EF']);
  // Leaves AC and EFBD. C used to lead to D and is now the last of its day, so its path must be
  // emptied.
  const changed = after(trip, t => moveStops(t, [at(0, 1), at(0, 3)], at(1)));
  expect(changed.dayList.map(day => day.dayPoiList.at(-1)?.path)).toEqual([[], []]);
  // B goes back behind C, which gives ACB and EFD, with new neighbours in both days.
  const next = after(changed, t => moveStops(t, [at(1, 2)], at(0)));
  expect(unknownWays(next, changed).map(({ from, to }) => `${from.cnName}${to.cnName}`)).toEqual(['CB', 'FD']);
});
test('a stop from another day goes on by car; one from the same day keeps its mode of travel', () => {
  const trip = plan(['abcD', 'EF']);
  const modes = (t: TripDetail, day: number) => stopsOf(t, day)?.map(each => each.travelMode);
  expect(
    modes(
      after(trip, t => moveStops(t, [at(0, 0)], at(1, 0))),
      1,
    ),
  ).toEqual([1, 1, 1]);
  // Here a is still followed by b and stays on foot (3), while b now leads to E, a stop of the
  // other day, and goes by car (1).
  expect(
    modes(
      after(trip, t => moveStops(t, [at(0, 0), at(0, 1)], at(1, 0))),
      1,
    ),
  ).toEqual([3, 1, 1, 1]);
  expect(
    modes(
      after(trip, t => moveStops(t, [at(0, 0)], at(0, 3))),
      0,
    ),
  ).toEqual([3, 3, 3, 1]);
});
// A keeps its 90 minutes although X now follows it. X has no known way to B, so only that one is
// marked.
test('when the next stop changes, typed times of a flight stay, but not those of a drive', () => {
  const trip = plan(['ABC'], 'X');
  const flown = changeStop(trip, at(0, 0), { travelMode: 5, duration: 90 });
  expect(drawn(after(flown, t => moveStops(t, [at(-1, 0)], at(0, 1))))[0]).toBe('AX?BC');
});

const days = (trip: TripDetail) => trip.dayList.map(day => `${day.dayDate} ${day.dayWeek} ${day.cnName}`);
test('dates follow the days’ order, automatic titles their stops', () => {
  const trip = after(plan(['AB', 'E']), t => changeDay(t, 1, { cnName: '老城', hasAutoTitle: false }));
  const moved = after(trip, t => moveDay(t, 1, 0));
  expect(days(moved)).toEqual(['2024-02-28 周三 老城', '2024-02-29 周四 A城-B城']);
  // The second copy uses index 2 because the first has already pushed the day with A and B back by
  // one.
  const copied = after(
    after(moved, t => copyDayAfter(t, 0)),
    t => copyDayAfter(t, 2),
  );
  // Only the written title keeps the suffix of a copy. The automatic one is made again from the
  // stops, which are the same as in the original.
  expect(days(copied).map(day => day.split(' ')[2])).toEqual(['老城', '老城（副本）', 'A城-B城', 'A城-B城']);
  // Four days from 28 February 2024 end on 2 March, as that year has a 29 February.
  expect(copied).toMatchObject({ endDate: '2024-03-02', dayNumber: 4 });
  expect(drawn(copied)).toEqual(['E', 'E', 'AB', 'AB', '']);
});
// Without a start date the new day gets no date either, but it still has its start time and a
// title made from the hotel's city.
test('a new day begins at the last hotel; the only day of a trip cannot be deleted', () => {
  const trip = plan(['AHBH'.replace('B', 'b')], '', { startDate: '' });
  const longer = after(trip, t => addDayAfter(t, 0));
  expect(drawn(longer)).toEqual(['AHbH', 'H', '']);
  expect(longer.dayList[1]).toMatchObject({ startTime: '09:00', dayDate: '', cnName: 'H城' });
  // `toBe` asks for the very same object, which is how these functions tell that nothing has
  // changed.
  expect(deleteDay(trip, 0)).toBe(trip);
  expect(addFirstDay(trip)).toBe(trip);
  expect(drawn(addFirstDay({ ...trip, dayList: [] }))).toEqual(['', '']);
});

// The earlier trip is handed to `toPlan` so that the ids can be carried over. A is visited twice
// in this day, so the place alone can't identify a stop: all three must have ids of their own.
test('after a trip is loaded again, its days and stops have the same `editId`s', () => {
  const ids = (items: readonly (TripDayItem | TripPoiItem)[] = []) => items.map(item => item.editId);
  const trip = plan(['ABA'], 'P');
  const again = toPlan(TripDetail.fromJson(TripDetail.toJson(trip)), trip);
  expect([ids(again.dayList), ids(again.dayList[0]?.dayPoiList)]).toEqual([
    ids(trip.dayList),
    ids(trip.dayList[0]?.dayPoiList),
  ]);
  expect(new Set(ids(stopsOf(trip, 0))).size).toBe(3);
});
