import type { RoadbookActionInfo, RoadbookDayPoi } from './roadbook_models';

/** The type of a journey by plane, train, ship or bus. It has tickets. */
export const transport = 8;

interface PlannedPlace {
  readonly place: RoadbookDayPoi;
  /** The day enters another city at this place. */
  readonly opensCity: boolean;
  /** The line that connects the places of a city: along the whole place, only to its last icon, or none. */
  readonly line: 'whole' | 'toSign' | 'none';
}

/** The places of a day, and how each is drawn. This depends on its neighbours. */
export function plannedPlaces(places: readonly RoadbookDayPoi[]): readonly PlannedPlace[] {
  const cityAt = (index: number) => places[index]?.cityId ?? '';
  const isInCityOf = (index: number, other: number) => index in places && cityAt(index) === cityAt(other);
  let opened = -1; // the place with the header of the present city
  return places.map((place, i) => {
    if (!isInCityOf(i - 1, i)) opened = -1;
    const opensCity = cityAt(i) !== '' && place.type !== transport && opened < 0;
    if (opensCity) opened = i;
    const line = () => {
      if (!cityAt(i)) return 'none';
      if (place.type === transport) {
        const isLast = i === places.length - 1 || (i > 0 && cityAt(i - 1) !== cityAt(i + 1));
        return isLast ? 'toSign' : 'whole';
      }
      if (isInCityOf(i + 1, i)) return 'whole';
      return hasWayOn(place) ? 'toSign' : 'none';
    };
    return { place, opensCity, line: line() };
  });
}

/** Whether the designer has planned the way to the next place. */
export const hasWayOn = ({ duration = 0, distance = 0 }: RoadbookDayPoi) => duration >= 1 || distance > 0;

const ways: Readonly<Record<number, string>> = {
  2: '乘坐公共交通前往',
  3: '步行前往',
  4: '骑行前往',
  5: '飞机前往',
  6: '乘船前往',
  7: '火车前往',
  8: '缆车前往',
};
/** "驾车前往(1h15m)". */
export function wayText({ travelMode = 1, duration = 0 }: RoadbookDayPoi): string {
  const way = ways[travelMode] ?? '驾车前往';
  return duration >= 1 ? `${way}(${hoursText(duration)})` : way;
}
function hoursText(minutes: number): string {
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  if (!hours) return `${rest}min`;
  return `${hours}h${rest ? `${rest}m` : ''}`;
}

/** An activity and its duration: "泡温泉(90min)". */
export function actionText({ action, spendTime = '' }: RoadbookActionInfo): string {
  const time = spendTime.trim();
  if (['', '0', '0min'].includes(time)) return action;
  return `${action}(${/^[+-]?\d+$/.test(time) ? `${Number(time)}min` : time})`;
}

/** The planned time of the place: one time, or start and end. */
export function plannedTimes({ time = '' }: RoadbookDayPoi): readonly string[] {
  const times = time.split('-').filter(part => part.trim());
  return times.length === 2 ? times : [times[0] ?? '--'];
}

const kinds: Readonly<Record<number, string>> = {
  1: '景点',
  2: '酒店',
  3: '用餐',
  4: '活动',
  5: '地点',
  [transport]: '交通',
};
export const kindLabel = ({ type }: RoadbookDayPoi) => kinds[type] ?? '其他';
