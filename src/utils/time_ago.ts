/*
 * Words the age of a time ever more coarsely: by elapsed time within a day, then by calendar day,
 * then as a date.
 */
import { dayOf } from './calendar_day';

const [minute, hour, day] = [60_000, 3_600_000, 86_400_000];

/** How long ago something was written: "刚刚", "5分钟", "3小时", "昨天", then the date. */
export function timeAgo(time: Date, now = new Date()): string {
  const age = now.getTime() - time.getTime();
  if (age >= 0 && age < 2 * minute) return '刚刚';
  if (age >= 0 && age < hour) return `${Math.floor(age / minute)}分钟`;
  if (age >= 0 && age < day) return `${Math.floor(age / hour)}小时`;
  // Times ahead of `now` have a negative age and also arrive here. A difference outside 0 to 2
  // finds no word, so the date is used, with its year only if that is not the current one.
  const recent = ['今天', '昨天', '前天'][dayOf(now) - dayOf(time)];
  const isThisYear = time.getFullYear() === now.getFullYear();
  return recent ?? (isThisYear ? monthAndDay(time) : `${time.getFullYear()}年${monthAndDay(time)}`);
}

/** "5月3日". */
export const monthAndDay = (time: Date) => `${time.getMonth() + 1}月${time.getDate()}日`;
