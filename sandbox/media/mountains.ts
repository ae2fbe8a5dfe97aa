import { type Canvas, fill, outline, type Spot, width } from './canvas';
import { darker, lighter, mix } from './color';
import type { Random } from './random';

/** A broken line from one spot to the other, as rough as asked. */
function broken(random: Random, from: Spot, to: Spot, rough: number, depth: number): Spot[] {
  if (depth === 0) return [from];
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
  const middle: Spot = [
    (from[0] + to[0]) / 2 + random.between(-0.08, 0.08) * length,
    (from[1] + to[1]) / 2 + random.between(-rough, rough) * length,
  ];
  return [...broken(random, from, middle, rough, depth - 1), ...broken(random, middle, to, rough, depth - 1)];
}

interface Range {
  /** Where the mountains stand and how high the highest rises above it. */
  foot: number;
  rise: number;
  color: string;
  /** 0 near, 1 lost in the haze. */
  distance: number;
  /** How many peaks stand across the picture. */
  peaks?: number;
  /** Where the highest stands. */
  summit?: number;
  rough?: number;
  /** Share of the height that snow covers, from the top. */
  snow?: number;
  /** Mist that gathers at the foot. */
  mist?: number;
}

function heightAt(line: Spot[], x: number): number {
  const next = line.findIndex(([at]) => at > x);
  if (next <= 0) return (line.at(next === 0 ? 0 : -1) as Spot)[1];
  const [fromX, fromY] = line[next - 1] as Spot;
  const [toX, toY] = line[next] as Spot;
  return fromY + ((toY - fromY) * (x - fromX)) / (toX - fromX || 1);
}

/** Snow from the ridge down to a ragged edge, with a few long tongues in the gullies. */
function snowCap({ random }: Canvas, ridge: Spot[], level: number, rise: number, color: string): string {
  const edge: Spot[] = [];
  for (let x = width + 20; x > -20; x -= random.between(7, 20)) {
    const top = heightAt(ridge, x);
    const reach = edge.length % 2 ? random.between(-0.09, -0.02) : random.next() ** 2.5 * 0.26;
    edge.push([x, Math.max(top, level + reach * rise - (level - top) * 0.15)]);
  }
  return fill(outline([...ridge, ...edge]), color);
}

/** A gully or rib that starts thin at the ridge, widens and ends in a point. */
function gully(random: Random, [x, y]: Spot, long: number, drift: number): string {
  const wide = long * random.between(0.07, 0.17);
  const kink = random.between(-0.5, 0.5) * wide;
  return outline([
    [x, y],
    [x + drift * 0.3 + wide * 0.6 + kink, y + long * 0.32],
    [x + drift * 0.55 + wide * 0.3, y + long * 0.55],
    [x + drift + wide * 0.4, y + long],
    [x + drift * 0.5 - wide * 0.5, y + long * 0.6],
    [x + drift * 0.3 - wide * 0.1 + kink, y + long * 0.34],
  ]);
}

/** A mountain range, lit from the left. */
export function mountains(canvas: Canvas, range: Range): string {
  const { random, mood } = canvas;
  const {
    foot,
    rise,
    color,
    distance,
    peaks = 4,
    summit = random.between(330, 570),
    rough = 0.12,
    snow = 0,
    mist = 0.8,
  } = range;
  const gap = width / peaks;
  const first = summit - Math.ceil((summit + gap) / gap) * gap;
  const tops: Spot[] = random.times(peaks + 4, i => {
    const x = first + i * gap;
    const isSummit = Math.abs(x - summit) < 1;
    return isSummit
      ? [x, foot - rise]
      : [x + random.between(-0.25, 0.25) * gap, foot - rise * random.between(0.4, 0.8)];
  });

  const detail = distance > 0.5 ? 2 : 3;
  const ridge: Spot[] = [];
  const shades: string[] = [];
  const ribs: string[] = [];
  tops.slice(0, -1).forEach((top, i) => {
    const next = tops[i + 1] as Spot;
    const low = Math.max(top[1], next[1]);
    const valley: Spot = [
      top[0] + (next[0] - top[0]) * random.between(0.42, 0.6),
      low + (foot - low) * random.between(0.2, 0.5),
    ];
    const down = broken(random, top, valley, rough, detail);
    const up = broken(random, valley, next, rough, detail);
    ridge.push(...down, ...up);

    const lean = random.between(-0.2, 0.15) * gap;
    const spine = random.times(8, step => {
      const share = (8 - step) / 8;
      const swing = (step % 2 ? 1 : -1) * random.between(0.01, 0.06) * gap * (0.4 + share);
      return [top[0] + lean * share + swing, top[1] + (foot - top[1]) * share] as Spot;
    });
    shades.push(
      outline([
        ...down,
        valley,
        [valley[0] - gap * 0.12, (valley[1] + foot) / 2],
        [valley[0] - gap * 0.05, foot],
        ...spine,
      ]),
    );

    const tall = foot - top[1];
    for (const at of down.slice(1))
      ribs.push(gully(random, at, random.between(0.2, 0.5) * tall, (at[0] - top[0]) * 0.5));
    for (const at of up.slice(2)) {
      shades.push(gully(random, at, random.between(0.2, 0.55) * (foot - next[1]), (at[0] - next[0]) * 0.4 - 6));
    }
  });

  const body = outline([...ridge, [width + 200, foot], [-200, foot]]);
  const near = canvas.lit(color, distance);
  const parts = [fill(body, near)];
  if (snow > 0) {
    const white = mix(canvas.lit('#ffffff', distance * 0.6), mood.sky[1], 0.06);
    parts.push(snowCap(canvas, ridge, foot - rise * (1 - snow), rise, white));
  }
  const contrast = 0.62 * (1 - distance);
  parts.push(fill(shades.join(''), mix(mood.shadow, near, 0.3), contrast));
  parts.push(fill(ribs.join(''), lighter(near, 0.45), contrast * 0.3));
  if (mist > 0)
    parts.push(
      fill(
        body,
        canvas.gradient([
          [0.3, mood.haze, 0],
          [1, mood.haze, mist],
        ]),
      ),
    );
  return parts.join('');
}

/** Rounded hills, each line in front of the last. */
export function hillLine(random: Random, y: number, swell: number, steps = 6): Spot[] {
  const phase = random.between(0, 6);
  return random.times(steps + 3, i => [
    -60 + (i * (width + 120)) / (steps + 2),
    y + Math.sin(phase + i * 1.15) * swell * 0.6 + random.between(-0.4, 0.4) * swell,
  ]);
}

export const rock = { grey: '#6d7f8c', brown: '#8a7362', green: '#5d7f5e', dark: darker('#5a6a78', 0.2) };
