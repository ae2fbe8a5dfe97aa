import { integerOf } from '../../../../utils/json';
import { twoDigits } from '../../../../utils/two_digits';

/** Minutes that lead past midnight, or before it, as a minute of the day. */
export const minuteOfDay = (minutes: number) => ((minutes % 1440) + 1440) % 1440;

/** "09:05". */
export function clockText(minutes: number): string {
  const minute = minuteOfDay(minutes);
  return [Math.floor(minute / 60), minute % 60].map(twoDigits).join(':');
}

/** "9:05" in minutes, also when it lies beyond the end of the day; nothing for what is no time. */
export function minutesOf(clock = ''): number | undefined {
  const parts = clock.split(':').map(part => integerOf(part));
  const [hours, minutes] = parts;
  return parts.length === 2 && hours !== undefined && minutes !== undefined ? hours * 60 + minutes : undefined;
}
