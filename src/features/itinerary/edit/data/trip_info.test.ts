/*
 * Checks the basic info form of a trip: the author it starts with, the mistakes it reports and the
 * range of start days. The remembered author and the clock are set before each test, because the
 * expected values depend on them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../../../../testing/device';
import { parseDay } from '../../../../utils/calendar_day';
import { TripDetail } from '../../trip/data/trip_models';
import { infoOf, mistakeIn, startDates } from './trip_info';

/**
 * The case's own fields come last, so a row can override type 3.
 */
const trip = (json: object) => TripDetail.fromJson({ name: '环湖', type: 3, ...json });

beforeEach(async () => {
  await freshDevice({ itinerary_author: '阿青' });
  vi.setSystemTime('2027-03-05T08:00:00');
});

// In the last two rows the author stays empty, yet no mistake is reported.
test.each([
  ['the trip’s author', { author: ' 老周 ' }, '老周'],
  ['the author who was entered last', {}, '阿青'],
  ['nothing for a customized trip', { type: 2 }, ''],
  ['nothing for a trip of somebody else', { isCollaborator: true }, ''],
])('the author field shows %s, and the form can be closed unchanged', (_, json, author) => {
  const info = infoOf(trip(json));
  expect(info.author).toBe(author);
  expect(mistakeIn(info, trip(json))).toBeUndefined();
});

test('a trip needs a title, and an author where one can be entered', () => {
  const info = infoOf(trip({}));
  expect(mistakeIn({ ...info, name: ' ' }, trip({}))).toBe('标题不可为空');
  expect(mistakeIn({ ...info, author: ' ' }, trip({}))).toBe('作者不可为空');
});

// The range starts 30 days before today or the trip's own start, whichever is earlier.
test.each([
  [undefined, '2027-02-03'],
  ['2026-03-05', '2026-02-03'],
  ['2028-01-01', '2027-02-03'],
])('a trip that starts on %s may start from %s on', (startDate, from) => {
  const [first, last] = startDates(trip({ startDate }));
  expect([first, last]).toEqual([parseDay(from), first + 1855]);
});
