import type { Insets } from './types';

/** What padding leaves of the map at least, across and down. */
const leastRoom = 80;

/** The padding, or as much of it as leaves room for something to be seen. */
export function paddingWithin({ left, top, right, bottom }: Insets, width: number, height: number): Insets {
  const across = Math.min(1, Math.max(0, width - leastRoom) / (left + right || 1));
  const down = Math.min(1, Math.max(0, height - leastRoom) / (top + bottom || 1));
  return { left: left * across, top: top * down, right: right * across, bottom: bottom * down };
}
