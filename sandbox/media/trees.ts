/*
 * Draws firs as one flat shape and places them along hill lines. Spots come from `alongLine` or
 * from the caller, each becomes an outline of random size, and all outlines share one fill, so
 * overlapping trees don't darken each other when translucent.
 */
import type { Random } from '../random';
import { below, type Canvas, fill, outline, type Spot } from './canvas';
import { darker } from './color';
import { hillLine } from './mountains';

/** Outline of a fir with its foot at the spot. */
function fir(random: Random, [x, y]: Spot, tall: number): string {
  const half = tall * random.between(0.15, 0.21);
  const sides = [1, 2, 3, 4].flatMap(tier => {
    const wide = (half * tier) / 4;
    // Tiers end at 0.77, 0.54, 0.31 and 0.08 of the height above the foot. The second point of
    // each, half as wide and slightly higher, cuts the notch between branches.
    const at = y - tall * (1 - 0.23 * tier);
    return [
      [wide, at],
      [wide * 0.5, at - tall * 0.035],
    ] as Spot[];
  });
  // `reverse` changes `sides` in place, so the left side must be spread before it. The outline
  // runs from the tip down the left and back up the right.
  return outline([
    [x, y - tall],
    ...sides.map(([wide, at]): Spot => [x - wide, at]),
    [x, y],
    ...sides.reverse().map(([wide, at]): Spot => [x + wide, at]),
  ]);
}

/** Firs standing at these spots, in one shape. */
export function firs({ random }: Canvas, spots: Spot[], tall: number, color: string, opacity = 1): string {
  const shapes = spots.map(spot => fir(random, spot, tall * random.between(0.65, 1.2)));
  return fill(shapes.join(''), color, opacity);
}

/** Spots along a line, in loose groups. */
export function alongLine(random: Random, line: Spot[], count: number): Spot[] {
  const from = (line[0] as Spot)[0];
  const span = (line.at(-1) as Spot)[0] - from;
  return random.times(count, i => {
    const x = from + span * ((i + random.between(-0.6, 0.6)) / count);
    // The jitter can put the first spot left of the line, where the index would be 0. Starting at
    // 1 extends the first segment instead. The line needs at least two points, with x rising.
    const next = Math.max(
      1,
      line.findIndex(([at]) => at >= x),
    );
    const [[ax, ay], [bx, by]] = [line[next - 1] as Spot, line[next] as Spot];
    return [x, ay + ((by - ay) * (x - ax)) / (bx - ax) + 4];
  });
}

/** Land below a line with firs along its edge. */
export function woodedHill(
  canvas: Canvas,
  y: number,
  swell: number,
  tall: number,
  count: number,
  distance: number,
): string {
  const line = hillLine(canvas.random, y, swell);
  const color = canvas.lit('#2f5a44', distance);
  const foot = canvas.lit('#54805a', distance * 0.8);
  const ground = distance > 0.2 ? canvas.fade(color, foot) : canvas.fade(color, darker(color, 0.35));
  // The land uses the same line and comes last, so it covers the feet, which `alongLine` sets 4
  // pixels below the edge.
  return firs(canvas, alongLine(canvas.random, line, count), tall, color) + fill(below(line), ground);
}
