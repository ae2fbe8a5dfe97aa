import type { Insets } from './types';

/** Padding must leave at least so many pixels of the map's width and height. */
const leastRoom = 80;

/** Makes the padding smaller if it would leave too little of the map. */
export function paddingWithin({ left, top, right, bottom }: Insets, width: number, height: number): Insets {
  const across = Math.min(1, Math.max(0, width - leastRoom) / (left + right || 1));
  const down = Math.min(1, Math.max(0, height - leastRoom) / (top + bottom || 1));
  return { left: left * across, top: top * down, right: right * across, bottom: bottom * down };
}
