import { type CalendarDay, dayText, parseDay } from '../../../../utils/calendar_day';

/** A time of the day; `dayOffset` tells how many days after the date it was asked for. */
export interface SunTime {
  readonly minutes: number;
  readonly dayOffset: number;
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
const degrees = (angle: number) => (angle * 180) / Math.PI;
const sin = (angle: number) => Math.sin(radians(angle));
const cos = (angle: number) => Math.cos(radians(angle));
const turned = (angle: number) => ((angle % 360) + 360) % 360;

/** The sun's upper edge touches the horizon, with the air bending its light. */
const zenith = 90.833;

/**
 * When the sun rises or sets at a place, by the published algorithm of the Almanac for Computers (1990); nothing where it
 * does not on that day. The names are the almanac's.
 */
export function sunTime(
  event: 'rise' | 'set',
  date: CalendarDay,
  { lat, lng }: { lat: number; lng: number },
  /** Of the place, in minutes. */
  utcOffset: number,
): SunTime | undefined {
  const newYear = parseDay(`${dayText(date).slice(0, 4)}-01-01`) as CalendarDay;
  const lngHour = lng / 15;
  const t = date - newYear + 1 + ((event === 'rise' ? 6 : 18) - lngHour) / 24;
  const m = 0.9856 * t - 3.289;
  const l = turned(m + 1.916 * sin(m) + 0.02 * sin(2 * m) + 282.634);
  const quadrant = (angle: number) => Math.floor(angle / 90) * 90;
  const ra = turned(degrees(Math.atan(0.91764 * Math.tan(radians(l)))));
  const rightAscension = ra + quadrant(l) - quadrant(ra);
  const sinDec = 0.39782 * sin(l);
  const cosH = (cos(zenith) - sinDec * sin(lat)) / (Math.cos(Math.asin(sinDec)) * cos(lat));
  if (Math.abs(cosH) > 1) return undefined;
  const h = degrees(Math.acos(cosH));
  const localMean = (event === 'rise' ? 360 - h : h) / 15 + rightAscension / 15 - 0.06571 * t - 6.622;
  const total = Math.round((localMean - lngHour) * 60 + utcOffset);
  const minutes = ((total % 1440) + 1440) % 1440;
  return { minutes, dayOffset: event === 'set' ? eveningOffset(total, minutes) : Math.floor(total / 1440) };
}

/** The formula may land on the day before or after; a sunset never falls in the morning of its own date. */
function eveningOffset(total: number, minutes: number): number {
  const dayOffset = Math.floor(total / 1440);
  if (dayOffset === 0 && minutes < 720) return 1;
  return dayOffset < 0 && minutes >= 720 ? 0 : dayOffset;
}
