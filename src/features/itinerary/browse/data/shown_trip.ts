import { dayText, parseDay } from '../../../../utils/calendar_day';
import { longWeekday, weekdayOf } from '../../../../utils/date_texts';
import { isDated } from '../../edit/data/edit_entry';
import { tripKind } from '../../trip/data/trip_kinds';
import type { TripDayItem, TripDetail } from '../../trip/data/trip_models';

/**
 * The trip as its page shows it. The calling page may know that the user helps to plan it. The dates of the days follow
 * from the trip's start. A professional trip without dates begins today.
 */
export function shownTrip(trip: TripDetail, isCollaborativeTrip: boolean, today: number): TripDetail {
  const shown = isCollaborativeTrip && !trip.isCollaborator ? { ...trip, isCollaborator: true } : trip;
  const beginsToday =
    shown.type === tripKind.template && !shown.isCollaborator && !isDated(shown) && shown.dayList.length > 0;
  const start = beginsToday ? today : parseDay(shown.startDate);
  const dayList = shown.dayList.map((day, i): TripDayItem => {
    const dayDate = start === undefined ? day.dayDate?.trim() : dayText(start + i);
    return dayDate ? { ...day, dayDate, dayWeek: longWeekday(weekdayOf(dayDate)) } : day;
  });
  if (!beginsToday) return { ...shown, dayList };
  return {
    ...shown,
    startDate: dayList[0]?.dayDate,
    endDate: dayList.at(-1)?.dayDate,
    dayNumber: Math.max(1, shown.dayNumber || dayList.length),
    dayList,
  };
}
