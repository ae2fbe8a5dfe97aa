import type { Point } from './types';

export interface Place {
  lat: number;
  lng: number;
}

const radians = Math.PI / 180;

/** Kilometres as the crow flies. */
export function distanceOf(a: Place, b: Place): number {
  const half =
    Math.sin(((b.lat - a.lat) * radians) / 2) ** 2 +
    Math.cos(a.lat * radians) * Math.cos(b.lat * radians) * Math.sin(((b.lng - a.lng) * radians) / 2) ** 2;
  return 2 * 6371 * Math.asin(Math.sqrt(half));
}

export const pointOf = ({ lng, lat }: Place): Point => [lng, lat];
export const placeOf = ([lng, lat]: Point): Place => ({ lng, lat });

/** Kilometres along a line. */
export function lengthOf(line: Point[]): number {
  return line
    .slice(1)
    .reduce((sum, point, index) => sum + distanceOf(placeOf(line[index] as Point), placeOf(point)), 0);
}

/**
 * A line from the second point to the third, with bends like a road. The points before and after set its direction at
 * both ends, so that the next line continues without a corner.
 */
export function curved(before: Point, from: Point, to: Point, after: Point): Point[] {
  const [earlier, km, later] = [lengthOf([before, from]), lengthOf([from, to]), lengthOf([to, after])];
  const steps = Math.max(3, Math.min(24, Math.ceil(km / 0.8)));
  const bends = 1 + (Math.abs(Math.round((from[0] + from[1] + to[0] + to[1]) * 1000)) % 3);
  const narrowing = Math.cos((from[1] * Math.PI) / 180);
  const across: Point = [(from[1] - to[1]) / narrowing, (to[0] - from[0]) * narrowing];
  return Array.from({ length: steps + 1 }, (_, index) => {
    const part = index / steps;
    const sideways = km > 300 ? 0 : Math.sin(part * Math.PI * 2 * bends) * Math.sin(part * Math.PI) ** 2 * 0.04;
    const along = (axis: 0 | 1) => {
      const start = ((to[axis] - before[axis]) * km) / (earlier + km || 1);
      const end = ((after[axis] - from[axis]) * km) / (later + km || 1);
      const way = to[axis] - from[axis];
      const curve = (((start + end - 2 * way) * part + 3 * way - 2 * start - end) * part + start) * part;
      return Math.round((from[axis] + curve + across[axis] * sideways) * 100_000) / 100_000;
    };
    return [along(0), along(1)];
  });
}
