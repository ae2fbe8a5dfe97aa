/*
 * Draws three travel scenes as lists of SVG fragments: a road with a car, a train on a viaduct and
 * a ship by the shore. Each scene picks colours from the canvas's random source, tints them with
 * `canvas.lit` and returns its fragments from back to front, since later SVG covers earlier.
 * Coordinates are absolute with y growing downwards, so pieces meet only because their numbers
 * agree; moving one usually means moving its neighbours.
 */
import { below, box, type Canvas, fill, group, height, outline, oval, type Spot, stroke, width } from './canvas';
import { darker, lighter, mix } from './color';
import { glowing, panes } from './houses';
import { hillLine, mountains, rock } from './mountains';
import { birds, sky } from './sky';
import { alongLine, firs } from './trees';
import { waterBelow } from './water';

/** A car from behind. */
function car(canvas: Canvas, x: number, foot: number, wide: number): string {
  const paint = canvas.lit(canvas.random.pick(['#c8402f', '#f4efe2', '#e3a93c', '#3f6f94']));
  const u = wide / 100;
  const at = (dx: number, dy: number): Spot => [x + dx * u, foot - dy * u];
  // `dy` is the top edge, counted up from the ground, while `h` runs down from it. A tyre at 14
  // with height 16 therefore ends 2 units below `foot`.
  const part = (dx: number, dy: number, w: number, h: number, color: string, corner = 0) =>
    box(x + dx * u, foot - dy * u, w * u, h * u, color, 1, Math.round(corner * u));
  // The body spans 46 down to 10 units above the ground. It has to follow the tyres and the cabin,
  // because it covers the tyre tops at 14 and the cabin's foot at 42.
  return [
    oval(x, foot, wide * 0.62, wide * 0.08, canvas.mood.shadow, 0.45),
    part(-44, 14, 18, 16, '#22252c', 4),
    part(26, 14, 18, 16, '#22252c', 4),
    fill(outline([at(-38, 42), at(-28, 76), at(28, 76), at(38, 42)]), darker(paint, 0.12)),
    fill(
      outline([at(-31, 46), at(-24, 70), at(24, 70), at(31, 46)]),
      canvas.mood.dark ? '#46557a' : mix(canvas.mood.sky[1], '#34495a', 0.4),
    ),
    part(-48, 46, 96, 36, paint, 9),
    part(-46, 38, 16, 9, '#ff6a4d', 3),
    part(30, 38, 16, 9, '#ff6a4d', 3),
    part(-13, 26, 26, 9, '#f6f3ea', 1),
    part(-36, 86, 72, 9, darker(paint, 0.5), 2),
  ].join('');
}

