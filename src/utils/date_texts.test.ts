/*
 * Runs each date text through all the short and long forms, including texts that are only partly
 * readable as dates.
 */
import { expect, test } from 'vitest';
import { bareDate, longDate, longWeekday, monthDayCn, shortDate, weekdayOf } from './date_texts';

test.each([
  ['2024-05-01', ['周三', '05.01', '5.1', '5月1号', '2024年5月1日']],
  ['2024-10-20 00:00:00', ['周日', '10.20', '10.20', '10月20号', '2024年10月20日']],
  ['2024-5-1', ['', '5.1', '5.1', '5月1号', '2024-5-1']],
  ['2024.05.01', ['', '2024.05.01', '5.1', '5月1号', '2024.05.01']],
  ['05/01', ['', '05/01', '5.1', '5月1号', '05/01']],
  ['第一天', ['', '第一天', '', '第一天', '第一天']],
  ['', ['', '', '', '', '']],
])('the date %j in all forms', (date, texts) => {
  // "2024-5-1" is refused by parseDay, so it has no weekday or long form, but the other forms
  // still find its month and day.
  expect([weekdayOf, shortDate, bareDate, monthDayCn, longDate].map(textOf => textOf(date))).toEqual(texts);
});

test('weekdays are read in all forms', () => {
  expect([' 周天 ', '周四', '星期四', '周五晚'].map(longWeekday)).toEqual(['星期日', '星期四', '星期四', '周五晚']);
});
