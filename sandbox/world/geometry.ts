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

/** The line with a bend in every stretch, `times` over. A stretch bends alike from whichever end it is drawn. */
export function bent(line: Point[], times: number): Point[] {
  if (times === 0) return line;
  const [first] = line;
  if (!first) return line;
  const next: Point[] = [first];
  line.slice(1).forEach((to, index) => {
    const from = line[index] as Point;
    const [a, b] = from[0] < to[0] || (from[0] === to[0] && from[1] < to[1]) ? [from, to] : [to, from];
    const middle: Point = [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];
    const noise = Math.sin(middle[0] * 127.1 + middle[1] * 311.7) * 43758.5453;
    const sideways = (noise - Math.floor(noise) - 0.5) * 0.24;
    const narrowing = Math.cos((middle[1] * Math.PI) / 180);
    next.push(
      [
        round(middle[0] - ((b[1] - a[1]) * sideways) / narrowing),
        round(middle[1] + (b[0] - a[0]) * narrowing * sideways),
      ],
      to,
    );
  });
  return bent(next, times - 1);
}

const round = (degrees: number) => Math.round(degrees * 100_000) / 100_000;
