import { firstOf, isObject, listOf, numberOf } from './json';

/** A point of a route line: longitude, latitude. */
export type PathPoint = readonly [lng: number, lat: number];

/** The points of a route line, be they pairs or objects with these keys; what cannot be read is left out. */
export function pathPointsOf(
  line: unknown,
  lngKeys: readonly string[],
  latKeys: readonly string[],
): readonly PathPoint[] {
  const points: readonly unknown[] = listOf(line);
  // Fast path: a trip has ten thousands of points, and nearly all have the right form already.
  if (points.every(isPathPoint)) return points;
  return points.flatMap(point => {
    const pair = isObject(point) ? [firstOf(point, ...lngKeys), firstOf(point, ...latKeys)] : listOf(point);
    const [lng, lat] = pair.map(numberOf);
    return lng === undefined || lat === undefined ? [] : [[lng, lat] as const];
  });
}

const isPathPoint = (point: unknown): point is PathPoint =>
  Array.isArray(point) && point.length === 2 && typeof point[0] === 'number' && typeof point[1] === 'number';
