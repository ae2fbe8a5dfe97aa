import { integerOf } from '../../../../utils/json';
import type { TripDayItem } from '../../trip/data/trip_models';
import { minuteOfDay } from './clock';

/** "09:30" as a minute of the day. `undefined` if the text is not a time. */
function clockMinutes(text = ''): number | undefined {
  const [hours = -1, minutes = -1] = text
    .trim()
    .split(':')
    .map(part => integerOf(part));
  return hours >= 0 && hours < 24 && minutes >= 0 && minutes < 60 ? hours * 60 + minutes : undefined;
}

/** The planned arrival at each stop, in minutes since the day's midnight. Empty if the day has no start time. */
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

/** The start that is nearest to a minute. If two are equally near, the earlier one. */
export function nearestStart(starts: readonly number[], minute: number): number | undefined {
  const distances = starts.map(start => Math.abs(start - minute));
  const index = distances.indexOf(Math.min(...distances));
  return index < 0 ? undefined : index;
}

/** The stop where the traveller should be at this minute. On the way, this is the stop that was left last. */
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
