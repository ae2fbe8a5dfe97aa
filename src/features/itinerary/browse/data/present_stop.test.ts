/*
 * Checks which stop counts as the present one at a given minute. Days are built from a start time
 * and pairs of minutes, the stay at a stop and the way to the next.
 */
import { expect, test } from 'vitest';
import { TripDayItem } from '../../trip/data/trip_models';
import { presentStop } from './present_stop';

const day = (startTime: string, ...stops: [useTime: number, duration: number][]) =>
  TripDayItem.fromJson({ startTime, dayPoiList: stops.map(([useTime, duration]) => ({ useTime, duration })) });
const minutes = (clock: string) => Number(clock.slice(0, 2)) * 60 + Number(clock.slice(3));

/**
 * The stays are 09:00-10:00 and 10:30-12:00, which leaves half an hour on the way.
 */
const twoStops = day('09:00', [60, 30], [90, 0]);
/**
 * The stays are 21:30-22:30 and 23:30-00:30. The second ends at a smaller minute than it starts,
 * so 00:15 falls within it, and at 15:00 it is the one that ended last.
 */
const nightOut = day('21:30', [60, 60], [60, 0]);

test.each([
  ['while the traveller is at the second stop, that one counts', twoStops, '10:45', 1],
  ['on the way to the second stop, the first one counts', twoStops, '10:15', 0],
  ['before the day begins, the first stop counts', twoStops, '08:00', 0],
  ['after the end of the day, the last stop counts', twoStops, '13:00', 1],
  [
    'at the minute in which one stop ends and the next begins, the first one counts',
    day('09:00', [60, 0], [60, 0]),
    '10:00',
    0,
  ],
  ['after midnight, the last stop of the evening counts', nightOut, '00:15', 1],
  ['in the afternoon before a day that begins in the evening, its last stop counts', nightOut, '15:00', 1],
  ['a day without stops has none', day('09:00'), '10:00', undefined],
  ['a day that begins at 24:00 has none', day('24:00', [60, 0]), '10:00', undefined],
  ['a day that begins at "9" has none', day('9', [60, 0]), '10:00', undefined],
])('%s', (_, plan, now, expected) => {
  expect(presentStop(plan, minutes(now))).toBe(expected);
});
