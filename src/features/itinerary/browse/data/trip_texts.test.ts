/*
 * Checks the texts for a day's header, the planned times of its stops and the range of a trip's
 * dates, including input that is incomplete or not a valid time.
 */
import { expect, test } from 'vitest';
import type { Json } from '../../../../utils/json';
import { TripDayItem, TripDetail } from '../../trip/data/trip_models';
import { headerLine } from './day_header_texts';
import { dateRange } from './overview_texts';
import { plannedTimes } from './timeline_texts';

const day = (json: { [key: string]: Json }) => TripDayItem.fromJson(json);

// A weekday without a date and a duration without a distance are left out. A date that cannot be
// parsed is shown as it is.
test.each<[string, { [key: string]: Json }]>([
  ['05.01 | 星期四 | 120km/5h30min', { dayDate: '2025-05-01', dayWeek: '周四', dayDistance: 120, dayDuration: 330 }],
  ['12km/', { dayWeek: '周四', dayDistance: 12 }],
  ['05.01', { dayDate: '2025-05-01', dayDuration: 90 }],
  ['五月一日 | 星期四', { dayDate: '五月一日', dayWeek: '星期四' }],
])('a day’s header says %s', (expected, json) => {
  expect(headerLine(day(json))).toBe(expected);
});

const stops = [{ useTime: 60, duration: 30 }, { useTime: 90 }, {}];
// From 09:00, a stay of 60 minutes and a way of 30 put the second stop at 10:30. The third takes
// no time and shows a single clock time. Times wrap at midnight, so a start at 24:00 reads as
// 00:00.
test.each([
  ['09:00', ['09:00-10:00', '10:30-12:00', '12:00']],
  ['23:00', ['23:00-00:00', '00:30-02:00', '02:00']],
  ['24:00', ['00:00-01:00', '01:30-03:00', '03:00']],
  ['9:5', ['09:05-10:05', '10:35-12:05', '12:05']],
  ['9', ['', '', '']],
  ['a:b', ['', '', '']],
  ['09:00:00', ['', '', '']],
])('the times of the stops on a day that begins at "%s"', (startTime, expected) => {
  const plan = day({ startTime, dayPoiList: stops });
  expect(stops.map((_, i) => plannedTimes(plan, i))).toEqual(expected);
});

// Three days from 1 May end on 3 May, as the first day counts. A written end date wins even if it
// does not fit the number of days.
test.each<[string, { [key: string]: Json }]>([
  ['2024/05/01-2024/05/03（3天）', { startDate: '2024-05-01', dayNumber: 3 }],
  ['2024/05/01-2024/06/01（2天）', { startDate: '2024-05-01', endDate: '2024-06-01', dayList: [{}, {}] }],
  ['-（1天）', { dayList: [{}] }],
])('a trip lasts %s', (expected, json) => {
  expect(dateRange(TripDetail.fromJson(json))).toBe(expected);
});
