/*
 * Checks the sunrise, the sunset and the stop for the sunset against known places and dates. Most
 * cases go through `planOf`, which builds a trip of one day and uses the real table of time zones.
 */
import { expect, test } from 'vitest';
import { TripDetail } from '../../trip/data/trip_models';
import { loadZones } from './place_offset';
import { sunPlan } from './sun_plan';

/**
 * The table is awaited before any test is registered. Without it, New York would get an offset
 * from its longitude, -300 minutes instead of summer's -240, and its June sunrise would come out
 * an hour early.
 */
const zoneAt = await loadZones();
const beijing = { lat: 39.9042, lng: 116.4074 };
const reykjavik = { lat: 64.15, lng: -21.94 };
const newYork = { lat: 40.71, lng: -74.01 };
const tromso = { lat: 69.65, lng: 18.96 };
/**
 * This position counts as not being on the map, so a day with such stops gets an empty plan.
 */
const nowhere = { lat: 0, lng: 0 };

/**
 * The start time goes to the day; the other options go to the trip.
 */
function planOf(dayDate: string, stops: object[], { startTime = '09:00', ...trip }: Record<string, unknown> = {}) {
  const day = { dayDate, startTime, dayPoiList: stops };
  const detail = TripDetail.fromJson({ ...trip, dayList: [day] } as never);
  return sunPlan(detail, detail.dayList[0] as never, zoneAt);
}
/**
 * Two stops are needed because a day with one stop gets no sunset. With a start at 09:00, the
 * second is planned for 14:00.
 */
const twice = (place: object) => [{ ...place, useTime: 300 }, place];

test.each([
  ['sunrise and sunset in Beijing in June', '2024-06-21', beijing, ['04:46', '19:46']],
  ['sunrise and sunset in Beijing in December', '2024-12-21', beijing, ['07:33', '16:53']],
  ['in Reykjavik in June the sun sets after midnight', '2024-06-21', reykjavik, ['02:55', '00:04']],
  ['in Tromsø in June the sun does not set', '2024-06-21', tromso, [undefined, undefined]],
  ['sunrise and sunset in New York with summer time', '2024-06-21', newYork, ['05:25', '20:31']],
  ['sunrise and sunset in New York on the day on which summer time begins', '2024-03-10', newYork, ['07:15', '18:58']],
])('%s', (_, date, place, expected) => {
  const { sunrise, sunset } = planOf(date, twice(place));
  expect([sunrise, sunset]).toEqual(expected);
});

test('a day abroad waits for the table of zones; one in China never does', () => {
  const sunriseAt = (place: object) => {
    const trip = TripDetail.fromJson({ dayList: [{ dayDate: '2024-06-21', dayPoiList: [place] }] } as never);
    return sunPlan(trip, trip.dayList[0] as never, undefined).sunrise;
  };
  // Beijing lies within the positions that count as Chinese time, so its offset is fixed and no
  // table is needed.
  expect([sunriseAt(reykjavik), sunriseAt(beijing)]).toEqual([undefined, '04:46']);
});

// In the first case the stops start at 09:00, 19:00 and 24:00. The sunset at 19:46 is 46 minutes
// from the second, which makes it the nearest.
test.each([
  [
    'the stop planned nearest to it',
    '2024.06.21',
    [{ ...beijing, useTime: 600 }, { ...beijing, useTime: 300 }, beijing],
    1,
  ],
  ['the last stop after a midnight sunset', '2024-06-21', twice(reykjavik), 1],
  ['no stop on a day without a valid start time', '2024-06-21', twice(beijing), undefined, '9'],
  ['no stop where there is only one', '2024-06-21', [beijing], undefined],
  ['no stop on a day without a date', '', twice(beijing), undefined],
  ['no stop without a place on the map', '2024-06-21', twice(nowhere), undefined],
])('the sun sets at %s', (_, date, stops, expected, startTime = '09:00') => {
  expect(planOf(date, stops, { startTime }).sunsetStop).toBe(expected);
});
