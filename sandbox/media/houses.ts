/*
 * Builds houses, lanterns and people as SVG fragments that a scene places by a ground line and a
 * size. Nearly all inner measures are shares of the given width or height, so a figure keeps its
 * proportions at any scale. `windows` serves both kinds of town house, and tiledHouse also
 * combines curledRoof and lantern. The mood of the canvas decides between day and night colours,
 * and the fragments are joined in paint order.
 */
import { box, type Canvas, disc, fill, outline, oval, type Spot, stroke } from './canvas';
import { darker, lighter } from './color';

/** Many equal rectangles in one shape. */
export const panes = (spots: Spot[], wide: number, tall: number) =>
  spots
    .map(([x, y]) => `M${Math.round(x)} ${Math.round(y)}h${Math.round(wide)}v${Math.round(tall)}h${-Math.round(wide)}z`)
    .join('');

/**
 * Shared by the lit windows and the shop front of tiledHouse, so that both glow alike at night.
 */
export const glowing = '#ffd58a';

/** Rows of windows, some of them lit when it is dark. */
export function windows(
  canvas: Canvas,
  x: number,
  y: number,
  wide: number,
  tall: number,
  columns: number,
  rows: number,
): string {
  const { random, mood } = canvas;
  const stepX = wide / columns;
  const stepY = tall / rows;
  // Cells are filled row by row. A pane takes 0.48 of its cell after a margin of 0.26, which
  // centres it: with wide = 120 and 3 columns a cell is 40 wide and its pane runs from 10.4 to
  // 29.6.
  const places: Spot[] = random.times(columns * rows, i => [
    x + stepX * ((i % columns) + 0.26),
    y + stepY * (Math.floor(i / columns) + 0.2),
  ]);
  // Decided once per window, so that the two paths below split the places without overlap or gap.
  // By day the check stops before the random draw, so all windows land in the unlit path and no
  // random values are used.
  const isLit = places.map(() => mood.dark && random.chance(0.7));
  const pane = (lit: boolean) =>
    panes(
      places.filter((_, i) => isLit[i] === lit),
      stepX * 0.48,
      stepY * 0.58,
    );
  const glazed = (lit: boolean, glass: string) =>
    `<path d="${pane(lit)}" fill="${glass}" stroke="${canvas.lit('#fbf6ea')}" stroke-width="3"/>`;
  return glazed(false, mood.dark ? '#3b4768' : canvas.lit('#6d8fa6')) + (mood.dark ? glazed(true, glowing) : '');
}

/** A narrow merchant's house with its gable to the street. */
export function gableHouse(canvas: Canvas, x: number, foot: number, wide: number, tall: number, color: string): string {
  const { random } = canvas;
  const wall = canvas.lit(color);
  const roof = canvas.lit(random.pick(['#8d4a38', '#5b5f68', '#a4573c']));
  const peak = wide * random.between(0.5, 0.68);
  // `tall` measures the wall only. The gable rises above it by 0.5 to 0.68 of the width, so a
  // house 80 wide and 200 tall reaches 240 to about 254.
  const top = foot - tall;
  const middle = x + wide / 2;
  const door = wide * 0.2;
  // The wall and gable are one outline, and the details follow on top. Measured from the top of
  // the wall, the windows end at 0.70 of its height, the coloured band begins at 0.76 and the door
  // at 0.80, so these shares have to be changed together.
  return [
    fill(
      outline([
        [x, foot],
        [x, top],
        [middle, top - peak],
        [x + wide, top],
        [x + wide, foot],
      ]),
      canvas.fade(lighter(wall, 0.1), darker(wall, 0.08)),
    ),
    box(x + wide * 0.9, top, wide * 0.1, tall, darker(wall, 0.35), 0.5),
    stroke(
      `M${Math.round(x - 4)} ${Math.round(top + 4)}L${Math.round(middle)} ${Math.round(top - peak)}L${Math.round(x + wide + 4)} ${Math.round(top + 4)}`,
      roof,
      8,
    ),
    windows(canvas, x + wide * 0.08, top + tall * 0.02, wide * 0.84, tall * 0.68, random.int(2, 3), random.int(3, 4)),
    windows(canvas, middle - wide * 0.2, top - peak * 0.5, wide * 0.4, peak * 0.45, 1, 1),
    box(middle - door / 2, foot - tall * 0.2, door, tall * 0.2, darker(wall, 0.55)),
    box(
      x + wide * 0.1,
      foot - tall * 0.24,
      wide * 0.8,
      tall * 0.05,
      canvas.lit(random.pick(['#c7493a', '#f4efe2', '#2f6a66'])),
    ),
  ].join('');
}

