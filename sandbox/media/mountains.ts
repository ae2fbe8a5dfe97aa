import type { Random } from '../random';
import { type Canvas, fill, outline, type Spot, width } from './canvas';
import { darker, lighter, mix } from './color';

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
  peaks: number;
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

/** The peaks from beyond the left edge to beyond the right one; only the summit reaches the full height. */
function peaksOf(random: Random, { foot, rise, peaks, summit = random.between(330, 570) }: Range): Spot[] {
  const gap = width / peaks;
  const before = Math.ceil((summit + gap) / gap);
  return random.times(peaks + 4, i => {
    if (i === before) return [summit, foot - rise];
    const x = summit + (i - before + random.between(-0.25, 0.25)) * gap;
    return [x, foot - rise * random.between(0.4, 0.8)];
  });
}

/** What lies between two peaks: the ridge line, the faces in the shade, and the ribs that catch light there. */
function slopes(random: Random, top: Spot, next: Spot, { foot, distance, rough = 0.12, peaks }: Range) {
  const gap = width / peaks;
  const detail = distance > 0.5 ? 2 : 3;
  const low = Math.max(top[1], next[1]);
  const valley: Spot = [
    top[0] + (next[0] - top[0]) * random.between(0.42, 0.6),
    low + (foot - low) * random.between(0.2, 0.5),
  ];
  const down = broken(random, top, valley, rough, detail);
  const up = broken(random, valley, next, rough, detail);

  const tall = foot - top[1];
  const lean = random.between(-0.2, 0.15) * gap;
  const spine = random.times(8, (step): Spot => {
    const share = (8 - step) / 8;
    const swing = (step % 2 ? 1 : -1) * random.between(0.01, 0.06) * gap * (0.4 + share);
    return [top[0] + lean * share + swing, top[1] + tall * share];
  });
  const hollow: Spot[] = [
    [valley[0] - gap * 0.12, (valley[1] + foot) / 2],
    [valley[0] - gap * 0.05, foot],
  ];
  const gullies = up
    .slice(2)
    .map(at => gully(random, at, random.between(0.2, 0.55) * (foot - next[1]), (at[0] - next[0]) * 0.4 - 6));
  return {
    ridge: [...down, ...up],
    shade: outline([...down, valley, ...hollow, ...spine]) + gullies.join(''),
    ribs: down
      .slice(1)
      .map(at => gully(random, at, random.between(0.2, 0.5) * tall, (at[0] - top[0]) * 0.5))
      .join(''),
  };
}

/** A mountain range, lit from the left. */
export function mountains(canvas: Canvas, range: Range): string {
  const { random, mood } = canvas;
  const { foot, rise, color, distance, snow = 0, mist = 0.8 } = range;
  const tops = peaksOf(random, range);
  const parts = tops.slice(1).map((next, i) => slopes(random, tops[i] as Spot, next, range));
  const ridge = parts.flatMap(part => part.ridge);
  const body = outline([...ridge, [width + 200, foot], [-200, foot]]);
  const near = canvas.lit(color, distance);
  const white = mix(canvas.lit('#ffffff', distance * 0.6), mood.sky[1], 0.06);
  const contrast = 0.62 * (1 - distance);
  return [
    fill(body, near),
    snow > 0 ? snowCap(canvas, ridge, foot - rise * (1 - snow), rise, white) : '',
    fill(parts.map(({ shade }) => shade).join(''), mix(mood.shadow, near, 0.3), contrast),
    fill(parts.map(({ ribs }) => ribs).join(''), lighter(near, 0.45), contrast * 0.3),
    fill(
      body,
      canvas.gradient([
        [0.3, mood.haze, 0],
        [1, mood.haze, mist],
      ]),
    ),
  ].join('');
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
