import { integerOf } from '../../../../utils/json';
import { twoDigits } from '../../../../utils/two_digits';

/** Turns minutes before or after this day into a minute of the day. */
export const minuteOfDay = (minutes: number) => ((minutes % 1440) + 1440) % 1440;

/** "09:05". */
export function clockText(minutes: number): string {
  const minute = minuteOfDay(minutes);
  return [Math.floor(minute / 60), minute % 60].map(twoDigits).join(':');
}

/** "9:05" in minutes. Hours above 23 are allowed. `undefined` if the text is not a time. */
export function minutesOf(clock = ''): number | undefined {
  const parts = clock.split(':').map(part => integerOf(part));
  const [hours, minutes] = parts;
  return parts.length === 2 && hours !== undefined && minutes !== undefined ? hours * 60 + minutes : undefined;
}
