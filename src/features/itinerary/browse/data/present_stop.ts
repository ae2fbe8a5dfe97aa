import { integerOf } from '../../../../utils/json';
import type { TripDayItem } from '../../trip/data/trip_models';
import { minuteOfDay } from './clock';

/** "09:30" as a minute of the day; what is no time of a clock gives nothing. */
function clockMinutes(text = ''): number | undefined {
  const [hours = -1, minutes = -1] = text
    .trim()
    .split(':')
    .map(part => integerOf(part));
  return hours >= 0 && hours < 24 && minutes >= 0 && minutes < 60 ? hours * 60 + minutes : undefined;
}

/** When each stop is to be reached, in minutes since the day's midnight; nothing for a day that begins at no time. */
export function plannedStarts({ startTime, dayPoiList }: TripDayItem): number[] {
  let time = clockMinutes(startTime);
  if (time === undefined) return [];
  const starts: number[] = [];
  for (const { useTime = 0, duration = 0 } of dayPoiList) {
    starts.push(time);
    time += useTime + duration;
  }
  return starts;
}

/** The start nearest to a minute, the earlier one of two. */
export function nearestStart(starts: readonly number[], minute: number): number | undefined {
  const distances = starts.map(start => Math.abs(start - minute));
  const index = distances.indexOf(Math.min(...distances));
  return index < 0 ? undefined : index;
}

/** Where the plan sees the traveller at a minute of the day: at a stop, on the way from one, or before the first. */
export function presentStop(day: TripDayItem, now: number): number | undefined {
  const starts = plannedStarts(day).map(minuteOfDay);
  const ends = starts.map((start, i) => minuteOfDay(start + (day.dayPoiList[i]?.useTime ?? 0)));
  const isThere = (start: number, end: number) =>
    end < start ? now >= start || now <= end : start <= now && now <= end;
  const at = starts.findIndex((start, i) => isThere(start, ends[i] as number));
  if (at >= 0) return at;
  const left = ends.findLastIndex(end => end <= now);
  return left >= 0 ? left : nearestStart(starts, now);
}
