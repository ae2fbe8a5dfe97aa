import { dayText, parseDay, today, weekdayText } from '../../../../utils/calendar_day';
import { isDated } from '../../edit/data/edit_entry';
import type { TripDayItem, TripDetail } from '../../trip/data/trip_models';

/** "星期日" to "星期六"; '' for what is no date. */
export const longWeekday = (date: string | undefined): string => {
  const day = parseDay(date);
  return day === undefined ? '' : weekdayText(day).replace('周', '星期');
};

/**
 * The trip as its page shows it: the opener may know that the user plans it together with others, its days have the dates
 * that follow from its start, and a professional trip without dates begins today.
 */
export function shownTrip(trip: TripDetail, isCollaborativeTrip: boolean): TripDetail {
  const shown = isCollaborativeTrip && !trip.isCollaborator ? { ...trip, isCollaborator: true } : trip;
  const beginsToday = shown.type === 1 && !shown.isCollaborator && !isDated(shown) && shown.dayList.length > 0;
  const start = beginsToday ? today() : parseDay(shown.startDate);
  const dayList = shown.dayList.map((day, i): TripDayItem => {
    const dayDate = start === undefined ? day.dayDate?.trim() : dayText(start + i);
    return dayDate ? { ...day, dayDate, dayWeek: longWeekday(dayDate) } : day;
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

/** "3.5" for the fifth of March. */
export function monthAndDay(date: string): string {
  const text = date.trim();
  const day = parseDay(text);
  const [, month, dayOfMonth] =
    /^(?:\d{4}[-/.])?(\d{1,2})[-/.](\d{1,2})$/.exec(day === undefined ? text : dayText(day)) ?? [];
  return month ? `${Number(month)}.${Number(dayOfMonth)}` : '';
}

/** Such messages are told by the hint bar, not by a toast. */
export const isNetworkMessage = (message: string) =>
  message.includes('网络') || (message.includes('失败') && /加载|获取/.test(message));