/** A tiled roof whose eaves curl upwards. */
export function curledRoof(x: number, y: number, wide: number, high: number, color: string, ridge: string): string {
  const at = (value: number) => Math.round(value);
  // y is the line of the eaves and `high` the rise to the ridge; the tips reach out by half of
  // `high` on each side. With wide = 200 and high = 60 they lie at x - 30 and x + 230, about 17
  // above y, while the ridge runs from x + 34 to x + 166.
  const over = high * 0.5;
  const shape = [
    `M${at(x - over)} ${at(y - high * 0.28)}`,
    `Q${at(x + wide * 0.1)} ${at(y - high * 0.12)} ${at(x + wide * 0.17)} ${at(y - high)}`,
    `H${at(x + wide * 0.83)}`,
    `Q${at(x + wide * 0.9)} ${at(y - high * 0.12)} ${at(x + wide + over)} ${at(y - high * 0.28)}`,
    `Q${at(x + wide * 0.9)} ${at(y + high * 0.08)} ${at(x + wide * 0.78)} ${at(y + 2)}`,
    `H${at(x + wide * 0.22)}`,
    `Q${at(x + wide * 0.1)} ${at(y + high * 0.08)} ${at(x - over)} ${at(y - high * 0.28)}Z`,
  ].join('');
  // About one tile line per 13 units, with at least five on narrow roofs: 200 wide gives 15, 40
  // wide gives 5.
  const count = Math.max(5, Math.round(wide / 13));
  const tiles = Array.from({ length: count }, (_, i) => {
    // The half step keeps the lines clear of both ends. They span 0.6 of the width at the ridge
    // and 0.8 at the eaves, so they spread downwards with the slope.
    const share = (i + 0.5) / count;
    return `M${at(x + wide * (0.2 + share * 0.6))} ${at(y - high * 0.94)}L${at(x + wide * (0.1 + share * 0.8))} ${at(y - 1)}`;
  });
  // The ridge runs from 0.13 to 0.87 of the width with both ends turned up. Its steps are relative
  // and rounded one by one, so the right end can be off by a unit or two.
  const top = `M${at(x + wide * 0.13)} ${at(y - high * 1.1)}q${at(wide * 0.04)} ${at(high * 0.1)} ${at(wide * 0.1)} ${at(high * 0.1)}h${at(wide * 0.54)}q${at(wide * 0.06)} 0 ${at(wide * 0.1)} ${at(-high * 0.1)}`;
  return (
    fill(shape, color) +
    stroke(tiles.join(''), darker(color, 0.4), 1.6, 0.5) +
    stroke(top, ridge, Math.max(3, high * 0.1))
  );
}

export function lantern(canvas: Canvas, x: number, y: number, size: number): string {
  const red = canvas.mood.dark ? '#f0503a' : canvas.lit('#d23c2e');
  // The glow lies behind everything else. The cord runs from 1.3 sizes above the centre to 1.6
  // below, and the body painted over it leaves just the ends in view.
  return [
    canvas.mood.dark
      ? disc(
          x,
          y,
          size * 2.4,
          canvas.glow([
            [0, '#ff9a5a', 0.5],
            [1, '#ff9a5a', 0],
          ]),
        )
      : '',
    stroke(
      `M${Math.round(x)} ${Math.round(y - size * 1.3)}v${Math.round(size * 2.9)}`,
      '#d9a24a',
      Math.max(1.4, size * 0.14),
    ),
    oval(x, y, size, size * 0.82, red),
    oval(x, y, size * 0.42, size * 0.8, lighter(red, 0.25), 0.6),
  ].join('');
}

