import { expect, test } from 'vitest';
import { daysOf, presentPlace } from './reader_days';
import { RoadbookDayPoi, RoadbookDetail } from './roadbook_models';

const minute = (clock: string) => Number(clock.slice(0, 2)) * 60 + Number(clock.slice(3));
const morning = { time: '09:00-10:00', duration: 30 };
const noon = { time: '11:00 - 12:00' };
const train = { time: '10:30-10:50', type: 8 };

test.each([
  ['is the last one on the way from there', '10:20', [morning, noon], 0],
  ['is missing before the first one', '08:00', [morning, noon], undefined],
  ['is missing between two', '10:40', [morning, train, noon], undefined],
  ['is the last one after the end of the day', '12:05', [morning, noon, train, { time: '1300' }], 1],
  ['is the first one if two overlap', '09:30', [morning, { time: '9:5-18:00' }], 0],
  ['is found by its beginning if it has no end', '14:10', [{ time: '14:00', duration: 10 }], 0],
  ['is missing if no time can be read', '23:59', [{ time: '9:00:00' }, { time: ' ' }, {}], undefined],
  ['is missing on a day without places', '12:00', [], undefined],
])('the present place %s, at %s', (_, now, places, expected) => {
  expect(presentPlace(places.map(RoadbookDayPoi.fromJson), minute(now))).toBe(expected);
});

test('days that are not filled in yet have their names and dates', () => {
  const overviewDayList = [{ dayName: '抵达', dayDate: '2027-03-05', dayWeek: '周五', tempMin: 1 }];
  expect(daysOf(RoadbookDetail.fromJson({ overviewDayList }))).toMatchObject([{ dayName: '抵达', dayPoiList: [] }]);
  expect(daysOf(RoadbookDetail.fromJson({ overviewDayList, dayInfoList: [{}, {}] }))).toHaveLength(2);
});
