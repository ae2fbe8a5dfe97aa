import { type CalendarDay, dayText } from '../../../../utils/calendar_day';

interface Place {
  lat: number;
  lng: number;
}
/** Finds the name of a place's time zone. */
export type ZoneAt = (lat: number, lng: number) => string;

/** The table of all zones, which only trips abroad need. Where it cannot be had, no place has a zone. */
export const loadZones = (): Promise<ZoneAt> =>
  import('@photostructure/tz-lookup').then(
    table => table.default,
    () => () => '',
  );

/** All of China keeps one time. Of a trip that does not say where it leads, the place itself tells. */
export const keepsChineseTime = (inChina: boolean | undefined, { lat, lng }: Place) =>
  inChina ?? (lat >= 18 && lat <= 54 && lng >= 73 && lng <= 135);
export const chineseOffset = 480;

/**
 * By how many minutes the clocks of a place are ahead of UTC while the sun is up on a day: where clocks are changed, that
 * is done in the night before. Without its zone its longitude tells roughly.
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
/** "GMT+05:45" stands at the end, "GMT" for none. */
function offsetOf(clock: Intl.DateTimeFormat, time: number): number {
  const [, sign, hours, minutes] = /([+-])(\d\d):(\d\d)/.exec(clock.format(time)) ?? [];
  return sign ? Number(sign + (Number(hours) * 60 + Number(minutes))) : 0;
}