export function road(canvas: Canvas): string[] {
  const { random } = canvas;
  const land = random.pick(['#8fae5b', '#c9a566', '#a3ad62', '#7da060']);
  const ground = canvas.lit(land, 0.06);
  const asphalt = canvas.lit('#5d6470', 0.05);
  const bend = random.pick([0, 60, -70, 110]);
  // `share` runs from 0 at the horizon to 1 at the lower edge. The power crowds far points
  // together: 0.5 gives y 498, only 70 of the 262 pixels down. The bend fades to zero at both
  // ends, so the road starts and ends at x 450 whatever was picked.
  const middle = (share: number): Spot => [450 + bend * Math.sin(share * 4.6) * (1 - share), 428 + share ** 1.9 * 262];
  // The same power as in `middle` makes the width grow evenly with y, from 3 pixels a side to 303,
  // so the edges look right in perspective.
  const half = (share: number) => 3 + share ** 1.9 * 300;
  const shares = random.times(13, i => i / 12);
  const edge = (side: number, reach = 1) =>
    shares.map((share): Spot => [middle(share)[0] + side * half(share) * reach, middle(share)[1]]);
  // The second edge is reversed so that the outline goes down one side and back up the other;
  // otherwise the sides would cross. Bounds are fractions of the half width, so -1 to 1 is the
  // asphalt.
  const band = (from: number, to: number) => outline([...edge(from), ...edge(to).reverse()]);
  const dashes = random.times(9, i => {
    // The near end steps a little faster than the far end, so dashes lengthen from 0.04 to 0.064.
    // Gaps shrink from 0.052 but stay open, and the last dash ends at 0.98, still on the road.
    const [from, to] = [0.18 + i * 0.092, 0.22 + i * 0.095];
    const [near, far] = [half(to) * 0.028, half(from) * 0.028];
    return outline([
      [middle(from)[0] - far, middle(from)[1]],
      [middle(from)[0] + far, middle(from)[1]],
      [middle(to)[0] + near, middle(to)[1]],
      [middle(to)[0] - near, middle(to)[1]],
    ]);
  });
  const posts = [0.3, 0.44, 0.6, 0.8].map(share => {
    const [x, y] = middle(share);
    const size = half(share) * 0.36;
    return (
      box(x + half(share) * 1.16, y - size, size * 0.16, size, canvas.lit('#f6f3ea')) +
      box(x + half(share) * 1.16, y - size * 0.86, size * 0.16, size * 0.2, canvas.lit('#d5402b'))
    );
  });
  // The car's place and size must use the same share, or it would not fit its spot. At 0.56 the
  // half width is about 103, which makes the car about 57 wide and puts it 51 right of the middle.
  const place = middle(0.56);
  return [
    sky(canvas, 400),
    mountains(canvas, { foot: 450, rise: 180, color: rock.grey, distance: 0.68, peaks: 5, snow: 0.4 }),
    mountains(canvas, {
      foot: 470,
      rise: 300,
      color: random.pick([rock.grey, rock.brown]),
      distance: 0.32,
      peaks: 3,
      snow: random.between(0.3, 0.6),
    }),
    box(
      0,
      426,
      width,
      height,
      canvas.gradient([
        [0, mix(ground, canvas.mood.haze, 0.45)],
        [0.4, ground],
        [1, darker(ground, 0.3)],
      ]),
    ),
    ...[452, 486, 540].map((y, i) =>
      fill(below(hillLine(random, y, 8 + i * 5), y + 60 + i * 30), lighter(ground, 0.25), 0.25),
    ),
    fill(band(-1.12, 1.12), canvas.lit('#c9bda4', 0.1)),
    fill(band(-1, 1), canvas.fade(mix(asphalt, canvas.mood.haze, 0.4), darker(asphalt, 0.2))),
    fill(band(-0.94, -0.91) + band(0.91, 0.94), '#ffffff', 0.75),
    fill(dashes.join(''), canvas.lit('#f6c945')),
    ...posts,
    car(canvas, place[0] + half(0.56) * 0.5, place[1], half(0.56) * 0.56),
    birds(canvas, 620, 190),
  ];
}

export function train(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const paint = canvas.lit(random.pick(['#c8402f', '#2f7a5c', '#3f6a94', '#e0a63f']));
  const stone = canvas.lit('#c9bda4', 0.06);
  const deck = 404;
  const arches = random.times(8, i => {
    const x = -30 + i * 124;
    // Openings of 96 at a spacing of 124 leave piers of 28. The arc lifts the crown from 482 to
    // 430, below the deck. The even-odd rule turns these subpaths into holes, through which the
    // valley shows.
    return `M${x + 14} 690V${deck + 78}a48 52 0 0 1 96 0V690z`;
  });
  const joints = random.times(9, i => `M-10 ${deck + 46 + i * 28}H910`).join('');
  // Ordinary coaches are drawn 6 narrower than `wide`, so those at -40 and 180 stand 8 apart. The
  // front one has fewer windows and a shorter roof strip to leave room for its sloping nose.
  const coach = (x: number, wide: number, isFront: boolean) => [
    isFront
      ? fill(
          `M${x} ${deck}V${deck - 62}H${x + wide - 60}Q${x + wide - 10} ${deck - 60} ${x + wide} ${deck - 14}V${deck}Z`,
          paint,
        )
      : box(x, deck - 62, wide - 6, 62, paint, 1, 6),
    box(x, deck - 24, wide - (isFront ? 4 : 6), 6, '#fbf4e4', 0.9),
    fill(
      panes(
        random.times(isFront ? 4 : 6, i => [x + 14 + i * 32, deck - 50]),
        22,
        20,
      ),
      mood.dark ? glowing : mix(mood.sky[1], '#2c3f52', 0.5),
    ),
    isFront
      ? fill(
          `M${x + wide - 56} ${deck - 52}H${x + wide - 46}Q${x + wide - 22} ${deck - 48} ${x + wide - 14} ${deck - 30}H${x + wide - 56}Z`,
          mood.dark ? glowing : '#34495a',
        )
      : '',
    box(x + 4, deck - 68, wide - (isFront ? 74 : 14), 7, darker(paint, 0.5)),
  ];
  // The nearest firs stand at 700, below the wall's end at 690. With 190 scaled by at most 1.2
  // their tops stay below y 472, so they hide the piers but not the train.
  return [
    sky(canvas, 400),
    mountains(canvas, { foot: 520, rise: 400, color: rock.grey, distance: 0.46, peaks: 3, snow: 0.5 }),
    mountains(canvas, { foot: 600, rise: 250, color: rock.green, distance: 0.34, peaks: 3, rough: 0.07 }),
    firs(canvas, alongLine(random, hillLine(random, 520, 20), 46), 80, canvas.lit('#3b6a52', 0.3)),
    box(0, 520, width, 170, canvas.fade(canvas.lit('#3b6a52', 0.3), canvas.lit('#54805a', 0.12))),
    `<path d="M-10 ${deck}H910V690H-10Z${arches.join('')}" fill="${canvas.fade(lighter(stone, 0.2), darker(stone, 0.2))}" fill-rule="evenodd"/>`,
    stroke(joints, darker(stone, 0.4), 1.6, 0.16),
    box(0, deck, width, 14, lighter(stone, 0.25)),
    box(0, deck + 14, width, 5, darker(stone, 0.4), 0.6),
    ...coach(-40, 218, false),
    ...coach(180, 218, false),
    ...coach(400, 236, true),
    firs(
      canvas,
      random.times(9, i => [i * 112 + random.between(-20, 20), 700]),
      190,
      canvas.lit('#25473b', 0),
    ),
  ];
}

