/*
 * Draws illustrated scenes as arrays of SVG markup strings, listed from back to front so that
 * later strings cover earlier ones. The scene functions take one Canvas, draw their variations
 * from its random and switch some lights and windows on its mood.dark. Outdoor scenes start with
 * the sky, then lay down scenery and ground or water, and end with the subject and nearby details.
 * Subjects sit at literal coordinates that run to about 900 across and 690 down, so changing width
 * or height would not move them. Two selectors at the end choose among the private animal scenes.
 */
import {
  below,
  box,
  type Canvas,
  disc,
  fill,
  group,
  height,
  outline,
  oval,
  polyline,
  type Spot,
  stroke,
  width,
} from './canvas';
import { darker, lighter, mix } from './color';
import { glowing, panes } from './houses';
import { hillLine, mountains, rock } from './mountains';
import { birds, sky } from './sky';
import { alongLine, firs } from './trees';
import { waterBelow } from './water';

/** A bedroom with a window as wide as the wall. */
export function hotel(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const wall = canvas.lit(random.pick(['#d9cdb8', '#c9b49a', '#b9c2bd', '#e3dccf']));
  const throwColor = canvas.lit(random.pick(['#c8694a', '#3f6a74', '#e0a63f', '#6b7f5a']));
  const linen = mix(canvas.lit('#fdfaf3'), '#ffffff', 0.3);
  const frame = canvas.lit('#4a3f38');
  // x is the outermost fold and side the direction in which the curtain spreads, 1 to the right
  // and -1 to the left.
  const curtain = (x: number, side: number) => {
    // Five folds stand 21 apart. With x 886 and side -1 they fall at 886, 865, 844, 823 and 802.
    const folds = random.times(5, i => `M${x + i * 21 * side} 40V500`);
    const cloth = canvas.lit('#efe7d8');
    // The cloth reaches 12 beyond the outer fold on the wall side: 106 wide, it spans 2 to 108 for
    // x 14 and 792 to 898 for x 886. Changing the width means changing the 94 as well, since 94 is
    // 106 less 12.
    return box(side > 0 ? x - 12 : x - 94, 36, 106, 470, cloth) + stroke(folds.join(''), darker(cloth, 0.28), 7, 0.35);
  };
  // The halo comes first so that cord and shade stay crisp on top of it. The cord ends at 268, two
  // units below the top of the shade at 266, which leaves no gap between them.
  const lamp = (x: number) =>
    disc(
      x,
      300,
      120,
      canvas.glow([
        [0, glowing, mood.dark ? 0.65 : 0.3],
        [1, glowing, 0],
      ]),
    ) +
    stroke(`M${x} 40V268`, frame, 3) +
    fill(
      outline([
        [x - 14, 266],
        [x + 14, 266],
        [x + 32, 306],
        [x - 32, 306],
      ]),
      mood.dark ? '#ffe3a8' : canvas.lit('#f6e6c4'),
    );
  // The view is painted across the full width first, then wall, floor and window frame are laid
  // over it, so the opening is simply what they leave uncovered. The floorboards fan out from x
  // 450: the middle one is vertical, while the first runs from 90 at the far edge to -310 at the
  // near one. Curtains and lamps follow the frame because they hang in front of it, and the bed
  // comes last.
  return [
    sky(canvas, 380),
    waterBelow(canvas, 400, [
      mountains(canvas, { foot: 400, rise: 270, color: rock.grey, distance: 0.34, peaks: 3, snow: 0.5 }),
      firs(
        canvas,
        random.times(40, i => [i * 23, 402]),
        34,
        canvas.lit('#33604c', 0.2),
      ),
    ]),
    box(0, 0, width, 44, wall),
    box(
      0,
      470,
      width,
      210,
      canvas.gradient([
        [0, darker(canvas.lit('#a9794d'), 0.1)],
        [1, canvas.lit('#b98a5c')],
      ]),
    ),
    stroke(
      random
        .times(9, i =>
          polyline([
            [450 + (i - 4) * 90, 470],
            [450 + (i - 4) * 190, 690],
          ]),
        )
        .join(''),
      canvas.lit('#6b4a2f'),
      2,
      0.35,
    ),
    box(0, 458, width, 14, frame),
    box(0, 40, width, 9, frame),
    ...[300, 600].map(x => box(x - 4, 44, 9, 418, frame)),
    curtain(14, 1),
    curtain(886, -1),
    lamp(170),
    lamp(730),
    fill(
      outline([
        [222, 500],
        [678, 500],
        [800, 690],
        [100, 690],
      ]),
      mood.shadow,
      0.25,
    ),
    fill(
      'M238 520Q236 470 262 468H638Q664 470 662 520L742 690H158Z',
      canvas.gradient([
        [0, linen],
        [1, darker(linen, 0.1)],
      ]),
    ),
    fill('M208 600Q450 570 692 600L742 690H158Z', throwColor),
    stroke('M206 612Q450 582 694 612M196 634Q450 604 704 634', lighter(throwColor, 0.4), 3, 0.7),
    stroke('M300 500Q330 540 296 586M600 500Q580 540 612 586M450 486Q462 530 446 572', darker(linen, 0.2), 4, 0.4),
    ...[262, 458].map(x =>
      fill(
        `M${x} 506Q${x - 16} 440 ${x + 22} 444Q${x + 90} 432 ${x + 158} 444Q${x + 194} 440 ${x + 178} 506Q${x + 90} 522 ${x} 506Z`,
        canvas.gradient([
          [0, '#ffffff'],
          [1, darker(linen, 0.16)],
        ]),
      ),
    ),
    ...[340, 500].map(x =>
      fill(
        `M${x} 516Q${x - 6} 474 ${x + 12} 476Q${x + 50} 468 ${x + 88} 476Q${x + 106} 474 ${x + 100} 516Q${x + 50} 526 ${x} 516Z`,
        throwColor,
      ),
    ),
  ];
}

