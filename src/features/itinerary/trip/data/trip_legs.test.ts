/*
 * Checks how the legs of a day are sent to the path service and how its answers return. The
 * fixtures build stops from a string of mode letters, and most tests pass them through requests,
 * answers and the merge into the stops. The expected values pin down which legs may be asked for,
 * which answers may still be written, and what typed times and distances keep. The last test
 * covers the day's totals, which depend on the merged legs.
 */
import { expect, test } from 'vitest';
import {
  knownLegs,
  legAnswers,
  pathPoints,
  routableRuns,
  withKnownTotals,
  withLegs,
  withTotals,
  withTripLegs,
} from './trip_legs';
import { emptyTrip, TripDayItem, TripPoiItem } from './trip_models';

/** Stops on a line, one degree apart. The letters are the modes of travel to the next stop. */
const modes: Record<string, number | undefined> = { c: 1, b: 2, w: 3, p: 5, '-': undefined };
/**
 * Latitude stays 30 and longitude is 100 plus the index, so equal indexes give equal places in
 * separate calls. Fields in `more` are spread last and replace the defaults.
 */
const stops = (letters: string, more: object = {}) =>
  [...letters].map((letter, i) =>
    TripPoiItem.fromJson({ cnName: `${i}`, lat: 30, lng: 100 + i, travelMode: modes[letter], ...more }),
  );
const km = (distance: number, duration?: number) => ({ distance, duration, path: [] });

// A run joins neighbouring routable legs. In "c-p-w" the second stop inherits car, so legs 0 and 1
// form the run 0 to 2. The fourth inherits mode 5, which is not routable, so nothing follows. A
// single stop has no leg.
test.each([
  ['c-p-w', [[0, 2]]],
  ['cc', [[0, 1]]],
  ['pcpc', [[1, 2]]],
  ['c', []],
])('the ways of the stops %s are looked up in unbroken series', (letters, runs) => {
  expect(routableRuns(stops(letters))).toEqual(runs);
});
test('a stop without a position splits a series', () => {
  // Stop 2 is an end of both leg 1 and leg 2, so both drop out and only legs 0 and 3 remain.
  const day = stops('ccccc').map((stop, i) => (i === 2 ? { ...stop, lat: 0, lng: 0 } : stop));
  expect(routableRuns(day)).toEqual([
    [0, 1],
    [3, 4],
  ]);
});

test('a stop without a mode of travel gets the mode of the stop before', () => {
  const day = stops('w---');
  expect(pathPoints(day, [0, 3]).map(point => point.travelMode)).toEqual([3, 3, 1, 1]);
  const legs = legAnswers(day, [0, 3], [km(1), km(2), km(3)]);
  expect(withLegs(day, legs).map(({ travelMode, distance }) => [travelMode, distance])).toEqual([
    [3, 1],
    [3, 2],
    [3, 3],
    [undefined, undefined],
  ]);
});

// Matching goes by position and mode, not by name or index. The renamed c before d still takes 3
// and 30, and a before b takes 1 and 10 at its new index. The leg from d to a was never asked for,
// so its own duration of 5 stays.
test('a late answer lands only where the same two places still follow each other in that mode', () => {
  const [a, b, c, d] = stops('cccc') as [TripPoiItem, TripPoiItem, TripPoiItem, TripPoiItem];
  const legs = legAnswers([a, b, c, d], [0, 3], [km(1, 10), undefined, km(3, 30)]);
  const changed = [
    d,
    { ...c, cnName: '改名' },
    { ...d, travelInfoEdited: true, duration: 5 },
    a,
    { ...b, travelMode: 3 },
  ];
  expect(withLegs(changed, legs).map(({ distance, duration }) => [distance, duration])).toEqual([
    [undefined, undefined],
    [3, 30],
    [undefined, 5],
    [1, 10],
    [undefined, undefined],
  ]);
  // The answer for a to b was given for car, so walking rejects it. The result must be the same
  // array, not an equal one, because `withTripLegs` compares by identity to leave a day and its
  // totals alone.
  const walked = [{ ...a, travelMode: 3 }, b];
  expect(withLegs(walked, legs)).toBe(walked);
});
test('a way with typed time and distance gets only the line on the map', () => {
  const [a, b] = stops('cc', { travelInfoEdited: true, duration: 90, distance: 70 }) as [TripPoiItem, TripPoiItem];
  const path = [[100, 30] as const, [101, 30] as const];
  const legs = legAnswers([a, b], [0, 1], [{ path, distance: 1, duration: 1 }]);
  // The answer's 1 and 1 are dropped because the stop is marked as edited, while its path is still
  // taken.
  expect(withLegs([a, b], legs)[0]).toMatchObject({ path, duration: 90, distance: 70 });
});

test('a known way is used wherever the same two places follow each other, but typed times only for their own leg', () => {
  const path = [[100, 30] as const, [101, 30] as const];
  /** A trip with one day for each leg. All legs lead from the same place to the same other place. */
  const trip = (mode: string, ...legs: Partial<TripPoiItem>[]) => ({
    ...emptyTrip,
    dayList: legs.map(leg => {
      const [from, to] = stops(`${mode}${mode}`) as [TripPoiItem, TripPoiItem];
      return { ...TripDayItem.fromJson({}), dayPoiList: [{ ...from, ...leg }, to] };
    }),
  });
  const typed = { path, travelInfoEdited: true, duration: 300, distance: 9 };
  const timesAfter = (mode: string, ...legs: Partial<TripPoiItem>[]) => {
    const before = trip(mode, ...legs);
    return withTripLegs(before, knownLegs(before)).dayList.map(({ dayPoiList: [stop] }) => [
      stop?.duration,
      stop?.path.length,
    ]);
  };
  // The path comes from the first and third day and the duration of 20 only from the third, so the
  // empty second day gets both. The typed 300 and 45 stay where they are and spread nowhere.
  expect(timesAfter('c', typed, {}, { path, duration: 20 }, { travelInfoEdited: true, duration: 45 })).toEqual([
    [300, 2],
    [20, 2],
    [20, 2],
    [45, 2],
  ]);
  expect(timesAfter('c', typed, { duration: 20 })).toEqual([
    [300, 2],
    [20, 2],
  ]);
  expect(timesAfter('c', typed, {})).toEqual([
    [300, 2],
    [undefined, 2],
  ]);
  // Mode 5 yields no known legs, so not even the path of the third day reaches the others.
  expect(timesAfter('p', { duration: 45 }, { duration: 300 }, { path })).toEqual([
    [45, 0],
    [300, 0],
    [undefined, 2],
  ]);
});

test('a day counts what was driven, walked and cycled', () => {
  const day = TripDayItem.fromJson({ dayDistance: 7, dayDuration: 70 });
  // Only 10 + 1 and 20 + 12 count: the second leg is by public transport, and the last stop's 99
  // belongs to no leg.
  const legs = [km(10, 20), km(5, 15), km(1, 12), km(99, 99)];
  const travelled = stops('cbwc').map((stop, i) => ({ ...stop, ...legs[i] }));
  expect(withTotals(day, travelled)).toMatchObject({ dayDistance: 11, dayDuration: 32 });
  expect(withKnownTotals(day, travelled)).toMatchObject({ dayDistance: 11, dayDuration: 32 });
  // Without any known leg value the sum is undefined, which becomes 0 here but falls back to the
  // server's 7 and 70 in `withKnownTotals`.
  expect(withTotals(day, stops('cc'))).toMatchObject({ dayDistance: 0, dayDuration: 0 });
  expect(withKnownTotals(day, stops('cc'))).toMatchObject({ dayDistance: 7, dayDuration: 70 });
});