export function ship(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const shore = 390;
  const hull = canvas.lit(random.pick(['#b8402f', '#24456b', '#2f6a66', '#333c48']));
  const white = canvas.lit('#fbf8f0');
  const glass = mood.dark ? glowing : mix(mood.sky[1], '#2c3f52', 0.55);
  // Rounding the pane count down keeps the windows inside the wall, as the last one ends at 24
  // times the count. A width of 330 gets 13 panes, ending at 312.
  const deckLine = (x: number, y: number, wide: number, tall: number) =>
    box(x, y, wide, tall, canvas.fade(white, darker(white, 0.12))) +
    fill(
      panes(
        random.times(Math.floor(wide / 24), i => [x + 10 + i * 24, y + tall * 0.32]),
        14,
        tall * 0.36,
      ),
      glass,
    );
  // Only the mountains are passed as scenery, because that is mirrored about `shore`: a point at
  // 290 shows again at 490. The ship has to follow the water, which would otherwise cover it. Its
  // decks stack without gaps at 334, 366 and 400 down to the hull at 434.
  return [
    sky(canvas, shore),
    waterBelow(
      canvas,
      shore,
      [
        mountains(canvas, {
          foot: shore,
          rise: 310,
          color: rock.grey,
          distance: 0.4,
          peaks: 2,
          summit: random.between(560, 700),
          snow: 0.4,
        }),
        mountains(canvas, {
          foot: shore,
          rise: 150,
          color: rock.green,
          distance: 0.24,
          peaks: 3,
          summit: random.between(60, 200),
        }),
      ],
      { mirrored: 0.4, color: random.pick(['#1f6f86', '#25607f']) },
    ),
    group(
      [
        oval(460, 522, 300, 20, mood.shadow, 0.4),
        deckLine(300, 400, 330, 34),
        deckLine(330, 366, 270, 34),
        deckLine(370, 334, 170, 32),
        box(480, 288, 48, 48, hull),
        box(480, 300, 48, 10, white),
        stroke('M410 334V270M396 284H424', white, 4),
        fill('M206 434H724Q700 500 668 522H262Q226 500 206 434Z', hull),
        fill('M206 434H724L720 446H211Z', white),
        fill(
          panes(
            random.times(15, i => [262 + i * 27, 466]),
            9,
            9,
          ),
          glass,
        ),
        fill('M180 522Q240 508 300 522T420 522T540 522T660 522T760 522L730 536H200Z', '#ffffff', 0.65),
        stroke('M90 540H230M690 544H860M300 560H560', '#ffffff', 4, 0.35),
      ],
      'translate(0 8)',
    ),
    birds(canvas, 250, 230),
  ];
}
