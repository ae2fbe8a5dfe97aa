import type { Coordinate } from './types';

/** Places of the server may have any numbers; the engine breaks off at those that are nowhere. */
export const isOnEarth = ({ latitude, longitude }: Coordinate) =>
  Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180;

/** Equal to the sixth decimal, which is ten centimetres. */
export const isSamePlace = (a: Coordinate, b: Coordinate) =>
  Math.round(a.latitude * 1e6) === Math.round(b.latitude * 1e6) &&
  Math.round(a.longitude * 1e6) === Math.round(b.longitude * 1e6);
