/*
 * Draws a skyline at the water's edge. `city` makes one window pattern, shares it among three rows
 * of `tower`, and sets hills behind them and trees in front. That scenery goes to `waterBelow` as
 * a list, and the sky is painted before the result.
 */
import { box, type Canvas, disc, fill, outline, oval, type Spot, spots, width } from './canvas';
import { darker, lighter, mix } from './color';
import { glowing, panes } from './houses';
import { mountains, rock } from './mountains';
import { sky } from './sky';
import { waterBelow } from './water';

/** Fills a wall with rows of windows; when it is dark, some of them are lit. */
function windowWall(canvas: Canvas): string {
  const { random, mood } = canvas;
  // Four columns and six rows fill the 60 by 120 tile. The last cell, 23, starts at 49, 105, so a
  // pane of 8 by 10 ends at 57, 115, inside the tile, and the repeat cuts no window.
  const cells = random.times(24, i => [(i % 4) * 15 + 4, Math.floor(i / 4) * 20 + 5] as Spot);
  const shown = cells.filter(() => random.chance(mood.dark ? 0.6 : 0.9));
  const color = mood.dark ? glowing : mix(mood.sky[1], '#ffffff', 0.3);
  const id = canvas.define(
    id =>
      `<pattern id="${id}" width="60" height="120" patternUnits="userSpaceOnUse">${fill(panes(shown, 8, 10), color, mood.dark ? 1 : 0.75)}</pattern>`,
  );
  // The pattern is laid out in user space, so its grid belongs to the canvas and not to a wall: a
  // tower's edge may cut through a window.
  return `url(#${id})`;
}

/** One tower of a skyline. */
export function tower(
  canvas: Canvas,
  x: number,
  foot: number,
  wide: number,
  tall: number,
  distance: number,
  wall: string,
): string {
  const { random, mood } = canvas;
  const color = canvas.lit(random.pick(['#7f97ad', '#a9a08f', '#6d88a3', '#c4ab8a', '#5f7890', '#b98f78']), distance);
  const top = foot - tall;
  // Crowns are measured in tower widths from the roof's left corner, with negative y pointing up.
  // On a tower 60 wide, the spire's -1.2 rises 72 above the roof.
  const crown = random.pick([
    outline(spots('0 0 0.5 -0.5 1 0', x, top, wide)),
    outline(spots('0 0 1 -0.45 1 0', x, top, wide)),
    outline(spots('0.2 0 0.2 -0.22 0.8 -0.22 0.8 0', x, top, wide)),
    outline(spots('0.15 0 0.15 -0.3 0.47 -0.3 0.5 -1.2 0.53 -0.3 0.85 -0.3 0.85 0', x, top, wide)),
    '',
  ]);
  // Wall and crown share one path, so a single gradient runs over both. Windows fade with
  // distance, by day down to 0.44 at a distance of 0.56, but only to 0.72 when it is dark. The
  // strip on the right is the side away from the sun.
  return [
    fill(panes([[x, top]], wide, tall) + crown, canvas.fade(color, mix(color, mood.haze, 0.4))),
    box(x + 3, top + 6, wide - 6, tall - 10, wall, 1 - distance * (mood.dark ? 0.5 : 1)),
    box(x + wide * 0.68, top, wide * 0.32, tall, darker(color, 0.5), 0.3),
  ].join('');
}

/** The slender tower that a city is known by. */
function landmark(canvas: Canvas, x: number, foot: number): string {
  const steel = canvas.lit('#eef1f2', 0.12);
  const red = canvas.lit('#d0523f', 0.08);
  return [
    fill(outline(spots('-26 0 -7 -230 -4 -390 0 -440 4 -390 7 -230 26 0 14 0 0 -150 -14 0', x, foot)), steel),
    fill(outline(spots('0 -440 4 -390 7 -230 26 0 14 0 0 -150', x, foot)), darker(steel, 0.3), 0.6),
    disc(x, foot - 236, 25, red),
    oval(x, foot - 236, 25, 6, lighter(red, 0.5)),
    disc(x, foot - 330, 12, red),
  ].join('');
}

export function city(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 480;
  const wall = windowWall(canvas);
  const row = (count: number, low: number, high: number, distance: number) => {
    // The steps span 1000 units from -50, so a row runs past both edges of the 900 wide canvas.
    const step = 1000 / count;
    const towers = random.times(count, i => {
      // Height falls off towards the sides. In the row of nine, the middle tower gets 1 and the
      // outermost about 0.42, so with 60 and 300 they reach at most 300 and about 161.
      const middle = 1 - Math.abs((i + 0.5) / count - 0.5) * 1.3;
      const tall = low + (high - low) * middle * random.between(0.35, 1);
      return tower(
        canvas,
        -50 + i * step + random.between(-8, 12),
        shore,
        step * random.between(0.6, 0.94),
        tall,
        distance,
        wall,
      );
    });
    return towers.join('');
  };
  const trees = random.times(34, i =>
    oval(
      -10 + i * 28,
      shore - 9,
      random.between(13, 20),
      random.between(10, 17),
      canvas.lit(i % 3 ? '#3f7253' : '#578a55', 0.05),
    ),
  );
  // Listed from far to near, with the landmark standing between the first and second rows.
  const scenery = [
    mountains(canvas, { foot: shore, rise: 290, color: rock.grey, distance: 0.72, peaks: 3, snow: 0.4 }),
    row(14, 70, 250, 0.56),
    landmark(canvas, random.between(330, 570), shore),
    row(9, 60, 300, 0.26),
    row(12, 34, 110, 0.08),
    ...trees,
    box(0, shore - 5, width, 5, canvas.lit('#cfc6b4')),
  ];
  // The sky is painted first but drawn last, since `scenery` has already taken its random values
  // by now.
  return [sky(canvas, shore - 40), waterBelow(canvas, shore, scenery, { color: '#2a6685', mirrored: 0.5 })];
}
