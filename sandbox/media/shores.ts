/*
 * Paints coasts as lists of SVG fragments, from back to front: one of three sea scenes chosen by
 * the seed, or an island with cabins. Each scene fixes a waterline, builds its scenery on it,
 * hands that to waterBelow and then sets rocks, waves, beach or a boat in front. The small helpers
 * return one joined string, the scenes a list. All share the canvas's random generator, so the
 * order of calls decides what a seed looks like.
 */
import {
  below,
  box,
  type Canvas,
  curve,
  disc,
  fill,
  outline,
  oval,
  polyline,
  type Spot,
  spots,
  stroke,
  width,
} from './canvas';
import { darker, lighter } from './color';
import { cabin, person } from './houses';
import { mountains, rock } from './mountains';
import { birds, sky } from './sky';
import { alongLine, firs } from './trees';
import { waterBelow } from './water';

/**
 * The point x y is the foot of the tower, which rises 120 units above it.
 */
function lighthouse(canvas: Canvas, x: number, y: number): string {
  const white = canvas.lit('#fbf7ef');
  const red = canvas.lit('#c8493a');
  // Here from and to count down from the top of the tower. Half its width grows from 9 at the top
  // to 17.4 at the foot, so the red bands follow the slant of the white wall.
  const tower = (from: number, to: number, color: string) => {
    const half = (at: number) => 9 + at * 0.07;
    return fill(
      outline([
        [x - half(from), y - 120 + from],
        [x + half(from), y - 120 + from],
        [x + half(to), y - 120 + to],
        [x - half(to), y - 120 + to],
      ]),
      color,
    );
  };
  const beam = canvas.glow([
    [0, '#ffe9a8', 0.9],
    [1, '#ffe9a8', 0],
  ]);
  // The glow comes first so that it lies behind the tower. Its radius is 80 in a dark mood and 34
  // otherwise.
  return [
    disc(x, y - 130, canvas.mood.dark ? 80 : 34, beam),
    tower(0, 120, white),
    tower(22, 44, red),
    tower(70, 94, red),
    box(x - 13, y - 124, 26, 5, darker(red, 0.4)),
    box(x - 7, y - 140, 14, 16, '#ffe6a1'),
    fill(outline(spots('-11 -139 0 -153 11 -139', x, y)), red),
  ].join('');
}

/** Crests of waves rolling in, each a sickle of foam. */
function waves({ random }: Canvas, from: number, to: number): string {
  // One share from 0 (far) to 1 (near) sets place, length and lift, so near crests are larger. The
  // power of 1.3 crowds them towards the far side: a share of 0.5 lands about 41 percent of the
  // way down.
  const crests = random.times(22, () => {
    const share = random.next();
    const long = Math.round(random.between(20, 65) * (0.4 + share)) * 2;
    const lift = Math.round(2 + share * 7);
    const place = `M${random.int(-60, width)} ${Math.round(from + share ** 1.3 * (to - from))}`;
    // The curve goes out with its control point two lifts up and returns with it one lift up,
    // which leaves a thin sickle between. Since long is an even number, its half stays whole.
    return `${place}q${long / 2}-${lift * 2} ${long} 0q${-long / 2}-${lift} ${-long} 0z`;
  });
  return fill(crests.join(''), '#ffffff', 0.5);
}

/** A rock standing in the water, lit from the left. */
function stack({ random }: Canvas, x: number, foot: number, tall: number, color: string): string {
  const top: Spot = [x + random.between(-0.08, 0.08) * tall, foot - tall];
  // All these points are fractions of the height, measured from the foot. The left side runs
  // upwards and the right side downwards, so that with the top between them they go round the rock
  // once. The inner points lead from the foot back up and close the shaded face.
  const left = spots('-0.34 0 -0.27 -0.4 -0.13 -0.7', x, foot, tall);
  const right = spots('0.12 -0.86 0.22 -0.44 0.36 0', x, foot, tall);
  const inner = spots('0.02 0 0.1 -0.4 -0.02 -0.66', x, foot, tall);
  return [
    fill(outline([...left, top, ...right]), lighter(color, 0.12)),
    fill(outline([top, ...right, ...inner]), darker(color, 0.4)),
    oval(x, foot, tall * 0.5, Math.max(2, tall * 0.05), '#ffffff', 0.6),
  ].join('');
}

