import { canDraw, isSameCoordinate } from '../../platform/map/coordinate';
import type { Coordinate, MapLine } from '../../platform/map/types';
import type { AppMapPolylineSegment } from './app_map';

const lineWidth = 9;
const mostPoints = 1200;

/** What is drawn for the lines of a page: each one's outline, then the line itself. */
export function drawnLines(segments: readonly AppMapPolylineSegment[]): MapLine[] {
  return segments.flatMap(({ points: given, color, borderColor, borderWidth = 0 }) => {
    const points = drawnPoints(given);
    if (!points.length) return [];
    const line = { points, color, width: lineWidth };
    return borderColor && borderWidth > lineWidth ? [{ points, color: borderColor, width: borderWidth }, line] : [line];
  });
}

/** The points without invalid and repeated ones; fewer if there are very many. None if all are one place. */
export function drawnPoints(given: readonly Coordinate[]): readonly Coordinate[] {
  const points = given
    .filter(canDraw)
    .filter((p, i, all) => p.latitude !== all[i - 1]?.latitude || p.longitude !== all[i - 1]?.longitude);
  const thinned = thin(points);
  return thinned.some(point => !isSameCoordinate(point, thinned[0] as Coordinate)) ? thinned : [];
}

/** Keeps the first and the last point and evenly spaced ones between them. */
function thin(points: readonly Coordinate[]): readonly Coordinate[] {
  if (points.length <= mostPoints) return points;
  const step = Math.ceil(points.length / (mostPoints - 1));
  const last = points.length - 1;
  return points.filter((_, i) => i === last || i % step === 0);
}
