/*
 * Draws a street in perspective, lined with houses and closed by a tower or a spire. Points are
 * given as side, inward, up and far, and one function turns them into places in the picture, so
 * fronts, awnings, paving and lights agree with each other. The street comes back as a list in
 * painting order: sky and mountains, the far end, the ground, the houses, then people and lights.
 * One flag chooses between eastern and western details.
 */
import { box, type Canvas, disc, fill, height, outline, polyline, type Spot, spots, stroke, width } from './canvas';
import { darker, lighter, mix } from './color';
import { curledRoof, glowing, lantern, paints, person } from './houses';
import { mountains, rock } from './mountains';
import { sky } from './sky';

/**
 * A point 300 above the ground lands on this line at any distance, because 300 - up is then 0. On
 * the right side, the foot of a front lies at 880, 675 for far 1 and at 665, 525 for far 2.
 */
const eyeLevel = 375;

/** Where a point of the street lies in the picture: which side, how far in from the house fronts, how high and how far away. */
const at = (side: number, inward: number, up: number, far: number): Spot => [
  450 + (side * (430 - inward)) / far,
  eyeLevel + (300 - up) / far,
];

/** A strip along the house fronts between two lines, each given as inward and up. */
function strip(side: number, near: number, far: number, [in1, up1]: Spot, [in2, up2]: Spot): string {
  // The corners go round the shape, two at the near end and then two at the far end; another order
  // could cross the outline. The pairs passed in are inward and up, not x and y in the picture.
  return outline([
    at(side, in1, up1, near),
    at(side, in2, up2, near),
    at(side, in2, up2, far),
    at(side, in1, up1, far),
  ]);
}

function houseFront(canvas: Canvas, side: number, near: number, far: number, isEast: boolean): string {
  const { random, mood } = canvas;
  const distance = Math.min(0.6, (near - 0.7) * 0.2);
  const tall = isEast ? random.between(350, 510) : random.between(430, 620);
  const wall = canvas.lit(random.pick(isEast ? ['#efe6d4', '#d9c6a5', '#e9dfca', '#caa27a'] : paints), distance);
  const tone = side === 1 ? wall : darker(wall, 0.24);
  const tile = canvas.lit('#59636e', distance);
  const along = (share: number) => near + (far - near) * share;
  // The lowest 150 is kept for the shop. At tall 500 there are 2 rows, starting at 170 and 290,
  // and the upper one ends at 364; rounding down keeps the top row at least 26 below tall.
  const rows = Math.floor((tall - 150) / 120);
  const panes = random.times(rows * 3, i => {
    const from = 0.1 + (i % 3) * 0.3;
    const up = 170 + Math.floor(i / 3) * 120;
    return strip(side, along(from), along(from + 0.18), [0, up], [0, up + 74]);
  });
  // By day mood.dark is false, so no pane is lit and no chance is drawn.
  const lit = panes.filter(() => mood.dark && random.chance(0.75));
  const awning = isEast ? tile : canvas.lit(random.pick(['#c7493a', '#2f6a66', '#e0a63f', '#f4efe2']), distance);
  return [
    fill(strip(side, near, far, [0, 0], [0, tall]), tone),
    fill(panes.join(''), mood.dark ? '#37415f' : canvas.lit('#5f7f95', distance)),
    fill(lit.join(''), glowing),
    fill(
      strip(side, along(0.08), along(0.92), [0, 0], [0, 108]),
      mood.dark ? '#ffcf85' : darker(canvas.lit('#b98555', distance), 0.2),
    ),
    fill(strip(side, near, far, [0, 150], [62, 116]), awning),
    isEast
      ? fill(strip(side, near, far, [-20, tall + 30], [34, tall - 6]), tile) +
        fill(strip(side, near, far, [34, tall - 6], [34, tall - 16]), darker(tile, 0.4))
      : fill(strip(side, near, far, [0, tall], [14, tall - 18]), lighter(tone, 0.3)),
  ].join('');
}

