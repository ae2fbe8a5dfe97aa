/** A day of the calendar, without a time or a zone: as many days after 1 January 1970. Later days are larger numbers. */
export type CalendarDay = number;

const dayLength = 86_400_000;
const isoDate = /^(\d{4})-(\d\d)-(\d\d)(?:[T ]\d\d:\d\d(?::\d\d(?:\.\d+)?)?\s*(Z|[+-]\d\d:?\d\d)?)?$/;

export const dayOf = (date: Date): CalendarDay =>
  Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / dayLength;
/** The day it is now where the phone is. */
export const today = () => dayOf(new Date());

/** Reads "2027-03-05", also with a time after it. Undefined for other texts, such as "2027-3-5" or 30 February. */
export function parseDay(text: string | undefined): CalendarDay | undefined {
  const [iso, year, month, date, zone] = isoDate.exec(text?.trim() ?? '') ?? [];
  if (!iso) return undefined;
  if (zone) return dayOf(new Date(iso.replace(' ', 'T'))) || undefined;
  const day = Date.UTC(Number(year), Number(month) - 1, Number(date)) / dayLength;
  return dayText(day) === iso.slice(0, 10) ? day : undefined;
}

/** "2027-03-05", as the server and the app write it. */
export const dayText = (day: CalendarDay) => new Date(day * dayLength).toISOString().slice(0, 10);

/** "周日" to "周六". */
export const weekdayText = (day: CalendarDay) => `周${'四五六日一二三'[((day % 7) + 7) % 7]}`;

/** Which of these days is the present one. */
export function presentDayIndex(days: readonly { dayDate?: string }[], present = today()): number | undefined {
  const date = dayText(present);
  const index = days.findIndex(({ dayDate }) => dayDate === date);
  return index < 0 ? undefined : index;
}
