import { type Canvas, fill, type Spot } from './canvas';
import type { Random } from './random';

/** Outline of a fir with its foot at the spot. */
function fir(random: Random, [x, y]: Spot, tall: number): string {
  const tiers = 4;
  const half = tall * random.between(0.15, 0.21);
  const left: string[] = [];
  const right: string[] = [];
  for (let tier = 1; tier <= tiers; tier++) {
    const wide = (half * tier) / tiers;
    const at = y - tall + (tall * 0.92 * tier) / tiers;
    left.push(
      `L${(x - wide).toFixed(0)} ${at.toFixed(0)}L${(x - wide * 0.5).toFixed(0)} ${(at - tall * 0.035).toFixed(0)}`,
    );
    right.unshift(
      `L${(x + wide * 0.5).toFixed(0)} ${(at - tall * 0.035).toFixed(0)}L${(x + wide).toFixed(0)} ${at.toFixed(0)}`,
    );
  }
  return `M${x.toFixed(0)} ${(y - tall).toFixed(0)}${left.join('')}L${x.toFixed(0)} ${y.toFixed(0)}${right.join('')}Z`;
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
    const next = Math.max(
      1,
      line.findIndex(([at]) => at >= x),
    );
    const [[ax, ay], [bx, by]] = [line[next - 1] as Spot, line[next] as Spot];
    return [x, ay + ((by - ay) * (x - ax)) / (bx - ax) + 4];
  });
}
