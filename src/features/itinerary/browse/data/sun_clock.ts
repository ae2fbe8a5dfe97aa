import { type CalendarDay, dayText, parseDay } from '../../../../utils/calendar_day';

/** A time of the day. `dayOffset` is the number of days after the requested date. */
export interface SunTime {
  readonly minutes: number;
  readonly dayOffset: number;
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
const degrees = (angle: number) => (angle * 180) / Math.PI;
const sin = (angle: number) => Math.sin(radians(angle));
const cos = (angle: number) => Math.cos(radians(angle));
const turned = (angle: number) => ((angle % 360) + 360) % 360;

/** The angle at which the sun's upper edge touches the horizon. It includes the bending of light in the air. */
const zenith = 90.833;

/**
 * The time of sunrise or sunset at a place, after the algorithm of the Almanac for Computers (1990). `undefined` if the
 * sun does not rise or set on that day. The variables have the almanac's names.
 */
export function sunTime(
  event: 'rise' | 'set',
  date: CalendarDay,
  { lat, lng }: { lat: number; lng: number },
  /** The offset of the place's clocks from UTC, in minutes. */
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

/** The formula may give the day before or after. A sunset is never in the morning of its own date. */
function eveningOffset(total: number, minutes: number): number {
  const dayOffset = Math.floor(total / 1440);
  if (dayOffset === 0 && minutes < 720) return 1;
  return dayOffset < 0 && minutes >= 720 ? 0 : dayOffset;
}