/** A timber house with white walls under a curled roof, open to the street below. */
export function tiledHouse(canvas: Canvas, x: number, foot: number, wide: number, tall: number): string {
  const { random, mood } = canvas;
  const wall = canvas.lit(random.pick(['#f3ede0', '#efe6d4', '#e7dcc8']));
  const wood = canvas.lit('#7a4a32');
  const tile = canvas.lit('#59636e');
  const shop = mood.dark ? glowing : darker(canvas.lit('#c58f58'), 0.25);
  const top = foot - tall;
  // Five posts at equal steps, the outer ones 4 in from the walls: a house 108 wide has them at 4,
  // 29, 54, 79 and 104.
  const posts = random.times(
    5,
    i => `M${Math.round(x + 4 + ((wide - 8) * i) / 4)} ${Math.round(foot - tall * 0.42)}V${Math.round(foot)}`,
  );
  // The open shop fills the lower 0.42 of the height, and the narrow ledge from 0.46 to 0.39
  // covers the seam with the wall. The posts come after the shop and counter, and the lanterns
  // last, so that they hang in front.
  return [
    box(x, top, wide, tall, wall),
    windows(canvas, x + wide * 0.08, top + tall * 0.1, wide * 0.84, tall * 0.4, 3, 1),
    box(x, foot - tall * 0.42, wide, tall * 0.42, shop),
    box(x, foot - tall * 0.12, wide, tall * 0.12, wood),
    stroke(posts.join(''), wood, 5),
    box(x - 6, foot - tall * 0.46, wide + 12, tall * 0.07, tile),
    curledRoof(x - wide * 0.06, top + 3, wide * 1.12, tall * 0.34, tile, darker(tile, 0.35)),
    lantern(canvas, x + wide * 0.28, foot - tall * 0.28, 6),
    lantern(canvas, x + wide * 0.72, foot - tall * 0.28, 6),
  ].join('');
}

/** A cabin by the water with a lit window. */
export function cabin(canvas: Canvas, x: number, y: number, wide: number, color: string): string {
  const wall = canvas.lit(color);
  const tall = wide * 0.62;
  const roof = canvas.lit('#47505a');
  const pane = canvas.mood.dark ? '#ffd98a' : lighter(canvas.mood.sky[1], 0.3);
  const frame = canvas.lit('#fdfaf2');
  // `at` is the middle of the window, measured from the left wall. The pane is inset in its frame
  // on all sides, so the frame must be painted first. The window at 0.81 is centred on the shaded
  // part, which starts at 0.62.
  const window = (at: number) =>
    box(x + at - wide * 0.075, y - tall * 0.72, wide * 0.15, tall * 0.36, frame) +
    box(x + at - wide * 0.05, y - tall * 0.67, wide * 0.1, tall * 0.26, pane);
  return [
    box(x, y - tall, wide, tall, wall),
    box(x + wide * 0.62, y - tall, wide * 0.38, tall, darker(wall, 0.28)),
    fill(
      outline([
        [x - wide * 0.06, y - tall],
        [x + wide * 0.1, y - tall * 1.62],
        [x + wide * 0.84, y - tall * 1.62],
        [x + wide * 1.06, y - tall],
      ]),
      roof,
    ),
    window(wide * 0.17),
    window(wide * 0.44),
    window(wide * 0.81),
  ].join('');
}

/** A person seen from behind or from the side, small in the picture. */
export function person(canvas: Canvas, x: number, foot: number, tall: number): string {
  const coat = canvas.lit(canvas.random.pick(['#c8553d', '#2f6f73', '#e0a83e', '#44567a', '#efe7d8', '#7b5a7a']));
  // Measures are shares of the body height, with dy counted upwards from the feet.
  const at = (dx: number, dy: number): Spot => [x + dx * tall, foot - dy * tall];
  // The point at 0.36 between the feet cuts the lower shape into two legs. The coat reaches down
  // to 0.4 and is painted afterwards, so it hides the top of the trousers at 0.5. The head ends at
  // 0.975 of the height.
  return [
    oval(x, foot, tall * 0.2, tall * 0.035, canvas.mood.shadow, 0.35),
    fill(
      outline([at(-0.09, 0.5), at(0.09, 0.5), at(0.07, 0), at(0.02, 0), at(0, 0.36), at(-0.03, 0), at(-0.08, 0)]),
      canvas.lit('#3a4152'),
    ),
    fill(outline([at(-0.09, 0.8), at(0.09, 0.8), at(0.13, 0.4), at(-0.13, 0.4)]), coat),
    disc(x, foot - tall * 0.89, tall * 0.085, canvas.lit('#4b3a33')),
  ].join('');
}

export const paints = ['#c9503c', '#e0a63f', '#f1e9d8', '#d98a5a', '#4f7f8c', '#b8432f', '#8aa37b', '#e7c77e'];
