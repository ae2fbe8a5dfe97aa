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