/** A cape with a lighthouse above a beach. */
function cape(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const horizon = 340;
  const deep = random.pick(['#1d6f93', '#1f7d8f', '#2b6a8c']);
  const cliff = canvas.lit('#5b6b58', 0.12);
  // The cliff's edge from beyond the right border down to its tip. At x 770 it lies at about 283,
  // which is where the lighthouse gets its foot, so move both together.
  const top = spots('940 250 820 262 730 300 680 322 640 380 620 440');
  const face = outline([...top, [590, 470], [700, 500], [940, 540]]);
  // The layers are 24 apart at the right border but only 15 at the left end, so they draw together
  // towards the tip of the cape.
  const strata = random
    .times(9, i =>
      polyline([
        [940, 300 + i * 24],
        [800, 312 + i * 22],
        [690 - i * 6, 345 + i * 15],
      ]),
    )
    .join('');
  // Ordered by foot, 372 to 420, so that a nearer rock covers a farther one.
  const stacks = [
    stack(canvas, 426, 372, 36, cliff),
    stack(canvas, 510, 392, 70, cliff),
    stack(canvas, 456, 420, 104, cliff),
  ];
  // The same line, raised by 16, serves as the white foam painted just before the sand, which
  // leaves a strip of foam showing along the edge.
  const beach = spots('-40 560 140 575 330 610 540 600 760 560 940 540');
  const sand = canvas.lit(random.pick(['#e6d2ae', '#ecdcc0', '#6f7078']), 0.02);
  return [
    sky(canvas, horizon),
    waterBelow(
      canvas,
      horizon,
      [
        mountains(canvas, {
          foot: horizon,
          rise: 70,
          color: rock.grey,
          distance: 0.66,
          peaks: 6,
          summit: 160,
          mist: 0.3,
        }),
      ],
      { color: deep, mirrored: 0.25 },
    ),
    ...stacks,
    fill(face, canvas.fade(cliff, darker(cliff, 0.35))),
    stroke(strata, darker(cliff, 0.5), 3, 0.28),
    fill(outline([...top.slice(0, 5), [700, 340], [760, 318], [940, 288]]), canvas.lit('#7ea35f', 0.05)),
    lighthouse(canvas, 770, 284),
    waves(canvas, 380, 590),
    fill(below(beach.map(([x, y]) => [x, y - 16] as Spot)), '#ffffff', 0.65),
    fill(
      below(beach),
      canvas.gradient([
        [0, darker(sand, 0.22)],
        [0.3, sand],
        [1, lighter(sand, 0.2)],
      ]),
    ),
    birds(canvas, 430, 190),
    mood.dark ? '' : oval(450, 700, 500, 60, lighter(sand, 0.3), 0.4),
  ];
}

/** Steep walls on both sides of narrow water. */
function fjord(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 420;
  // A wall is a mountain with a single peak. Both summits are placed near or beyond the side
  // borders, so mainly the slopes that fall towards the water are seen.
  const wall = (summit: number, rise: number, distance: number) =>
    mountains(canvas, { foot: shore, rise, color: rock.green, distance, peaks: 1, summit, rough: 0.09, mist: 0.4 });
  const scenery = [
    mountains(canvas, { foot: shore, rise: 210, color: rock.grey, distance: 0.62, peaks: 3, snow: 0.6 }),
    wall(random.between(880, 960), 330, 0.36),
    wall(random.between(-70, 20), 400, 0.16),
    cabin(canvas, 150, shore - 1, 44, '#b8412f'),
    cabin(canvas, 206, shore - 1, 36, '#f1ece0'),
    cabin(canvas, 700, shore - 1, 32, '#d9a441'),
  ];
  return [
    sky(canvas, shore),
    waterBelow(canvas, shore, scenery, { color: random.pick(['#1c6d80', '#1f7a86']), mirrored: 0.55 }),
    sail(canvas, random.between(440, 560), 520, 96),
    birds(canvas, 480, 200),
  ];
}

