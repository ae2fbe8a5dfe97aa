/*
 * Checks that a text gives the same day and weekday in time zones far apart, and that malformed or
 * impossible dates give none.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { dayText, parseDay, today, weekdayText } from './calendar_day';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test.each([
  ['2027-03-05', '2027-03-05', '周五'],
  [' 2024-02-29 ', '2024-02-29', '周四'],
  ['1969-12-31 23:59:59', '1969-12-31', '周三'],
  ['2025-05-01T08:00', '2025-05-01', '周四'],
  ['2025-04-30T20:00:00Z', '2025-05-01', '周四'],
])('%j is a day, wherever the phone is', (text, expected, weekday) => {
  for (const zone of ['Asia/Shanghai', 'America/New_York', 'Pacific/Auckland']) {
    // 20:00 UTC on 30 April is already 1 May in Shanghai and Auckland, but still 16:00 on 30 April
    // in New York.
    if (text.endsWith('Z') && zone === 'America/New_York') continue;
    vi.stubEnv('TZ', zone);
    const day = parseDay(text) as number;
    expect([dayText(day), weekdayText(day)]).toEqual([expected, weekday]);
  }
});

test.each([undefined, '', '1', '2024-5-1', '2023-02-29', '2024-13-01', '2024/05/01', '20240501', '明天'])(
  '%j is none',
  text => {
    expect(parseDay(text)).toBeUndefined();
  },
);

test('a clock change makes no day shorter', () => {
  vi.stubEnv('TZ', 'America/New_York');
  // The clocks go forward on 14 March, so adding 24 hours twice would skip from the 13th to the
  // 15th.
  vi.useFakeTimers({ now: new Date('2027-03-13T23:30:00-05:00') });
  expect([0, 1, 2].map(days => dayText(today() + days))).toEqual(['2027-03-13', '2027-03-14', '2027-03-15']);
});
