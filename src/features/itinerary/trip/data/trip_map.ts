import { isOnEarth, isSamePoint } from '../../../../utils/map_point';
import { Notifier, provider } from '../../../../utils/notifier';
import { StorageUtil } from '../../../../utils/storage_util';
import type { TripDetail, TripPoiItem } from './trip_models';

export interface ItineraryMapPoint {
  readonly lat: number;
  readonly lng: number;
}
/** A stop on the map. */
export interface ItineraryMapPoi extends ItineraryMapPoint {
  /** The name without the text in brackets, or the labels of the days that end here. */
  readonly name: string;
  readonly address: string;
  readonly poiUid: string;
  readonly type: number;
  /** -1 for unplanned places. */
  readonly dayIndex: number;
  /** The way to the next stop. */
  readonly path: readonly ItineraryMapPoint[];
  /** An extra copy of a sight, which the overview can show or hide. */
  readonly isHighlight: boolean;
  /** The name is the label of one or more days. */
  readonly isDayLabel: boolean;
}
export interface ItineraryMapData {
  readonly overviewPoints: readonly ItineraryMapPoi[];
  readonly dayPoints: readonly (readonly ItineraryMapPoi[])[];
}
/** A coloured line of at least two different points. */
export interface ItineraryMapSegment {
  readonly points: readonly ItineraryMapPoint[];
  readonly color: string;
  readonly borderColor: string;
}

export const hasAnyRoute = ({ overviewPoints, dayPoints }: ItineraryMapData) =>
  overviewPoints.length > 0 || dayPoints.some(points => points.length > 0);

const colors = [
  { color: '#7fd38c', borderColor: '#3cb04e' },
  { color: '#5f84f4', borderColor: '#0f43de' },
  { color: '#ffd557', borderColor: '#f0b400' },
  { color: '#f78077', borderColor: '#f12617' },
  { color: '#40beff', borderColor: '#008fd9' },
] as const;
const segment = (points: readonly ItineraryMapPoint[], index: number): ItineraryMapSegment => ({
  points,
  ...(colors[index % colors.length] as (typeof colors)[number]),
});

const isLine = ([first, ...rest]: readonly ItineraryMapPoint[]) =>
  first !== undefined && rest.some(point => !isSamePoint(point, first));

export const stripParentheses = (text: string) => text.replace(/\(.+?\)/gs, '').replace(/（.+?）/gs, '');

export const mapPoiOf = (stop: TripPoiItem, dayIndex: number): ItineraryMapPoi => ({
  name: stripParentheses(stop.cnName ?? ''),
  address: stop.address ?? '',
  poiUid: stop.poiUid ?? '',
  type: stop.type,
  dayIndex,
  lat: stop.lat ?? 0,
  lng: stop.lng ?? 0,
  path: stop.path.map(([lng, lat]) => ({ lat, lng })),
  isHighlight: false,
  isDayLabel: false,
});

/** The stops of each day. The overview gets copies of the sights, and then all stops with the days' labels. */
export function buildItineraryMapData({ dayList }: Pick<TripDetail, 'dayList'>): ItineraryMapData {
  const dayPoints = dayList.map((day, i) => day.dayPoiList.filter(isOnEarth).map(stop => mapPoiOf(stop, i)));
  const titles = dayList.map(({ cnName = '' }) => cnName.trim());
  return withSights({ overviewPoints: withDayLabels(dayPoints, titles), dayPoints });
}

/** Adds copies of the sights, which the overview can show or hide. */
export const withSights = ({ overviewPoints, dayPoints }: ItineraryMapData): ItineraryMapData => {
  const sights = dayPoints.flat().filter(({ type }) => [1, 4, 7].includes(type));
  return { overviewPoints: [...sights.map(stop => ({ ...stop, isHighlight: true })), ...overviewPoints], dayPoints };
};

/** All stops. The last stop of each day gets the day's label, but on the first day it is the first stop. */
export function withDayLabels(dayPoints: ItineraryMapData['dayPoints'], titles: readonly string[]): ItineraryMapPoi[] {
  const points: ItineraryMapPoi[] = [];
  const labelled = new Map<string, number>();
  for (const [day, stops] of dayPoints.entries()) {
    const label = `D${day + 1} ${titles[day] || '暂无标题'}`;
    for (const [i, stop] of stops.entries()) {
      if (i !== (day === 0 ? 0 : stops.length - 1)) {
        points.push(stop);
        continue;
      }
      const place = `${stop.lat.toFixed(6)}:${stop.lng.toFixed(6)}`;
      const at = labelled.get(place) ?? points.length;
      const earlier = labelled.has(place) ? points[at] : undefined;
      points[at] = earlier
        ? { ...earlier, name: `${earlier.name}\n${label}` }
        : { ...stop, name: label, isDayLabel: true };
      labelled.set(place, at);
    }
  }
  return points;
}

/** The points without repetitions and impossible ones. Empty if they do not form a line. */
function drawable(points: readonly ItineraryMapPoint[]): readonly ItineraryMapPoint[] {
  const line: ItineraryMapPoint[] = [];
  for (const point of points) {
    const last = line.at(-1);
    if (isOnEarth(point) && !(last && isSamePoint(last, point))) line.push(point);
  }
  return isLine(line) ? line : [];
}

/** The known way from one stop to the next, or a straight line. */
function wayFrom(stop: ItineraryMapPoi, next: ItineraryMapPoi | undefined): readonly ItineraryMapPoint[] {
  if (isLine(stop.path)) return drawable(stop.path);
  return next && isOnEarth(stop) && isOnEarth(next) ? drawable([stop, next]) : [];
}

/** A line for each way of a day. Neighbouring ways have different colours. */
export function buildDayRouteSegments(points: readonly ItineraryMapPoi[]): ItineraryMapSegment[] {
  if (points.length < 2) return [];
  return points.flatMap((stop, i) => {
    const way = stop.isHighlight ? [] : wayFrom(stop, points[i + 1]);
    return way.length ? [segment(way, i)] : [];
  });
}
/** A line for each day. */
export function buildOverviewRouteSegments({ dayPoints }: ItineraryMapData): ItineraryMapSegment[] {
  return dayPoints.flatMap((points, i) => {
    const stops = points.filter(stop => !stop.isHighlight);
    const line = points.length < 2 ? [] : drawable(stops.flatMap((stop, j) => wayFrom(stop, stops[j + 1])));
    return line.length ? [segment(line, i)] : [];
  });
}

const promptKey = 'itinerary_precision_prompt_hide';

/** Whether the user has closed the hint about inexact routes for good. */
export class ItineraryPrecisionPromptNotifier extends Notifier<{ isHidden: boolean }> {
  constructor() {
    super({ isHidden: StorageUtil.getBool(promptKey) ?? false });
  }
  async hidePrompt() {
    if (this.state.isHidden) return;
    this.set({ isHidden: true });
    await StorageUtil.setBool(promptKey, true);
  }
}
export const itineraryPrecisionPromptProvider = provider(() => new ItineraryPrecisionPromptNotifier());