/** Long waves on an open beach with rocks offshore. */
function openBeach(canvas: Canvas): string[] {
  const { random } = canvas;
  const horizon = 330;
  const stone = canvas.lit('#5f6468', 0.1);
  const sand = canvas.lit(random.pick(['#ecd9b4', '#5f6068', '#e3c99c']), 0.02);
  // The edge of the sand, from 640 at the left up to 494 at the right. It passes both borders so
  // that no end shows.
  const line = spots('-40 640 120 600 300 560 480 545 660 515 800 500 940 494');
  // Each wash is the sand's edge raised by rise, give or take 5 at each point. The rises 62, 40
  // and 14 differ by more than 10, so the bands can't cross, and the sand covers all but a strip
  // of the last.
  const wash = (rise: number, opacity: number) =>
    fill(below(line.map(([x, y]): Spot => [x, y - rise + random.between(-5, 5)])), '#ffffff', opacity);
  return [
    sky(canvas, horizon),
    waterBelow(
      canvas,
      horizon,
      [
        mountains(canvas, {
          foot: horizon,
          rise: 90,
          color: rock.grey,
          distance: 0.6,
          peaks: 5,
          summit: 740,
          mist: 0.3,
        }),
      ],
      { color: random.pick(['#1f86a0', '#2a7f96', '#238f95']), mirrored: 0.2 },
    ),
    stack(canvas, 600, 372, 90, stone),
    stack(canvas, 660, 384, 150, stone),
    stack(canvas, 728, 378, 64, stone),
    waves(canvas, 350, 560),
    wash(62, 0.35),
    wash(40, 0.5),
    wash(14, 0.85),
    fill(below(line), canvas.fade(darker(sand, 0.25), sand, lighter(sand, 0.2))),
    person(canvas, 330, 612, 62),
    person(canvas, 356, 616, 56),
    birds(canvas, 400, 190),
  ];
}

export const sea = (canvas: Canvas) => canvas.random.pick([cape, fjord, openBeach])(canvas);

/**
 * The line y runs through the middle of the hull, and the main sail reaches one size above it.
 */
function sail(canvas: Canvas, x: number, y: number, size: number): string {
  const white = canvas.lit('#fffaf0');
  return [
    fill(outline(spots('0 -1 0 -0.12 0.5 -0.12', x, y, size)), white),
    fill(outline(spots('-0.06 -0.86 -0.06 -0.12 -0.36 -0.12', x, y, size)), darker(white, 0.14)),
    fill(outline(spots('-0.42 -0.08 0.52 -0.08 0.36 0.08 -0.3 0.08', x, y, size)), canvas.lit('#a8412f')),
  ].join('');
}

export function island(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 415;
  const green = canvas.lit('#5e8d58', 0.08);
  // With 0 and shore as origin, x is a place on the canvas and y a height relative to the
  // waterline. Both ends have height 0, so the land meets the water there.
  const land = spots('120 0 190 -22 300 -34 430 -44 590 -34 720 -16 800 0', 0, shore);
  // Red stands twice, so about half of the cabins are red.
  const colors = ['#b8412f', '#b8412f', '#d9a441', '#f1ece0'];
  // These pairs are not points: the second number is the cabin's width. Places are at least 80
  // apart and shift by up to 14, so 52 or more remain between them.
  const cabins = spots('250 44 330 56 420 50 520 62 620 46').map(([x, wide]) =>
    cabin(canvas, x + random.between(-14, 14), shore - 7, wide, random.pick(colors)),
  );
  // The firs follow the land without its two end points, which lie at the waterline. The cabins
  // come last, in front of the trees and on the narrow platform, whose top is at shore - 8.
  const scenery = [
    mountains(canvas, { foot: shore, rise: 110, color: rock.grey, distance: 0.7, peaks: 6 }),
    mountains(canvas, {
      foot: shore,
      rise: 290,
      color: rock.green,
      distance: 0.2,
      peaks: 2,
      summit: random.between(400, 500),
      mist: 0.35,
    }),
    fill(`${curve(land)}Z`, green),
    firs(canvas, alongLine(random, land.slice(1, 6), 12), 30, canvas.lit('#33604c', 0.1)),
    box(190, shore - 8, 540, 8, canvas.lit('#8b8273')),
    ...cabins,
  ];
  return [
    sky(canvas, shore),
    waterBelow(canvas, shore, scenery, { color: random.pick(['#17899a', '#1f7fa0', '#24927f']), mirrored: 0.5 }),
    sail(canvas, random.between(560, 700), 560, 120),
    birds(canvas, 620, 170),
  ];
}