/**
 * Sets up the lake behind, the tent and the fire as separate pieces, then joins them in the
 * returned list. The shore height is shared by sky, water, mountains and the far firs, so these
 * stay aligned when it changes.
 */
export function camp(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const cloth = random.pick(['#e8873a', '#d9583b', '#e3b23c', '#4f9a8f']);
  const shore = 400;
  // The end points lie outside the picture on both sides, which keeps the side edges of the filled
  // ground out of view.
  const ground: Spot[] = [
    [-40, 520],
    [180, 500],
    [420, 512],
    [640, 500],
    [940, 528],
  ];
  const soil = canvas.lit('#4f7050', 0);
  // One glow serves both the halo behind the tent and the light around the fire, so an edit here
  // changes the two together. The last stop has opacity 0, which lets the light fade out without a
  // visible rim.
  const glow = canvas.glow([
    [0, '#ffd98a', 0.9],
    [0.4, '#ffb35a', 0.35],
    [1, '#ffb35a', 0],
  ]);
  // In the dark the tent looks lit from within: pale in the centre, a warm blend at 0.55 and the
  // plain cloth colour at the rim. Otherwise it gets an ordinary shaded gradient.
  const inner = mood.dark
    ? canvas.glow([
        [0, '#fff0b8'],
        [0.55, mix(cloth, '#ffd27a', 0.55)],
        [1, cloth],
      ])
    : canvas.gradient([
        [0, lighter(cloth, 0.2)],
        [1, cloth],
      ]);
  // The order builds the tent up: halo, ground shadow, body, shaded side, opening, folded flap,
  // seams and guy ropes. Outside dark moods the halo is an empty string, which adds nothing to the
  // markup.
  const tent = [
    mood.dark ? oval(370, 560, 300, 120, glow) : '',
    oval(372, 606, 190, 20, mood.shadow, 0.4),
    fill('M196 604Q268 440 372 424Q478 440 548 604Z', inner),
    fill('M372 424Q478 440 548 604H468Q440 480 372 424Z', darker(cloth, 0.35), 0.55),
    fill('M318 604Q330 500 372 446Q414 500 424 604Z', mood.dark ? '#fff3c4' : darker(cloth, 0.55)),
    fill('M318 604Q330 500 372 446Q350 520 352 604Z', lighter(cloth, 0.25)),
    stroke('M196 604Q268 440 372 424Q478 440 548 604M372 424Q452 500 468 604', darker(cloth, 0.4), 3, 0.6),
    stroke('M230 540L150 612M514 540L596 612', canvas.lit('#f1e9d8'), 2.4, 0.8),
  ];
  // The light goes under the logs and flames, with a radius of 170 in the dark and 90 otherwise.
  // The small pale flame must follow the large orange one or it would be hidden.
  const fire = [
    disc(660, 590, mood.dark ? 170 : 90, glow),
    stroke('M628 618L694 600M630 602L692 618', '#5a3a28', 12),
    fill('M660 540Q692 574 680 600Q660 618 640 600Q626 580 648 566Q646 552 660 540Z', '#f58a2c'),
    fill('M660 566Q676 584 668 600Q658 608 650 598Q644 586 660 566Z', '#ffe08a'),
  ];
  // The ground comes after the two groups of tall firs, so it covers the tree feet that fall below
  // its edge. Tent and fire follow it because they stand on it. The far row has 44 firs at steps
  // of 21, from 0 to 903, enough to cross the picture.
  return [
    sky(canvas, shore),
    waterBelow(canvas, shore, [
      mountains(canvas, { foot: shore, rise: 270, color: rock.grey, distance: 0.3, peaks: 3, snow: 0.5 }),
      firs(
        canvas,
        random.times(44, i => [i * 21, shore + 2]),
        40,
        canvas.lit('#33604c', 0.2),
      ),
    ]),
    firs(
      canvas,
      alongLine(
        random,
        [
          [-20, 520],
          [170, 512],
        ],
        5,
      ),
      290,
      canvas.lit('#25473b'),
    ),
    firs(
      canvas,
      alongLine(
        random,
        [
          [740, 512],
          [920, 520],
        ],
        5,
      ),
      310,
      canvas.lit('#25473b'),
    ),
    fill(
      below(ground),
      canvas.gradient([
        [0, soil],
        [1, darker(soil, 0.45)],
      ]),
    ),
    ...tent,
    ...fire,
  ];
}

