import { parseDay, today } from '../../../../utils/calendar_day';
import { isOnEarth } from '../../../../utils/map_point';
import { tripKind } from '../../trip/data/trip_kinds';
import type { TripDayItem, TripDetail } from '../../trip/data/trip_models';
import { clockText } from './clock';
import { chineseOffset, keepsChineseTime, offsetAt, type ZoneAt } from './place_offset';
import { nearestStart, plannedStarts } from './present_stop';
import { type SunTime, sunTime } from './sun_clock';

/** Sunrise and sunset on a day of a trip. The sunrise is that of the first stop. */
export interface SunPlan {
  /** "04:46". */
  readonly sunrise?: string;
  readonly sunset?: string;
  /** The index of the stop where the traveller sees the sunset. */
  readonly sunsetStop?: number;
}

/** Whether the times of this trip need the table of time zones. */
export const needsZones = ({ inChina, dayList }: TripDetail) =>
  dayList.some(day => day.dayPoiList.some(stop => isOnEarth(stop) && !keepsChineseTime(inChina, stop)));

export function sunPlan({ type, inChina }: TripDetail, day: TripDayItem, zoneAt: ZoneAt | undefined): SunPlan {
  const written = day.dayDate?.trim().replaceAll('.', '-');
  const date = !written && type === tripKind.template ? today() : parseDay(written);
  const stops = day.dayPoiList;
  const [first, last] = [stops.find(isOnEarth), stops.findLast(isOnEarth)];
  if (date === undefined || !first || !last) return {};

  const timeOf = (event: 'rise' | 'set', place: { lat: number; lng: number }) => {
    if (keepsChineseTime(inChina, place)) return sunTime(event, date, place, chineseOffset);
    return zoneAt && sunTime(event, date, place, offsetAt(date, place, zoneAt));
  };
  const sunrise = timeOf('rise', first);
  const sunset = stops.length > 1 ? timeOf('set', last) : undefined;
  return {
    sunrise: sunrise && clockText(sunrise.minutes),
    sunset: sunset && clockText(sunset.minutes),
    sunsetStop: sunset && sunsetStop(day, sunset, sunrise),
  };
}

/** The stop that is planned nearest to the sunset. If the sun sets after the day's end, the last stop. */
function sunsetStop(day: TripDayItem, sunset: SunTime, sunrise: SunTime | undefined): number | undefined {
  const lastStop = day.dayPoiList.length - 1;
  const starts = plannedStarts(day);
  const [begin] = starts;
  if (begin === undefined) return sunset.dayOffset > 0 ? lastStop : undefined;
  const isInverted = sunrise !== undefined && sunset.minutes <= sunrise.minutes;
  const isOnDay = sunset.dayOffset <= 0 && !isInverted && (sunset.minutes >= 720 || sunset.minutes >= begin);
  return isOnDay ? nearestStart(starts, sunset.minutes) : lastStop;
}
