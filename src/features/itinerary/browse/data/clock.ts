/** Minutes that lead past midnight, or before it, as a minute of the day. */
export const minuteOfDay = (minutes: number) => ((minutes % 1440) + 1440) % 1440;

/** "09:05". */
export function clockText(minutes: number): string {
  const minute = minuteOfDay(minutes);
  return [Math.floor(minute / 60), minute % 60].map(part => String(part).padStart(2, '0')).join(':');
}