/** A car from behind. */
function car(canvas: Canvas, x: number, foot: number, wide: number): string {
  // The paint is picked anew on each call, so one call is one car with its own colour.
  const paint = canvas.lit(canvas.random.pick(['#c8402f', '#f4efe2', '#e3a93c', '#3f6f94']));
  // The car is designed on a grid 100 units wide, and u is the size of one unit. A car 57.5 wide
  // gives u 0.575, which makes its 96 unit body about 55 wide.
  const u = wide / 100;
  // dx counts from the car's centre line and dy upwards from the ground. Since y grows downwards
  // in SVG, dy is subtracted.
  const at = (dx: number, dy: number): Spot => [x + dx * u, foot - dy * u];
  // dx and dy name the top left corner, and the box hangs down from there. A tyre with dy 14 and
  // height 16 therefore ends 2 units below foot. The corner radius scales along with the rest.
  const part = (dx: number, dy: number, w: number, h: number, color: string, corner = 0) =>
    box(x + dx * u, foot - dy * u, w * u, h * u, color, 1, Math.round(corner * u));
  // The body spans 46 down to 10 and is drawn after the tyres and the cabin, hiding the tyre tops
  // at 14 and the cabin base at 42. Lights and plate must come after the body to be seen.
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

/**
 * Everything on the road is placed by a share from 0 at its far end to 1 at the bottom of the
 * picture. The two functions middle and half turn a share into a position and a half width, and
 * the edges, dashes, posts and car are derived from them.
 */
export function road(canvas: Canvas): string[] {
  const { random } = canvas;
  const land = random.pick(['#8fae5b', '#c9a566', '#a3ad62', '#7da060']);
  const ground = canvas.lit(land, 0.06);
  const asphalt = canvas.lit('#5d6470', 0.05);
  // A bend of 0 gives a straight road, and the sign decides which way it first swings.
  const bend = random.pick([0, 60, -70, 110]);
  // The sine is 0 at share 0 and the last factor is 0 at share 1, so the road starts and ends at x
  // 450 whatever the bend. With bend 110, share 0.5 lands near x 491, y 498. The power 1.9 packs
  // equal steps of share closer together towards the far end, and y runs from 428 to 690.
  const middle = (share: number): Spot => [450 + bend * Math.sin(share * 4.6) * (1 - share), 428 + share ** 1.9 * 262];
  // The exponent must match the one in middle: with both at 1.9 the width grows in proportion to
  // the drop in y, which keeps the perspective straight. The half width goes from 3 at the far end
  // to 303 at the near end.
  const half = (share: number) => 3 + share ** 1.9 * 300;
  // Thirteen samples, from 0 to 1 in twelfths, approximate the curved edges.
  const shares = random.times(13, i => i / 12);
  // side is a fraction of the half width: -1 is the left edge of the asphalt, 1 the right edge,
  // and values beyond that lie on the verge.
  const edge = (side: number, reach = 1) =>
    shares.map((share): Spot => [middle(share)[0] + side * half(share) * reach, middle(share)[1]]);
  // Walks down one edge and back up the other. Without the reverse the outline would cross itself.
  const band = (from: number, to: number) => outline([...edge(from), ...edge(to).reverse()]);
  const dashes = random.times(9, i => {
    // Dashes lengthen towards the viewer, from 0.04 of share for the first to 0.064 for the last.
    // The last one runs from 0.916 to 0.98 and so ends just before the bottom edge.
    const [from, to] = [0.18 + i * 0.092, 0.22 + i * 0.095];
    // The dash is 5.6 percent of the half width across, measured separately at each end, so it
    // tapers with the road.
    const [near, far] = [half(to) * 0.028, half(from) * 0.028];
    return outline([
      [middle(from)[0] - far, middle(from)[1]],
      [middle(from)[0] + far, middle(from)[1]],
      [middle(to)[0] + near, middle(to)[1]],
      [middle(to)[0] - near, middle(to)[1]],
    ]);
  });
  // Posts stand at 1.16 half widths to the right, just outside the verge that ends at 1.12. Their
  // size follows the half width too: at share 0.8 the half width is about 199 and the post about
  // 72 tall.
  const posts = [0.3, 0.44, 0.6, 0.8].map(share => {
    const [x, y] = middle(share);
    const size = half(share) * 0.36;
    return (
      box(x + half(share) * 1.16, y - size, size * 0.16, size, canvas.lit('#f6f3ea')) +
      box(x + half(share) * 1.16, y - size * 0.86, size * 0.16, size * 0.2, canvas.lit('#d5402b'))
    );
  });
  // The share 0.56 is repeated where the car is drawn, for its offset and its width, so the values
  // have to change together. The half width there is about 103, which puts the car some 51 right
  // of the centre line and makes it about 57 wide.
  const place = middle(0.56);
  // The land box starts at 426, just above the road's far end at 428, and covers the mountain feet
  // at 450 and 470. The verge is painted before the narrower asphalt so that only its outer strips
  // remain, and the markings come after both. The box is as tall as the whole picture and simply
  // runs off the bottom.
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
    fill(
      band(-1, 1),
      canvas.gradient([
        [0, mix(asphalt, canvas.mood.haze, 0.4)],
        [1, darker(asphalt, 0.2)],
      ]),
    ),
    fill(band(-0.94, -0.91) + band(0.91, 0.94), '#ffffff', 0.75),
    fill(dashes.join(''), canvas.lit('#f6c945')),
    ...posts,
    car(canvas, place[0] + half(0.56) * 0.5, place[1], half(0.56) * 0.56),
    birds(canvas, 620, 190),
  ];
}

