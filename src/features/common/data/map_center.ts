import type { Coordinate } from '../../../platform/map/types';

const clamp = (value: number, limit: number) => Math.min(limit, Math.max(-limit, value));

/** The centre of a map at zoom 15 that shows the coordinate so many pixels above its middle. */
export function offsetCenter({ latitude, longitude }: Coordinate, pixels: number): Coordinate {
  const world = 256 * 2 ** 15;
  const sine = Math.sin((clamp(latitude, 85) * Math.PI) / 180);
  const y = (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * world + pixels;
  const center = (Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / world))) * 180) / Math.PI;
  return { latitude: clamp(center, 85), longitude };
}
