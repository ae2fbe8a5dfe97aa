/*
 * Checks the two short descriptions of a day, for the table of contents and for its card, and the
 * list of its stops' names. They differ in what they do with missing values: the contents fill
 * each gap with dashes, while the card leaves out an unknown way.
 */
import { expect, test } from 'vitest';
import { TripDayItem } from '../../trip/data/trip_models';
import { contentsLine, contentsNames, dayFacts } from './day_texts';

const day = (json: Parameters<typeof TripDayItem.fromJson>[0]) => TripDayItem.fromJson(json);

// A distance without a duration shows neither, as in the third case.
test.each([
  [{ dayDate: '2024-05-03', dayDistance: 0.35, dayDuration: 95 }, '05.03 | 周五 | 350m/1小时35分钟'],
  [{ dayDate: '2024-05-03', dayWeek: '星期五', dayDistance: 12.6, dayDuration: 120 }, '05.03 | 星期五 | 13km/2小时'],
  [{ dayDistance: 8 }, '--.-- | -- | --/--'],
  [{ dayDistance: 1.2, dayDuration: 5 }, '--.-- | -- | 1km/5分钟'],
])('the contents tell of %o', (json, line) => {
  expect(contentsLine(day(json))).toBe(line);
});

test.each([
  [{ dayDate: '2024-05-05', dayDistance: 0.5, dayDuration: 90 }, ['05.05 周日', '500m/1h30min']],
  [{ dayDate: '2024-5-3', dayDistance: 12.4 }, ['5.3', '12km']],
  [{ dayDuration: 120 }, ['--', '2h']],
  [{ dayDate: '2024-05-03', dayDistance: 0 }, ['05.03 周五']],
])('the card of a day tells of %o', (json, facts) => {
  expect(dayFacts(day(json))).toEqual(facts);
});

// Brackets of mixed width count as a pair, one that is never closed stays, and a name with nothing
// outside its brackets is dropped.
test('stops are listed without what stands in brackets', () => {
  const names = ['博物馆（东馆）', ' 瀑布(北岸)观景台 ', '温泉(室外）', '教堂（', '（待定）', null];
  const dayPoiList = names.map(cnName => ({ cnName }));
  expect(contentsNames(day({ dayPoiList }))).toEqual(['博物馆', '瀑布观景台', '温泉', '教堂（']);
});
