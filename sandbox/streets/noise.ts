/** A number from 0 to 1 for a pair of whole numbers, always the same one. */
export function hash(x: number, y: number): number {
  let mixed = Math.imul(x, 0x27d4eb2d) ^ Math.imul(y, 0x165667b1);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32;
}

/** Hills and hollows from 0 to 1, about one unit wide. */
export function noise(x: number, y: number): number {
  const [i, j] = [Math.floor(x), Math.floor(y)];
  const [u, v] = [x - i, y - j].map(part => part * part * (3 - 2 * part)) as [number, number];
  const row = (at: number) => hash(i, at) * (1 - u) + hash(i + 1, at) * u;
  return row(j) * (1 - v) + row(j + 1) * v;
}