/**
 * Builds a viaduct with three coaches on top, the leading one facing right. Rails, stonework and
 * coaches are all measured from deck, so moving deck moves them together.
 */
export function train(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const paint = canvas.lit(random.pick(['#c8402f', '#2f7a5c', '#3f6a94', '#e0a63f']));
  const stone = canvas.lit('#c9bda4', 0.06);
  const deck = 404;
  // Openings repeat every 124 and are 96 wide, which leaves piers of 28. The eight of them start
  // left of the picture and end beyond its right edge.
  const arches = random.times(8, i => {
    const x = -30 + i * 124;
    // The arc's radius of 48 is half the opening of 96, so it forms a full half ellipse. It rises
    // 52 from deck + 78, putting the crown 26 below deck. The subpath is closed because it is cut
    // out of the wall later.
    return `M${x + 14} 690V${deck + 78}a48 52 0 0 1 96 0V690z`;
  });
  const joints = random.times(9, i => `M-10 ${deck + 46 + i * 28}H910`).join('');
  // The front coach differs in its curved nose, windscreen, four windows instead of six and
  // shorter roof strip, which stops before the nose begins to slope. Other bodies are 6 narrower
  // than wide: the first spans -40 to 172 and the next starts at 180, leaving a gap of 8.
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
  // The wall and its arches form a single path, and the evenodd rule turns the arches into holes
  // through which the scenery shows. With the scenery painted later, those holes would be no use.
  // The last row of firs has its feet at 700, below the wall's lower end at 690, and covers the
  // bases of the piers.
  return [
    sky(canvas, 400),
    mountains(canvas, { foot: 520, rise: 400, color: rock.grey, distance: 0.46, peaks: 3, snow: 0.5 }),
    mountains(canvas, { foot: 600, rise: 250, color: rock.green, distance: 0.34, peaks: 3, rough: 0.07 }),
    firs(canvas, alongLine(random, hillLine(random, 520, 20), 46), 80, canvas.lit('#3b6a52', 0.3)),
    box(
      0,
      520,
      width,
      170,
      canvas.gradient([
        [0, canvas.lit('#3b6a52', 0.3)],
        [1, canvas.lit('#54805a', 0.12)],
      ]),
    ),
    `<path d="M-10 ${deck}H910V690H-10Z${arches.join('')}" fill="${canvas.gradient([
      [0, lighter(stone, 0.2)],
      [1, darker(stone, 0.2)],
    ])}" fill-rule="evenodd"/>`,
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
  // Draws one storey with its row of windows. The last pane ends at 24 times the pane count, so
  // the row cannot run past the wall: for width 330 there are 13 panes, ending at 312. The panes
  // start at 0.32 of the height and take 0.36 of it, leaving equal margins above and below.
  const deckLine = (x: number, y: number, wide: number, tall: number) =>
    box(
      x,
      y,
      wide,
      tall,
      canvas.gradient([
        [0, white],
        [1, darker(white, 0.12)],
      ]),
    ) +
    fill(
      panes(
        random.times(Math.floor(wide / 24), i => [x + 10 + i * 24, y + tall * 0.32]),
        14,
        tall * 0.36,
      ),
      glass,
    );
  // The storeys rest on each other: 334 plus 32 is 366, plus 34 is 400, plus 34 is 434, where the
  // hull begins. A changed height therefore means moving the storeys above. The foam follows the
  // hull to hide its flat bottom at 522. Coordinates inside the group are 8 less than the final y,
  // because the whole ship is shifted down at the end.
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

/**
 * The bird is stacked from dark body to pale belly, wing, head, cheek, eye and beak, each partly
 * covering the one before. The grass comes later and hides whatever lies below its edge. In the
 * tuft paths the minus signs of -16 and -28 also separate the numbers, so positive values there
 * would need a space.
 */
function puffin(canvas: Canvas): string[] {
  const { random } = canvas;
  const grass: Spot[] = [
    [-40, 560],
    [200, 540],
    [420, 556],
    [640, 536],
    [940, 570],
  ];
  const green = canvas.lit('#7da355');
  return [
    sky(canvas, 420),
    waterBelow(canvas, 420, [mountains(canvas, { foot: 420, rise: 130, color: rock.grey, distance: 0.6, peaks: 4 })], {
      mirrored: 0.3,
    }),
    stroke('M420 560V606M476 560V606M420 606h-22M476 606h26', '#e8792c', 12),
    fill('M372 560Q312 430 372 330Q410 270 470 282Q540 296 556 380Q572 480 520 560Q440 600 372 560Z', '#262b33'),
    fill('M430 570Q388 470 430 370Q480 350 530 380Q556 470 516 560Q470 586 430 570Z', '#f8f5ee'),
    fill('M372 400Q340 480 350 570Q400 540 412 440Z', '#171b22'),
    disc(462, 262, 78, '#262b33'),
    oval(488, 264, 52, 56, '#f1efe8'),
    disc(492, 248, 9, '#20242b'),
    stroke('M480 234l22 0M474 262l34 2', '#c8402f', 4),
    fill('M528 232Q590 240 606 280Q570 306 530 304Q546 270 528 232Z', '#ef7a2a'),
    fill('M528 232Q546 270 530 304Q512 270 528 232Z', '#46557a'),
    stroke('M552 238Q566 270 554 302', '#ffd27a', 5),
    fill(
      below(grass),
      canvas.gradient([
        [0, green],
        [1, darker(green, 0.4)],
      ]),
    ),
    stroke(
      random
        .times(
          60,
          () => `M${random.int(0, 900)} ${random.int(560, 640)}q${random.int(-8, 8)}-16 ${random.int(-10, 10)}-28`,
        )
        .join(''),
      lighter(green, 0.2),
      3,
      0.7,
    ),
  ];
}

/**
 * Shows only the raised tail above the water. The white foam has to follow the tail, since it
 * hides the straight cut at y 560 where the shape ends.
 */
function whale(canvas: Canvas): string[] {
  const { mood } = canvas;
  const skin = canvas.lit('#2c3f52');
  return [
    sky(canvas, 370),
    waterBelow(
      canvas,
      370,
      [mountains(canvas, { foot: 370, rise: 170, color: rock.grey, distance: 0.5, peaks: 4, snow: 0.5 })],
      { mirrored: 0.3, color: '#1f5f7f' },
    ),
    oval(450, 560, 190, 26, mood.shadow, 0.35),
    fill(
      'M408 560Q440 440 436 370Q380 330 300 332Q250 330 222 282Q300 250 372 278Q430 296 452 336Q478 296 534 278Q606 252 682 284Q650 334 602 336Q524 336 470 374Q466 450 500 560Z',
      canvas.gradient([
        [0, lighter(skin, 0.16)],
        [1, darker(skin, 0.35)],
      ]),
    ),
    stroke('M300 306Q370 300 426 350M602 308Q536 304 480 352', lighter(skin, 0.45), 5, 0.4),
    fill('M330 566Q390 532 450 552Q520 530 580 566Q450 592 330 566Z', '#ffffff', 0.8),
    stroke('M396 380v40M414 430v60M506 400v44M488 450v50M300 356v30M616 356v26', '#ffffff', 5, 0.55),
    birds(canvas, 640, 180),
  ];
}

function panda(canvas: Canvas): string[] {
  const { random } = canvas;
  const black = '#2b2d33';
  const white = '#fbf8f1';
  // Used directly as a map callback, which also passes an index and the array. A second parameter
  // added here would silently receive the index.
  const bamboo = (x: number) => {
    const stem = canvas.lit('#7ba65a', 0.1);
    // The leaf shape points right from its own origin. Odd leaves turn by -20 to 30 degrees and
    // stay on the right, even ones by 150 to 200 and flip to the left. Rotation applies before the
    // translation, so each leaf pivots where it joins the stem.
    const leaves = random.times(9, i =>
      group(
        [fill('M0 0Q26-14 70 4Q28 14 0 0Z', i % 2 ? stem : darker(stem, 0.2))],
        `translate(${x} ${60 + i * 62})rotate(${i % 2 ? random.int(-20, 30) : random.int(150, 200)})`,
      ),
    );
    // The joints are 20 wide, like the stem, and sit every 100 from y 40 to 640.
    return (
      stroke(`M${x} -10V690`, stem, 20) +
      stroke(random.times(7, i => `M${x - 10} ${40 + i * 100}h20`).join(''), darker(stem, 0.4), 4) +
      leaves.join('')
    );
  };
  // Ears come before the head, which covers their lower parts. The eye patches are drawn around
  // the origin, tilted by 28 degrees in opposite directions and only then moved into place. The
  // front paws follow the bamboo stick so that they appear to grip it.
  return [
    box(
      0,
      0,
      width,
      height,
      canvas.gradient([
        [0, canvas.lit('#dcebc9', 0.3)],
        [1, canvas.lit('#8fb874', 0.1)],
      ]),
    ),
    ...[70, 190, 720, 840].map(bamboo),
    oval(450, 636, 260, 32, '#2f4a2a', 0.4),
    oval(450, 500, 178, 150, white),
    fill('M282 470Q450 400 618 470Q600 400 540 372H360Q300 400 282 470Z', black),
    oval(330, 596, 72, 54, black),
    oval(570, 596, 72, 54, black),
    oval(330, 600, 36, 28, '#6b6a70'),
    oval(570, 600, 36, 28, '#6b6a70'),
    disc(340, 168, 48, black),
    disc(560, 168, 48, black),
    oval(450, 272, 158, 136, white),
    group([oval(0, 0, 40, 50, black)], 'translate(388 274)rotate(28)'),
    group([oval(0, 0, 40, 50, black)], 'translate(512 274)rotate(-28)'),
    disc(394, 266, 13, white),
    disc(506, 266, 13, white),
    disc(396, 268, 8, black),
    disc(504, 268, 8, black),
    oval(450, 318, 22, 15, black),
    stroke('M450 332v14M428 350q22 16 44 0', black, 5),
    stroke('M330 520L560 430', '#7ba65a', 18),
    group([fill('M0 0Q30-18 84 2Q30 18 0 0Z', '#5f9a4f')], 'translate(556 430)rotate(-50)'),
    group([fill('M0 0Q30-18 84 2Q30 18 0 0Z', '#7fb55c')], 'translate(556 430)rotate(0)'),
    oval(350, 500, 54, 36, black),
    oval(520, 462, 54, 36, black),
  ];
}

/**
 * Firs, snow and fox are layered by depth: the snow covers the feet of both rows of trees, and the
 * tail goes under the body. The eye highlights are shifted right by 3 in both eyes instead of
 * being mirrored, as if lit from one side. The flakes are lines of zero length, which SVG paints
 * as dots only with round or square line caps, so they depend on the caps that stroke sets.
 */
function fox(canvas: Canvas): string[] {
  const { random } = canvas;
  const coat = '#e07f34';
  const snow = canvas.lit('#f6f9fc', 0.03);
  const line = hillLine(random, 560, 16);
  return [
    sky(canvas, 480, { clouds: false }),
    firs(
      canvas,
      random.times(26, i => [i * 36, 500]),
      260,
      canvas.lit('#3f6a5c', 0.62),
    ),
    firs(
      canvas,
      random.times(15, i => [i * 66, 560]),
      330,
      canvas.lit('#33584d', 0.4),
    ),
    fill(
      below(line),
      canvas.gradient([
        [0, snow],
        [1, darker(snow, 0.2)],
      ]),
    ),
    oval(460, 618, 210, 22, '#34495a', 0.28),
    fill('M540 606Q690 610 706 500Q712 430 664 402Q672 480 610 520Q560 548 528 560Z', coat),
    fill('M706 500Q712 430 664 402Q666 440 652 470Q690 470 706 500Z', '#fff8ec'),
    fill('M340 612Q320 460 400 380H500Q580 460 560 612Z', coat),
    fill('M400 390Q450 540 500 390Q520 470 450 560Q380 470 400 390Z', '#fff8ec'),
    fill('M392 612V500h44v112zM464 612V500h44v112z', darker(coat, 0.12)),
    box(388, 586, 50, 28, '#3a2a24', 1, 12),
    box(462, 586, 50, 28, '#3a2a24', 1, 12),
    fill('M326 180L392 236L330 300ZM574 180L508 236L570 300Z', coat),
    fill('M342 212L378 242L344 280ZM558 212L522 242L556 280Z', '#3a2a24'),
    fill('M450 226Q560 226 584 318Q520 356 450 410Q380 356 316 318Q340 226 450 226Z', coat),
    fill('M316 318Q380 356 450 410Q520 356 584 318Q520 300 474 330L450 350L426 330Q380 300 316 318Z', '#fff8ec'),
    oval(404, 300, 9, 12, '#2a2220'),
    oval(496, 300, 9, 12, '#2a2220'),
    disc(407, 296, 3, '#ffffff'),
    disc(499, 296, 3, '#ffffff'),
    oval(450, 400, 17, 12, '#2a2220'),
    stroke(random.times(46, () => `M${random.int(0, 900)} ${random.int(0, 640)}h0`).join(''), '#ffffff', 6, 0.7),
  ];
}

function lamb(canvas: Canvas): string[] {
  const { random } = canvas;
  const wool = canvas.lit('#fdf8ec');
  const face = canvas.lit('#4b4039');
  const green = canvas.lit('#8fb45c');
  // The step 0.4833 is about a thirteenth of a full turn, so 26 discs go round twice. Since 13 is
  // odd, the second lap swaps the two horizontal radii: disc 0 uses 170 and disc 13, at nearly the
  // same angle, 180. That makes the fleece uneven. Every third disc is slightly darker.
  const curls = random.times(26, i =>
    disc(
      450 + Math.cos(i * 0.4833) * (170 + (i % 2) * 10),
      420 + Math.sin(i * 0.4833) * 112,
      44,
      i % 3 ? wool : darker(wool, 0.06),
    ),
  );
  // Each curl is an arc whose ends are about 30.3 apart, just under the 32 that a radius of 16 can
  // span.
  const inner = random.times(14, () => `M${random.int(330, 560)} ${random.int(350, 490)}a16 16 0 0 1 30 4`);
  // Legs come before curls and body, which hide their upper ends. The head is drawn around its own
  // origin, enlarged by 1.15 and then moved to 286, 340, so it can be shifted or resized through
  // the transform alone. The left ear tip at -100, for example, ends up at x 171.
  return [
    sky(canvas, 430),
    mountains(canvas, { foot: 470, rise: 250, color: rock.grey, distance: 0.5, peaks: 3, snow: 0.5 }),
    fill(
      below(hillLine(random, 440, 22)),
      canvas.gradient([
        [0, mix(green, canvas.mood.haze, 0.4)],
        [1, green],
      ]),
    ),
    fill(
      below(hillLine(random, 560, 18)),
      canvas.gradient([
        [0, lighter(green, 0.15)],
        [1, darker(green, 0.3)],
      ]),
    ),
    oval(450, 628, 210, 20, canvas.mood.shadow, 0.35),
    stroke('M350 520V620M402 530V626M510 530V626M560 520V620', face, 24),
    ...curls,
    oval(450, 420, 180, 116, wool),
    stroke(inner.join(''), darker(wool, 0.22), 5, 0.5),
    group(
      [
        oval(-60, -4, 40, 17, face),
        oval(60, -4, 40, 17, face),
        fill('M-50-50Q0-76 50-50Q54 30 0 78Q-54 30-50-50Z', face),
        ...[-34, 0, 34].map(x => disc(x, -56, 32, wool)),
        oval(-22, -2, 8, 10, '#ffffff'),
        oval(22, -2, 8, 10, '#ffffff'),
        disc(-21, 0, 5, '#201a16'),
        disc(21, 0, 5, '#201a16'),
        stroke('M-8 42q8 8 16 0', '#d9a08a', 4),
      ],
      'translate(286 340)scale(1.15)',
    ),
  ];
}

/**
 * Picks a scene function first and then calls it with the same canvas, so only the chosen scene is
 * drawn.
 */
export const animal = {
  // fox is listed twice, which gives it half of the picks when these are even.
  east: (canvas: Canvas) => canvas.random.pick([panda, fox, lamb, fox])(canvas),
  // whale is weighted in the same way, and lamb can appear under both keys.
  west: (canvas: Canvas) => canvas.random.pick([puffin, whale, lamb, whale])(canvas),
};
