import { type CalendarDay, dayText } from '../../../../utils/calendar_day';

interface Place {
  lat: number;
  lng: number;
}
/** Returns the name of the time zone at a place. */
export type ZoneAt = (lat: number, lng: number) => string;

/** The table of all time zones, which only trips abroad need. If it cannot be loaded, no zone is known. */
export const loadZones = (): Promise<ZoneAt> =>
  import('@photostructure/tz-lookup').then(
    table => table.default,
    () => () => '',
  );

/** Whether a place has Chinese time. If the trip does not say where it leads, the position decides. */
export const keepsChineseTime = (inChina: boolean | undefined, { lat, lng }: Place) =>
  inChina ?? (lat >= 18 && lat <= 54 && lng >= 73 && lng <= 135);
export const chineseOffset = 480;

/**
 * How many minutes the clocks of a place are ahead of UTC in the daytime of a date. Clocks change for summer time in
 * the night before. If the zone is unknown, the longitude gives a rough value.
 */
export function offsetAt(date: CalendarDay, { lat, lng }: Place, zoneAt: ZoneAt): number {
  try {
    const clock = clockOf(zoneAt(lat, lng));
    const noon = Date.parse(`${dayText(date)}T12:00Z`);
    return offsetOf(clock, noon - offsetOf(clock, noon) * 60_000);
  } catch {
    const hours = Math.sign(lng) * Math.round(Math.abs(lng) / 15);
    return Math.max(-12, Math.min(hours, 14)) * 60;
  }
}

const clocks = new Map<string, Intl.DateTimeFormat>();
function clockOf(timeZone: string): Intl.DateTimeFormat {
  const clock = clocks.get(timeZone) ?? new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' });
  clocks.set(timeZone, clock);
  return clock;
}
/** Reads the offset at the end of the text, such as "GMT+05:45". A plain "GMT" means 0. */
function offsetOf(clock: Intl.DateTimeFormat, time: number): number {
  const [, sign, hours, minutes] = /([+-])(\d\d):(\d\d)/.exec(clock.format(time)) ?? [];
  return sign ? Number(sign + (Number(hours) * 60 + Number(minutes))) : 0;
}
