import { coordinateOf, isSamePoint } from '../../../../utils/map_point';
import { rpx } from '../../../../utils/rpx';
import { type AppMapMarker, type AppMapPolylineSegment, mapIcons } from '../../../../widgets/map/app_map';
import {
  buildDayRouteSegments,
  buildOverviewRouteSegments,
  type ItineraryMapData,
  type ItineraryMapPoi,
} from '../data/trip_map';
import { stopIcon } from './stop_icon';

/** What users choose to see. */
export interface MapChoice {
  /** `overview`, the index of a day, or the number of days for the unplanned places. */
  index: number;
  showsSights: boolean;
  hidesNames: boolean;
}
/** The differences in look between maps with the same content. */
export interface MapLook {
  /** The colour of a stop where the day both begins and ends. */
  loopColor: string;
  loopMark?: string;
  /** If a day has more stops than this, they get no numbers. */
  mostNumbered: number;
}
export const [red, blue] = ['#f12617', '#3c90ff'];
const green = '#17cb78';

export const shownPoints = ({ overviewPoints, dayPoints }: ItineraryMapData, index: number) =>
  index < 0 ? overviewPoints : (dayPoints[index] ?? []);

/** Unplanned places have no order. */
const isUnplanned = ([first]: readonly ItineraryMapPoi[]) => first?.dayIndex === -1;

export const markerId = (index: number, i: number) => `${index}:${i}`;

/** Later markers lie above earlier ones, and keep their names where there is no room for all. */
export function tripMarkers(data: ItineraryMapData, choice: MapChoice, look: MapLook): AppMapMarker[] {
  const points = shownPoints(data, choice.index);
  const circle = { iconAsset: mapIcons.circle, anchorX: 0.5, anchorY: 0.5 };
  const markerOf = (point: ItineraryMapPoi, i: number): AppMapMarker => ({
    id: markerId(choice.index, i),
    position: coordinateOf(point),
    title: point.name,
    ...circle,
  });
  if (choice.index < 0) {
    const markers = points.map((point, i) => ({ ...markerOf(point, i), shortTitle: shortLabel(point) }));
    const sights = markers.filter((_, i) => choice.showsSights && points[i]?.isHighlight);
    return [...sights, ...markers.filter((_, i) => points[i]?.isDayLabel).reverse()];
  }
  const markers = points.map((point, i) => ({
    ...markerOf(point, i),
    ...(choice.hidesNames && { title: '' }),
    ...(points.length <= look.mostNumbered && markOf(points, i, look)),
  }));
  const [first = [], ...others] = markers.map(marker => [marker]);
  const last = isUnplanned(points) ? [] : others.splice(-1).flat();
  return [...others.flat().reverse(), ...last, ...first];
}

/** "D2 D3" for a place where day 2 and day 3 end. */
const shortLabel = ({ name, isDayLabel }: ItineraryMapPoi) =>
  isDayLabel ? (name.match(/^D\d+/gm) ?? []).join(' ') : '';

function markOf(points: readonly ItineraryMapPoi[], i: number, { loopColor, loopMark = '起/终' }: MapLook) {
  const markSize = rpx(80);
  const [first, last] = [points[0], points.at(-1)] as [ItineraryMapPoi, ItineraryMapPoi];
  const [isFirst, isLast] = [i === 0, i === points.length - 1];
  if (isUnplanned(points) || !(isFirst || isLast)) return stopIcon(String(i + 1), blue, markSize);
  if (points.length > 1 && isSamePoint(first, last)) return stopIcon(loopMark, loopColor, markSize);
  return isFirst ? stopIcon('起', green, markSize) : stopIcon('终', red, markSize);
}

/** The routes between the shown places, or a straight line if no route is known. */
export function tripLines(data: ItineraryMapData, index: number): AppMapPolylineSegment[] {
  const points = shownPoints(data, index);
  if (isUnplanned(points)) return [];
  const planned = { ...data, dayPoints: data.dayPoints.filter(stops => !isUnplanned(stops)) };
  const segments = index < 0 ? buildOverviewRouteSegments(planned) : buildDayRouteSegments(points);
  const [first] = points;
  const next = first && points.find(point => !isSamePoint(point, first));
  const straight = first && next ? [{ points: [first, next], color: blue, borderColor: '#0f43de' }] : [];
  return (segments.length ? segments : straight).map(({ points: way, color, borderColor }) => ({
    points: way.map(coordinateOf),
    color,
    borderColor,
    borderWidth: 13,
  }));
}
