import { beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../../../../testing/device';
import { parseDay } from '../../../../utils/calendar_day';
import { TripDetail } from '../../trip/data/trip_models';
import { infoOf, mistakeIn, startDates } from './trip_info';

const trip = (json: object) => TripDetail.fromJson({ name: '环湖', type: 3, ...json });

beforeEach(async () => {
  await freshDevice({ itinerary_author: '阿青' });
  vi.setSystemTime('2027-03-05T08:00:00');
});

test.each([
  ['its own author', { author: ' 老周 ' }, '老周'],
  ['who signed last', {}, '阿青'],
  ['none on a customized trip', { type: 2 }, ''],
  ['none on a trip of others', { isCollaborator: true }, ''],
])('a trip shows %s, and can be left like that', (_, json, author) => {
  const info = infoOf(trip(json));
  expect(info.author).toBe(author);
  expect(mistakeIn(info, trip(json))).toBeUndefined();
});

test('a trip needs a title, and an author where one can be entered', () => {
  const info = infoOf(trip({}));
  expect(mistakeIn({ ...info, name: ' ' }, trip({}))).toBe('标题不可为空');
  expect(mistakeIn({ ...info, author: ' ' }, trip({}))).toBe('作者不可为空');
});

test.each([
  [undefined, '2027-02-03'],
  ['2026-03-05', '2026-02-03'],
  ['2028-01-01', '2027-02-03'],
])('a trip that starts on %s may start from %s on', (startDate, from) => {
  const [first, last] = startDates(trip({ startDate }));
  expect([first, last]).toEqual([parseDay(from), first + 1855]);
});
