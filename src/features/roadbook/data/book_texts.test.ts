import { expect, test } from 'vitest';
import { bookTitle, dayAndNightTemperature, temperatureRange, travelLevelOf } from './book_texts';
import { RoadbookDetail } from './roadbook_models';

test.each([
  ['环岛', '南岸  北岸', '环岛 · 南岸/北岸'],
  [' 环岛 ', ' ', '环岛'],
  ['', '南岸 北岸', '南岸/北岸'],
  ['环岛', undefined, '环岛'],
])('a roadbook named %j and %j is titled %j', (name, subName, title) => {
  expect(bookTitle(RoadbookDetail.fromJson({ name, subName: subName ?? null })).join('')).toBe(title);
});

test.each([
  [{ tempMin: '18', tempMax: '25' }, '18~25°C', '18°/25°'],
  [{ tempMin: '20', tempMax: '20' }, '20°C', '20°'],
  [{ tempMin: '18' }, '18~--°C', '18°/--°'],
  [{}, '--°C', '--°'],
])('temperatures of %j', (weather, inOverview, onDay) => {
  expect([temperatureRange(weather), dayAndNightTemperature(weather)]).toEqual([inOverview, onDay]);
});

test('a journey that is more strenuous than any level, or has none, has no name for it', () => {
  expect([5, 6, undefined].map(level => travelLevelOf(level).name)).toEqual(['铁人级', '未设置', '未设置']);
});