/** Lanterns or bulbs strung from side to side. */
function lightsAcross(canvas: Canvas, far: number, isEast: boolean): string {
  const [left, y] = at(-1, 0, 400, far);
  const wide = 2 * (450 - left);
  const sag = 70 / far;
  const lights = canvas.random.times(9, i => {
    const share = (i + 0.5) / 9;
    // This parabola falls by sag at the middle. The rope below has its control point at twice the
    // sag, which gives the same curve, so the lights follow it.
    const down = y + sag * 4 * share * (1 - share);
    return isEast
      ? lantern(canvas, left + wide * share, down + 13 / far, 11 / far)
      : disc(left + wide * share, down + 3, 5 / far + 1, canvas.mood.dark ? '#ffe3a3' : '#fff6df');
  });
  const rope = `M${Math.round(left)} ${Math.round(y)}q${Math.round(wide / 2)} ${Math.round(sag * 2)} ${Math.round(wide)} 0`;
  return stroke(rope, canvas.lit('#4a4038'), 1.5, 0.7) + lights.join('');
}

/** What closes the view: a storeyed gate tower, or a church spire. */
function endOfStreet(canvas: Canvas, isEast: boolean): string {
  const red = canvas.lit('#a8412f', 0.35);
  if (!isEast) {
    return (
      box(436, 270, 30, 170, canvas.lit('#e9dfca', 0.35)) +
      fill(outline(spots('430 272 451 196 472 272')), canvas.lit('#4c7a6c', 0.35))
    );
  }
  // Each storey is 34 higher and 18 narrower than the one below and starts 9 further in, so all
  // stay centred on 450.
  const storey = (i: number) =>
    curledRoof(405 + i * 9, 372 - i * 34, 90 - i * 18, 24, canvas.lit('#59636e', 0.35), canvas.lit('#3d464f', 0.3)) +
    box(418 + i * 9, 352 - i * 34, 64 - i * 18, 20, red);
  return box(418, 370, 64, 70, red) + [2, 1, 0].map(storey).join('');
}

function street(canvas: Canvas, isEast: boolean): string[] {
  const { random, mood } = canvas;
  const depths = [0.7, 1.05, 1.5, 2.1, 3, 4.4];
  // Houses on a side share their edges, as one far depth is the next near depth. Reversing paints
  // the distant ones first, so nearer fronts cover them.
  const fronts = [-1, 1].flatMap(side =>
    depths
      .slice(1)
      .map((far, i) => houseFront(canvas, side, depths[i] as number, far, isEast))
      .reverse(),
  );
  const ground = canvas.lit('#a89a88');
  const rows = random.times(11, i => polyline([at(-1, 0, 0, 0.7 * 1.26 ** i), at(1, 0, 0, 0.7 * 1.26 ** i)]));
  const joints = random.times(9, i => `M${450 + (i - 4) * 8} ${eyeLevel + 66}L${450 + (i - 4) * 130} 700`);
  // Far walkers come first so that near ones cover them. At depth 1 they stray up to 260 from the
  // middle, clear of the awnings, whose edge is at 368.
  const walkers = random.times(7, () => random.between(1.25, 3.2)).sort((a, b) => b - a);
  return [
    sky(canvas, 440),
    mountains(canvas, { foot: 450, rise: 220, color: rock.grey, distance: 0.66, peaks: 4, summit: 450, snow: 0.5 }),
    endOfStreet(canvas, isEast),
    box(0, eyeLevel + 55, width, height, canvas.fade(mix(ground, mood.haze, 0.4), darker(ground, 0.2))),
    stroke(rows.join('') + joints.join(''), darker(ground, 0.45), 2, 0.28),
    ...fronts,
    ...walkers.map(far => person(canvas, 450 + random.between(-260, 260) / far, eyeLevel + 300 / far, 165 / far)),
    ...[0.95, 1.45, 2.3].map(far => lightsAcross(canvas, far, isEast)),
  ];
}

export const streets = {
  east: (canvas: Canvas) => street(canvas, true),
  west: (canvas: Canvas) => street(canvas, false),
};
