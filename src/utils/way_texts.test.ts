import { expect, test } from 'vitest';
import { longDistance, longDuration, shortDistance, shortDuration } from './way_texts';

test.each([
  [0, '', ''],
  [45, '45min', '45分钟'],
  [60, '1h', '1小时'],
  [125, '2h5min', '2小时5分钟'],
])('%d minutes are %j, or %j', (minutes, short, long) => {
  expect([shortDuration(minutes), longDuration(minutes)]).toEqual([short, long]);
});

test.each([
  [0, '', '0.00公里'],
  [0.45, '450m', '0.45公里'],
  [12.34, '12km', '12.3公里'],
  [123.46, '123km', '123公里'],
])('%d kilometres are %j, or %j', (kilometres, short, long) => {
  expect([shortDistance(kilometres), longDistance(kilometres)]).toEqual([short, long]);
});
