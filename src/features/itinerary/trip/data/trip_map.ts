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
  /** Without what stands in brackets; a day's label where it ends. */
  readonly name: string;
  readonly address: string;
  readonly poiUid: string;
  readonly type: number;
  /** -1 for places that are not planned yet. */
  readonly dayIndex: number;
  /** The way to the next stop. */
  readonly path: readonly ItineraryMapPoint[];
  /** The copy of a sight that the overview shows on demand. */
  readonly isHighlight: boolean;
  /** Bears the labels of the days that begin or end there. */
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

/** The stops of each day, and for the overview the sights, then all stops with a label where a day ends. */
export function buildItineraryMapData({ dayList }: Pick<TripDetail, 'dayList'>): ItineraryMapData {
  const dayPoints = dayList.map((day, i) => day.dayPoiList.filter(isOnEarth).map(stop => mapPoiOf(stop, i)));
  const titles = dayList.map(({ cnName = '' }) => cnName.trim());
  return withSights({ overviewPoints: withDayLabels(dayPoints, titles), dayPoints });
}

/** With copies of the sights, which the overview shows on demand. */
export const withSights = ({ overviewPoints, dayPoints }: ItineraryMapData): ItineraryMapData => {
  const sights = dayPoints.flat().filter(({ type }) => [1, 4, 7].includes(type));
  return { overviewPoints: [...sights.map(stop => ({ ...stop, isHighlight: true })), ...overviewPoints], dayPoints };
};

/** All stops, of which those where a day ends bear its label; the first day has it where it begins. */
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

/** The points that can be drawn, without repetitions; none when they are not a line. */
function drawable(points: readonly ItineraryMapPoint[]): readonly ItineraryMapPoint[] {
  const line: ItineraryMapPoint[] = [];
  for (const point of points) {
    const last = line.at(-1);
    if (isOnEarth(point) && !(last && isSamePoint(last, point))) line.push(point);
  }
  return isLine(line) ? line : [];
}

/** The way from one stop to the next: as it is known, else straight. */
function wayFrom(stop: ItineraryMapPoi, next: ItineraryMapPoi | undefined): readonly ItineraryMapPoint[] {
  if (isLine(stop.path)) return drawable(stop.path);
  return next && isOnEarth(stop) && isOnEarth(next) ? drawable([stop, next]) : [];
}

/** A line for each way of a day, each in another colour than the one before. */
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

/** Whether the user has put away the hint that routes are not exact, for good. */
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
