import { type CalendarDay, dayText, parseDay, weekdayText } from './calendar_day';

/** "周五"; '' if the text is no date. */
export function weekdayOf(date: string | undefined): string {
  const day = parseDay(date);
  return day === undefined ? '' : weekdayText(day);
}
/** "周四" and "星期四" are both "星期四". */
export const longWeekday = (weekday = '') =>
  weekday
    .trim()
    .replace(/^周天$/, '星期日')
    .replace(/^周(?=[日一二三四五六]$)/, '星期');

/** "05.01". A text that is no date stays as it is. */
export function shortDate(date = '', separator = '.'): string {
  const day = parseDay(date);
  const text = day === undefined ? date.trim() : dayText(day);
  const [, month, dayOfMonth] = text.split('-');
  return dayOfMonth ? month + separator + dayOfMonth : text;
}

/** Month and day, also of "2027.5.1" or "05/01". An empty list if the text is no date. */
function monthAndDay(date: string): number[] {
  const written = date.trim().replace(/[./]/g, '-');
  const day = parseDay(written);
  const [, ...parts] = /^(?:\d{4}-)?(\d{1,2})-(\d{1,2})$/.exec(day === undefined ? written : dayText(day)) ?? [];
  return parts.map(Number);
}
/** "5.1"; '' if the text is no date. */
export const bareDate = (date: string) => monthAndDay(date).join('.');
/** "5月1号". A text that is no date stays as it is. */
export function monthDayCn(date = ''): string {
  const [month, day] = monthAndDay(date);
  return month === undefined ? date.trim() : `${month}月${day}号`;
}

/** "2027年05月01日", so that dates below each other line up. */
export const fullDate = (day: CalendarDay) => dayText(day).replace(/(.+)-(.+)-(.+)/, '$1年$2月$3日');
/** "2027年5月1日". A text that is no date stays as it is. */
export function longDate(text: string): string {
  const day = parseDay(text);
  return day === undefined ? text : fullDate(day).replace(/(?<=[年月])0/g, '');
}
