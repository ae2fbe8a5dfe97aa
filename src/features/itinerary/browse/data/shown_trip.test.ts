/*
 * Checks which dates a trip and its days get when the trip is shown, with a fixed day as today.
 */
import { expect, test } from 'vitest';
import { parseDay } from '../../../../utils/calendar_day';
import { TripDetail } from '../../trip/data/trip_models';
import { shownTrip } from './shown_trip';

const today = parseDay('2024-05-01') as number;
const trip = (more: object) => TripDetail.fromJson({ tripUid: 'T', type: 1, dayList: [{}, {}, {}], ...more } as never);

test('a professional trip without dates begins today, unless the user plans it with others', () => {
  const shown = shownTrip(trip({}), false, today);
  expect([shown.startDate, shown.endDate, shown.dayNumber]).toEqual(['2024-05-01', '2024-05-03', 3]);
  expect(shown.dayList[1]).toMatchObject({ dayDate: '2024-05-02', dayWeek: '星期四' });
  expect(shownTrip(trip({}), true, today)).toMatchObject({ isCollaborator: true, startDate: undefined });
  // Each case breaks one condition for beginning today: the type, the missing trip dates, the
  // missing day dates, or having any days.
  for (const more of [{ type: 3 }, { endDate: '2024-06-01' }, { dayList: [{ dayDate: '5.1' }] }, { dayList: [] }])
    expect(shownTrip(trip(more), false, today).startDate).toBeUndefined();
});

test('a day has its date from the trip’s start, else its own', () => {
  const dated = trip({ startDate: '2024-02-28 00:00:00', dayList: [{}, {}, { dayDate: '2023-01-01' }] });
  // 2024 is a leap year, so two days after 28 February is 1 March. The date from the trip's start
  // replaces the day's own date of 2023.
  expect(shownTrip(dated, false, today).dayList[2]).toMatchObject({ dayDate: '2024-03-01', dayWeek: '星期五' });
  // Without a start, the day keeps its own text, only trimmed.
  expect(shownTrip(trip({ dayList: [{ dayDate: ' 5.1 ' }] }), false, today).dayList[0]?.dayDate).toBe('5.1');
});
