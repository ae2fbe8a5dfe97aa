/*
 * Reduces markers and polylines to one rectangle of latitudes and longitudes, leaving out
 * positions that fail isOnEarth.
 */
import { isOnEarth, type MapPoint } from '../../utils/map_point';
import type { AppMapBounds, AppMapPolylineSegment } from './app_map';

/** The rectangle around all places and ways; undefined when there is none. */
export function boundsOf(
  points: readonly Partial<MapPoint>[],
  lines: readonly AppMapPolylineSegment[],
): AppMapBounds | undefined {
  const ways = lines.flatMap(line => line.points.map(({ latitude, longitude }) => ({ lat: latitude, lng: longitude })));
  const places = [...points, ...ways].filter(isOnEarth);
  // The loop needs at least one place, or the inverted starting edges would be returned.
  if (!places.length) return undefined;
  // Each edge starts at its opposite extreme, so the first place sets all four.
  let [north, south, east, west] = [-90, 90, -180, 180];
  for (const { lat, lng } of places) {
    [north, south] = [Math.max(north, lat), Math.min(south, lat)];
    [east, west] = [Math.max(east, lng), Math.min(west, lng)];
  }
  return { northeast: { latitude: north, longitude: east }, southwest: { latitude: south, longitude: west } };
}
