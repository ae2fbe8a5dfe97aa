import { expect, test } from 'vitest';
import { timeAgo } from './time_ago';
import { writtenTime } from './written_time';

process.env['TZ'] = 'America/Los_Angeles';
const now = new Date('2024-05-10T12:00-07:00');
const seconds = now.getTime() / 1000;
test.each([
  [seconds - 119, '刚刚'],
  [String((seconds - 120) * 1000), '2分钟'],
  [seconds - 3599, '59分钟'],
  ['2024-05-11 02:59:30', '刚刚'], // Beijing's time
  ['2024-05-10 11:00:00-07:00', '1小时'],
  ['2024-05-10T18:00:00Z', '1小时'],
  ['2024-05-10 02:00', '昨天'],
  ['2024-05-08', '前天'],
  ['2024-05-11T11:00:00', '今天'],
  ['2024-04-26', '4月26日'],
  ['2023-12-31', '2023年12月31日'],
  ['', undefined],
  ['soon', undefined],
  [null, undefined],
])('what was written at %j', (value, shown) => {
  const time = writtenTime(value);
  expect(time && timeAgo(time, now)).toBe(shown);
});
