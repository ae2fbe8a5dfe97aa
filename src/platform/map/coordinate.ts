import type { Coordinate } from './types';

/** The server may send any numbers for a place. The map engine throws an error if they are not on earth. */
export const canDraw = ({ latitude, longitude }: Coordinate) => Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180;

/** Equal to the sixth decimal, which is ten centimetres. */
export const isSameCoordinate = (a: Coordinate, b: Coordinate) =>
  Math.round(a.latitude * 1e6) === Math.round(b.latitude * 1e6) &&
  Math.round(a.longitude * 1e6) === Math.round(b.longitude * 1e6);
