import { expect, test } from 'vitest';
import { timeAgo } from './time_ago';
import { writtenTime } from './written_time';

const now = new Date(2024, 4, 10, 12);
const seconds = now.getTime() / 1000;
test.each([
  [seconds - 119, '刚刚'],
  [String((seconds - 120) * 1000), '2分钟'],
  [seconds - 3599, '59分钟'],
  ['2024-05-10 11:00:00', '1小时'],
  ['2024-05-09 11:00', '昨天'],
  ['2024-05-08', '前天'],
  ['2024-05-10T20:00:00', '今天'],
  ['2024-04-26', '4月26日'],
  ['2023-12-31', '2023年12月31日'],
  ['', undefined],
  ['soon', undefined],
  [null, undefined],
])('what was written at %j', (value, shown) => {
  const time = writtenTime(value);
  expect(time && timeAgo(time, now)).toBe(shown);
});
