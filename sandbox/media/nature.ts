/*
 * Paints landscapes, from peaks and coasts to desert and woods. A scene returns its pieces as a
 * list from far to near, and the order matters because later pieces cover earlier ones; helpers
 * return one string for a single motif. Depth comes mainly from the distance given to canvas.lit
 * and mountains, which falls towards the viewer. Ridge lines are often used twice, once to place
 * firs and once to fill the ground below, so trees and land stay together. Lines, places and
 * colours use the shared canvas.random, so a new or moved draw changes the results of those after
 * it.
 */
import {
  below,
  box,
  type Canvas,
  curve,
  disc,
  fill,
  height,
  outline,
  oval,
  polyline,
  type Spot,
  stroke,
  width,
} from './canvas';
import { darker, lighter, mix } from './color';
import { hillLine, mountains, rock } from './mountains';
import { birds, mist, sky } from './sky';
import { alongLine, firs } from './trees';
import { waterBelow } from './water';

/** Land below a line with firs along its edge. */
function woodedHill(canvas: Canvas, y: number, swell: number, tall: number, count: number, distance: number): string {
  // Trees and ground share this one line. A second call to hillLine would draw another shape and
  // leave the firs floating or buried.
  const line = hillLine(canvas.random, y, swell);
  const color = canvas.lit('#2f5a44', distance);
  const foot = canvas.lit('#54805a', distance * 0.8);
  // A far hill, above 0.2, lightens towards its foot, while a near one darkens. The mountain scene
  // uses both: 0.34 takes the first branch and 0.03 the second.
  const ground =
    distance > 0.2
      ? canvas.gradient([
          [0, color],
          [1, foot],
        ])
      : canvas.gradient([
          [0, color],
          [1, darker(color, 0.35)],
        ]);
  // The ground is appended after the firs so that it covers their feet.
  return firs(canvas, alongLine(canvas.random, line, count), tall, color) + fill(below(line), ground);
}

/** Small marks strewn over a stretch of ground, smaller the farther they are. */
function strewn(canvas: Canvas, from: number, count: number, colors: string[]): string {
  const { random } = canvas;
  // Count applies to each colour, so three colours with a count of 26 give 78 marks. A colour is
  // joined into one path and needs a single stroke.
  const marks = colors.map(color => {
    const dots = random.times(count, () => {
      // The power below 1 pushes marks towards the bottom: a draw of 0.5 becomes about 0.62 of the
      // way down. They thus lie denser near the viewer.
      const share = random.next() ** 0.7;
      // A line of zero length shows in SVG only with round or square caps, so these dots depend on
      // the cap that stroke sets.
      return `M${random.int(0, width)} ${Math.round(from + share * (height - from))}h0`;
    });
    return stroke(dots.join(''), color, 4.5, 0.85);
  });
  return marks.join('');
}

export function mountain(canvas: Canvas): string[] {
  const { random } = canvas;
  // The nearer range has its foot at 580, and the first wooded hill has its spots between 519 and
  // 571, so the hill hides where the rock ends. Lowering the hill or raising the foot would bare
  // that edge.
  return [
    sky(canvas, 430),
    mountains(canvas, { foot: 480, rise: 230, color: rock.grey, distance: 0.74, peaks: 5 }),
    mountains(canvas, {
      foot: 580,
      rise: 410,
      color: rock.grey,
      distance: 0.24,
      peaks: 3,
      snow: random.between(0.3, 0.55),
    }),
    birds(canvas, random.between(560, 700), 200),
    woodedHill(canvas, 545, 26, 34, 60, 0.34),
    woodedHill(canvas, 625, 24, 84, 30, 0.03),
  ];
}

function northernLights({ random, define }: Canvas, color: string): string {
  void define;
  void color;
  void random;
  return '';
}

export function snow(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const white = canvas.lit('#f6f9fc', 0.05);
  // The shaded snow is the lit white moved a third of the way to the mood's shadow, so it follows
  // the time of day.
  const blue = mix(white, mood.shadow, 0.34);
  // Line and ground are returned apart because the firs must be painted between them: they need
  // the line first, and the ground then has to cover their feet.
  const slope = (y: number, swell: number) => {
    const line = hillLine(random, y, swell);
    return {
      line,
      ground: fill(
        below(line),
        canvas.gradient([
          [0, white],
          [0.5, mix(white, blue, 0.45)],
          [1, blue],
        ]),
      ),
    };
  };
  const far = slope(520, 30);
  const near = slope(590, 34);
  const wood = canvas.lit('#2c4d52', 0.1);
  // Flakes are spread over the whole picture and painted last, so they also fall in front of the
  // nearest trees.
  const flakes = random.times(60, () => `M${random.int(0, width)} ${random.int(0, height)}h0`).join('');
  // With snow at 0.9 the far range has its snow level at 480 - 210 * 0.1 = 459, close to its foot
  // at 480. Nearly the whole rock turns white and the slopes join it without a hard change.
  return [
    sky(canvas, 430),
    northernLights(canvas, ''),
    mountains(canvas, { foot: 480, rise: 210, color: rock.grey, distance: 0.62, peaks: 5, snow: 0.9 }),
    mountains(canvas, { foot: 570, rise: 390, color: rock.grey, distance: 0.16, peaks: 3, snow: 0.86 }),
    firs(canvas, alongLine(random, far.line, 46), 46, canvas.lit('#3b5f66', 0.4)),
    far.ground,
    firs(canvas, alongLine(random, near.line, 17), 120, wood),
    near.ground,
    stroke(flakes, '#ffffff', 4, 0.6),
  ];
}

export function lake(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 405;
  const wood = canvas.lit('#33604c', 0.22);
  // The line swings at most 10 about 391, so its spots stay between 381 and 401, above the shore
  // at 405. The fill that closes at the shore relies on this; a swell above 14 could take the line
  // below it.
  const line: Spot[] = hillLine(random, shore - 14, 10, 9);
  // The pieces go to waterBelow together instead of into the returned list, so the water can be
  // made from the same shore that stands above it. Both ranges, the firs and the strip of land end
  // at or near the shore line.
  const scenery = [
    mountains(canvas, { foot: shore, rise: 190, color: rock.grey, distance: 0.68, peaks: 5 }),
    mountains(canvas, {
      foot: shore,
      rise: 300,
      color: rock.grey,
      distance: 0.22,
      peaks: 3,
      snow: random.between(0.3, 0.6),
      mist: 0.5,
    }),
    firs(canvas, alongLine(random, line, 64), 36, wood),
    fill(below(line, shore), wood),
  ];
  // The mist lies over the join of land and water, and the foreshore is painted after it so that
  // the near bank stays clear.
  return [
    sky(canvas, shore),
    waterBelow(canvas, shore, scenery, { color: random.pick(['#1f7f8c', '#2a6f94', '#2b8077']), mirrored: 0.62 }),
    mist(canvas, shore, 44, 0.5),
    foreshore(canvas),
  ];
}

/** A bank in the foreground with firs that frame the picture. */
function foreshore(canvas: Canvas): string {
  const { random } = canvas;
  const color = canvas.lit('#24443a', 0);
  // The bank falls from 560 at the left to 690 at the right, which leaves the lake open on that
  // side.
  const bank: Spot[] = [
    [-40, 560],
    [90, 585],
    [260, 628],
    [430, 652],
    [640, 668],
    [940, 690],
  ];
  // Only the first four spots carry firs, from x -40 to 430. Using the whole bank would put tall
  // trees in front of the view.
  const spots = alongLine(random, bank.slice(0, 4), 9);
  return (
    firs(canvas, spots, 170, color) +
    fill(
      below(bank),
      canvas.gradient([
        [0, color],
        [1, darker(color, 0.4)],
      ]),
    )
  );
}

export function river(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const start = random.between(400, 500);
  // Both banks are offsets from start, so the river moves sideways as a whole. Spots of the same
  // index share a height and must stay paired: the gap grows from 6 at 436 to 110 at 516 and 430
  // at 690, which makes the water come towards the viewer.
  const left: Spot[] = [
    [start - 3, 436],
    [start + 60, 452],
    [start - 90, 478],
    [start - 20, 516],
    [start + 10, 560],
    [start - 190, 620],
    [start - 240, 690],
  ];
  const right: Spot[] = [
    [start + 3, 436],
    [start + 96, 452],
    [start - 30, 478],
    [start + 90, 516],
    [start + 170, 560],
    [start + 110, 620],
    [start + 190, 690],
  ];
  // The outline goes down the left bank and back up the right one. The copy is reversed because
  // reverse changes an array in place and right is used again for the bank stroke. Cutting the
  // first character drops the move command, which would otherwise start a second shape.
  const water = `${curve(left)}L${curve([...right].reverse()).slice(1)}Z`;
  const grass = canvas.lit('#6f9a5b', 0.1);
  const bank = canvas.gradient([
    [0, canvas.lit('#7fa869', 0.42)],
    [1, darker(grass, 0.25)],
  ]);
  // Two rows step inwards and down from the picture's sides, the left from (-10, 600) to (146,
  // 684). They frame the river with the tallest and darkest firs.
  const near = [
    random.times(7, i => [-10 + i * 26, 600 + i * 14] as Spot),
    random.times(7, i => [910 - i * 26, 585 + i * 14] as Spot),
  ];
  // The meadow box starts at 432 and covers the feet of the ranges at 450 and 470. The river
  // begins at 436, just inside it. The fir rows stop short of the water on both sides, the far
  // ones at start - 60 and start + 110, where the river spans start + 60 to start + 96 at height
  // 452. Changing the bank offsets means checking these limits too.
  return [
    sky(canvas, 410),
    mountains(canvas, { foot: 450, rise: 290, color: rock.grey, distance: 0.5, peaks: 3, snow: 0.5 }),
    mountains(canvas, { foot: 470, rise: 120, color: rock.green, distance: 0.36, peaks: 5 }),
    box(0, 432, width, height - 432, bank),
    firs(
      canvas,
      alongLine(
        random,
        [
          [-20, 446],
          [start - 60, 446],
        ],
        24,
      ),
      42,
      canvas.lit('#3a6550', 0.3),
    ),
    firs(
      canvas,
      alongLine(
        random,
        [
          [start + 110, 446],
          [920, 446],
        ],
        24,
      ),
      42,
      canvas.lit('#3a6550', 0.3),
    ),
    fill(
      water,
      canvas.gradient([
        [0, mood.sky[2]],
        [0.5, canvas.lit('#6fb3c2')],
        [1, canvas.lit('#2c7f97')],
      ]),
    ),
    stroke(curve(left) + curve(right), lighter(grass, 0.45), 3, 0.5),
    firs(
      canvas,
      alongLine(
        random,
        [
          [-20, 520],
          [start - 190, 505],
        ],
        9,
      ),
      90,
      canvas.lit('#315a48', 0.12),
    ),
    firs(
      canvas,
      alongLine(
        random,
        [
          [start + 260, 500],
          [920, 520],
        ],
        8,
      ),
      90,
      canvas.lit('#315a48', 0.12),
    ),
    ...near.map(spots => firs(canvas, spots, 190, canvas.lit('#213f35', 0))),
  ];
}

function lighthouse(canvas: Canvas, x: number, y: number): string {
  const white = canvas.lit('#fbf7ef');
  const red = canvas.lit('#c8493a');
  // From and to are measured down from the top of the tower, which stands 120 above y. The red
  // bands use the same slope as the white body, so their edges meet its sides.
  const tower = (from: number, to: number, color: string) => {
    // Half the width grows from 9 at the top to 17.4 at the foot.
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
  // The light is painted first and so shines from behind the tower. In a dark mood its radius is
  // 80 instead of 34.
  return [
    disc(x, y - 130, canvas.mood.dark ? 80 : 34, beam),
    tower(0, 120, white),
    tower(22, 44, red),
    tower(70, 94, red),
    box(x - 13, y - 124, 26, 5, darker(red, 0.4)),
    box(x - 7, y - 140, 14, 16, '#ffe6a1'),
    fill(
      outline([
        [x - 11, y - 139],
        [x, y - 153],
        [x + 11, y - 139],
      ]),
      red,
    ),
  ].join('');
}

/** Foam lines of waves rolling in. */
function waves({ random }: Canvas, from: number, to: number, color: string): string {
  const lines = random.times(7, i => {
    const share = (i + 0.4) / 7;
    // The power above 1 crowds the lines near the far end and spreads them towards the shore. From
    // 380 to 590 the first lies at about 382, the fourth at 446 and the last at 562.
    const y = from + share ** 1.6 * (to - from);
    const x = random.between(-80, 420);
    const long = random.between(220, 460);
    const lift = 3 + share * 9;
    // The t command mirrors the control point of the curve before it, so a wave rises in its first
    // half and dips in its second. Height and thickness grow with share, which brings the wave
    // nearer.
    return {
      d: `M${Math.round(x)} ${Math.round(y)}q${Math.round(long / 4)} ${Math.round(-lift)} ${Math.round(long / 2)} 0t${Math.round(long / 2)} 0`,
      thick: 1.5 + share * 5,
    };
  });
  return lines.map(({ d, thick }) => stroke(d, color, thick, 0.55)).join('');
}

export function sea(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const horizon = 340;
  const deep = random.pick(['#1d6f93', '#1f7d8f', '#2b6a8c']);
  const cliff = canvas.lit('#5b6b58', 0.12);
  // The upper edge of the cliff runs from right to left. It serves both the rock face and the
  // grass on top, so a change here moves both.
  const top: Spot[] = [
    [940, 250],
    [820, 262],
    [730, 300],
    [680, 322],
    [640, 380],
    [620, 440],
  ];
  const face = outline([...top, [590, 470], [700, 500], [940, 540]]);
  const strata = random
    .times(9, i =>
      polyline([
        [940, 300 + i * 24],
        [800, 312 + i * 22],
        [690 - i * 6, 345 + i * 15],
      ]),
    )
    .join('');
  // Each pair is a place and a height. The base at 400 lies below the horizon at 340, so the rocks
  // stand in the water; the taller one peaks at 392 - 72 = 320 and breaks the horizon, while the
  // other stays under it at about 351.
  const stacks = [
    [500, 60],
    [430, 34],
  ].map(([x, tall]) => {
    const at = x as number;
    const up = tall as number;
    return fill(
      outline([
        [at - up * 0.4, 400],
        [at - up * 0.25, 400 - up],
        [at + up * 0.1, 392 - up * 1.2],
        [at + up * 0.35, 400 - up * 0.6],
        [at + up * 0.5, 400],
      ]),
      darker(cliff, 0.2),
    );
  });
  // The same line is also filled in white 16 higher and before the sand, which leaves a rim of
  // foam along the beach.
  const beach: Spot[] = [
    [-40, 560],
    [140, 575],
    [330, 610],
    [540, 600],
    [760, 560],
    [940, 540],
  ];
  const sand = canvas.lit('#e6d2ae', 0.02);
  // The lighthouse foot at (770, 284) sits on the cliff edge, which passes x 770 at about 283, so
  // the two must be moved together. The grass takes the first five spots of that edge and turns
  // back above the face, leaving the steep end bare. Waves come before the beach so that sand and
  // foam cover those that run too far.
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
    fill(
      face,
      canvas.gradient([
        [0, cliff],
        [1, darker(cliff, 0.35)],
      ]),
    ),
    stroke(strata, darker(cliff, 0.5), 3, 0.28),
    fill(outline([...top.slice(0, 5), [700, 340], [760, 318], [940, 288]]), canvas.lit('#7ea35f', 0.05)),
    lighthouse(canvas, 770, 284),
    waves(canvas, 380, 590, '#ffffff'),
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

function sail(canvas: Canvas, x: number, y: number, size: number): string {
  const white = canvas.lit('#fffaf0');
  // Measures are shares of size, the height of the large sail's tip above y. The hull reaches 0.08
  // of it above and below y, so y is about where the boat meets the water. At size 120 the hull is
  // about 113 long and 19 high.
  return [
    fill(
      outline([
        [x, y - size],
        [x, y - size * 0.12],
        [x + size * 0.5, y - size * 0.12],
      ]),
      white,
    ),
    fill(
      outline([
        [x - size * 0.06, y - size * 0.86],
        [x - size * 0.06, y - size * 0.12],
        [x - size * 0.36, y - size * 0.12],
      ]),
      darker(white, 0.14),
    ),
    fill(
      outline([
        [x - size * 0.42, y - size * 0.08],
        [x + size * 0.52, y - size * 0.08],
        [x + size * 0.36, y + size * 0.08],
        [x - size * 0.3, y + size * 0.08],
      ]),
      canvas.lit('#a8412f'),
    ),
  ].join('');
}

/** A cabin by the water with a lit window. */
export function cabin(canvas: Canvas, x: number, y: number, wide: number, color: string): string {
  // X is the left side and y the ground. Other measures follow from the width: at 50 the walls are
  // 31 high and the roof ends about 50 above the ground.
  const wall = canvas.lit(color);
  const tall = wide * 0.62;
  const roof = canvas.lit('#47505a');
  // In the dark the panes glow warm; by day they take a lighter tone of the middle of the sky.
  const pane = canvas.mood.dark ? '#ffd98a' : lighter(canvas.mood.sky[1], 0.3);
  const frame = canvas.lit('#fdfaf2');
  // At is the middle of a window, counted from the cabin's left side. The pane is smaller than the
  // frame box by a fixed share on each side, so the frame shows as a border. The third window, at
  // 0.81, is centred on the shaded wall from 0.62 to 1.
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

export function island(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 415;
  const green = canvas.lit('#5e8d58', 0.08);
  // Both ends lie on the shore, so closing the curve draws its lower side along the waterline.
  const land: Spot[] = [
    [120, shore],
    [190, shore - 22],
    [300, shore - 34],
    [430, shore - 44],
    [590, shore - 34],
    [720, shore - 16],
    [800, shore],
  ];
  // Red is listed twice and so fills two of the four places in the draw.
  const colors = ['#b8412f', '#b8412f', '#d9a441', '#f1ece0'];
  // The shift of up to 14 keeps the walls apart: at worst the second cabin ends at 330 + 14 + 56 =
  // 400 and the third starts at 406. Wider cabins or a larger shift would need new places.
  const cabins = [
    [250, 44],
    [330, 56],
    [420, 50],
    [520, 62],
    [620, 46],
  ].map(([x, wide]) =>
    cabin(canvas, (x as number) + random.between(-14, 14), shore - 7, wide as number, random.pick(colors)),
  );
  // The slice leaves out the two end spots at the waterline, so no firs are placed there. The
  // cabins stand at shore - 7, one below the top of the strip painted just before them, which
  // leaves no gap under the walls.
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
  // The boat is painted after the water and is not part of the scenery given to waterBelow.
  return [
    sky(canvas, shore),
    waterBelow(canvas, shore, scenery, { color: random.pick(['#17899a', '#1f7fa0', '#24927f']), mirrored: 0.5 }),
    sail(canvas, random.between(560, 700), 560, 120),
    birds(canvas, 620, 170),
  ];
}

export function desert(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const sand = random.pick(['#e0a566', '#d99a5b', '#e4b577']);
  // X and y mark the crest, and spread scales the dune sideways only; the drops in height are
  // fixed. The body is filled in light first, then the part right of the rim is laid over it in
  // shade.
  const dune = (x: number, y: number, distance: number, spread: number) => {
    const lit = canvas.lit(sand, distance);
    const shade = mix(darker(lit, 0.28), mood.shadow, 0.2);
    // The rim winds from the crest down to the front and divides light from shade.
    const rim: Spot[] = [
      [x, y],
      [x + spread * 0.1, y + 26],
      [x + spread * 0.02, y + 70],
      [x + spread * 0.2, y + 130],
      [x + spread * 0.08, y + 230],
      [x + spread * 0.2, y + 420],
    ];
    const back: Spot[] = [
      [x - spread * 1.4, y + 150],
      [x - spread * 0.8, y + 105],
      [x - spread * 0.35, y + 30],
      [x, y],
      [x + spread * 0.4, y + 56],
      [x + spread * 0.9, y + 120],
      [x + spread * 1.6, y + 150],
    ];
    // The slice starts at the fourth spot of back, which must remain the crest. From there the
    // path follows the right slope, drops to the picture's bottom, goes back to the x of the rim's
    // last spot and climbs the reversed rim to the crest. If the 0.2 here and in that last spot
    // differ, the shade gets a slanted foot.
    const right = `${curve(back.slice(3))}V${height}H${Math.round(x + spread * 0.2)}L${curve([...rim].reverse()).slice(1)}Z`;
    return (
      fill(
        below(back),
        canvas.gradient([
          [0, lighter(lit, 0.16)],
          [1, lit],
        ]),
      ) +
      fill(
        right,
        canvas.gradient([
          [0, shade],
          [0.7, mix(shade, lit, 0.6)],
          [1, lit],
        ]),
        0.9,
      )
    );
  };
  // After the first move the commands are relative, so x and y shift the whole figure without
  // changing it.
  const camel = (x: number, y: number) =>
    `M${x} ${y}l2-17q-9-1-9-9q0-7 7-7q3-8 8 0q4-8 9 0q6 1 6 5l4-1l4-12l7 0l1 4l-6 2l-3 12q-1 6-7 7l1 16h-3l-3-15h-11l-2 15z`;
  const walk = random.between(480, 560);
  // Four animals walk 46 apart, each 3 higher than the one to its left. They share one path and
  // one fill, so the half-clear colour is laid on once.
  const caravan = random.times(4, i => camel(Math.round(walk + i * 46), Math.round(478 - i * 3))).join('');
  // The caravan is placed after the three hazy dunes and before the two at distance 0, so it
  // passes between them.
  return [
    sky(canvas, 400, { clouds: random.chance(0.4) }),
    dune(random.between(160, 260), 322, 0.55, 340),
    dune(random.between(600, 740), 300, 0.38, 400),
    dune(random.between(300, 420), 350, 0.16, 420),
    fill(caravan, mix(mood.shadow, '#3a2a20', 0.5), 0.9),
    dune(random.between(640, 780), 500, 0, 560),
    dune(random.between(60, 200), 560, 0, 420),
  ];
}

/** A grazing sheep, seen from the side. */
function sheep(canvas: Canvas, x: number, y: number, size: number): string {
  // X and y mark the ground in the middle of the animal, and the rest is a share of size. Shadow
  // and legs come before the wool, which overlaps them, and the head on the left comes last.
  const wool = canvas.lit('#fbf6ea');
  const face = canvas.lit('#4a4038');
  const legs = stroke(
    [-0.32, -0.18, 0.16, 0.3]
      .map(at => `M${Math.round(x + at * size)} ${Math.round(y - size * 0.3)}v${Math.round(size * 0.3)}`)
      .join(''),
    face,
    size * 0.07,
  );
  const puffs = [
    [-0.3, -0.5, 0.22],
    [0, -0.58, 0.27],
    [0.28, -0.5, 0.23],
    [0, -0.42, 0.3],
  ].map(([dx, dy, r]) =>
    oval(x + (dx as number) * size, y + (dy as number) * size, (r as number) * size, (r as number) * size * 0.82, wool),
  );
  return (
    oval(x, y, size * 0.5, size * 0.07, canvas.mood.shadow, 0.25) +
    legs +
    puffs.join('') +
    oval(x - size * 0.55, y - size * 0.42, size * 0.13, size * 0.1, face)
  );
}

export function grassland(canvas: Canvas): string[] {
  const { random } = canvas;
  const green = random.pick(['#7fae52', '#8fb45c', '#6fa257']);
  // Each call draws a new hill line, so the order of the meadows in the list also decides their
  // shapes.
  const meadow = (y: number, swell: number, distance: number) => {
    const lit = canvas.lit(green, distance);
    return fill(
      below(hillLine(random, y, swell, 4)),
      canvas.gradient([
        [0, lighter(lit, 0.22)],
        [0.5, lit],
        [1, darker(lit, 0.22)],
      ]),
    );
  };
  // Sorting by y paints the farther sheep first, so a nearer one covers it where they overlap.
  const flock = random
    .times(9, () => [random.between(180, 760), random.between(505, 560)] as Spot)
    .sort((a, b) => a[1] - b[1]);
  // Sheep grow with y, from about 20 at 505 to 43 at 560. The last meadow has its spots at 566 or
  // lower, below the lowest sheep, so it does not swallow the flock. Odd firs are shifted by 420,
  // which makes two groups with a gap between x 330 and 480.
  return [
    sky(canvas, 420),
    mountains(canvas, { foot: 450, rise: 190, color: rock.grey, distance: 0.6, peaks: 4, snow: 0.6 }),
    meadow(402, 26, 0.45),
    firs(
      canvas,
      random.times(16, i => [random.between(60, 330) + (i % 2) * 420, 446]),
      44,
      canvas.lit('#3f6f4d', 0.32),
    ),
    meadow(445, 22, 0.24),
    meadow(500, 20, 0.08),
    ...flock.map(([x, y]) => sheep(canvas, x, y, 16 + (y - 495) * 0.42)),
    meadow(590, 24, 0),
    strewn(canvas, 600, 26, ['#fff3c9', canvas.lit('#f2c14e'), canvas.lit('#e58fb0')]),
  ];
}

export function forest(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  // The first colour of a pair is for the trees and the upper ground, the second for the foot of
  // the ground.
  const colors = random.pick([
    ['#2f5f4a', '#4f8160'],
    ['#3b6650', '#7d9a55'],
    ['#8a5a2f', '#d39a3f'],
  ]);
  // Ground and firs start from the same colour, so the trees seem to grow out of one dark mass
  // that clears further down.
  const layer = (y: number, tall: number, count: number, distance: number) => {
    const color = canvas.lit(colors[0] as string, distance);
    const line = hillLine(random, y, 14);
    return (
      firs(canvas, alongLine(random, line, count), tall, color) +
      fill(
        below(line),
        canvas.gradient([
          [0, color],
          [1, canvas.lit(colors[1] as string, distance * 0.9)],
        ]),
      )
    );
  };
  // The beams leave the sun 16 wide and end 90 wide. Their lower ends are 120 apart, the first
  // from sunX - 150 to sunX - 60, so gaps of 30 stay between them at the ground.
  const rays = random.times(5, i => {
    const x = canvas.sunX + i * 70 - 120;
    return outline([
      [canvas.sunX, 40],
      [canvas.sunX + 16, 40],
      [x + i * 50 + 60, 640],
      [x + i * 50 - 30, 640],
    ]);
  });
  const trunks = (xs: number[]) =>
    xs
      .map(x => {
        // Half sets the whole trunk: it narrows upwards, starts above the picture so that no top
        // shows, and spreads at the roots to four times this value, 52 to 96.
        const half = random.between(13, 24);
        const color = canvas.lit('#3d3530');
        return fill(
          outline([
            [x - half * 0.7, -10],
            [x + half * 0.6, -10],
            [x + half, 640],
            [x + half * 2, 690],
            [x - half * 2, 690],
            [x - half, 640],
          ]),
          canvas.gradient(
            [
              [0, lighter(color, 0.16)],
              [0.5, color],
              [1, darker(color, 0.4)],
            ],
            true,
          ),
        );
      })
      .join('');
  // From layer to layer the trees get taller, fewer and clearer, from 190 at distance 0.76 to 330
  // at 0.18. The beams lie between the third and fourth layers, so nearer trees stand in front of
  // the light. The trunks keep to the two sides, and a low row of 90 closes the ground over their
  // roots.
  return [
    sky(canvas, 500, { clouds: false }),
    layer(400, 190, 26, 0.76),
    layer(450, 230, 20, 0.58),
    mist(canvas, 430, 160, 0.6),
    layer(505, 280, 15, 0.38),
    fill(
      rays.join(''),
      canvas.gradient([
        [0, mood.sun, 0.32],
        [1, mood.sun, 0],
      ]),
    ),
    layer(560, 330, 10, 0.18),
    mist(canvas, 560, 120, 0.35),
    trunks([random.between(20, 90), random.between(800, 880)]),
    layer(640, 90, 24, 0),
  ];
}

export function canyon(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const red = random.pick(['#c0663d', '#b8583f', '#cb7d4b']);
  /** A stepped wall of layered rock, from the edge of the picture towards the middle. */
  const wall = (side: 1 | -1, reach: number, top: number, bottom: number, distance: number) => {
    // Places are counted from the wall's own side of the picture and mirrored for side -1, so one
    // description serves both. An x that skips this function would land on the wrong side.
    const x = (at: number) => (side === 1 ? at : width - at);
    const lit = canvas.lit(red, distance);
    const steps = 6;
    // A step gives two spots, a steep face over 0.72 of its height and then a slope out to the
    // next. The reach grows from 0.45 to about 0.91 of the full one. For a wall from 190 to 690
    // with reach 190, a step is about 83 high, 60 of it face, and goes out about 17.
    const edge: Spot[] = random
      .times(steps, i => {
        const y = top + ((bottom - top) * i) / steps;
        const out = reach * (0.45 + (0.55 * i) / steps);
        return [
          [out + random.between(-8, 10), y],
          [out + random.between(-6, 12), y + ((bottom - top) / steps) * 0.72],
        ] as Spot[];
      })
      .flat();
    // The outline starts and ends 20 outside the picture, so no gap shows at the side. Its foot
    // goes out to 1.1 of the reach, past the last step.
    const shape = outline([
      [x(-20), top],
      ...edge.map(([at, y]): Spot => [x(at), y]),
      [x(reach * 1.1), bottom],
      [x(-20), bottom],
    ]);
    // There are two bands per step, set at the middle of twelve equal strips. They end at 0.42 to
    // 0.88 of the reach, close to the stepped edge, and are later split by index into light and
    // dark ones.
    const bands = random.times(steps * 2, i => {
      const y = top + ((bottom - top) * (i + 0.5)) / (steps * 2);
      const out = reach * (0.42 + (0.5 * i) / (steps * 2));
      return polyline([
        [x(-20), y + random.between(-5, 5)],
        [x(out * 0.5), y + random.between(-5, 5)],
        [x(out), y],
      ]);
    });
    const cracks = random.times(9, () => {
      const at = random.between(0.05, 0.75) * reach;
      const y = top + random.between(0.05, 0.5) * (bottom - top);
      return polyline([
        [x(at), y],
        [x(at + 6), y + 30],
        [x(at + 2), y + random.between(50, 110)],
      ]);
    });
    // Walls on the left are in shade and those on the right catch the light, which tells the two
    // sides apart although they share one rock colour.
    const tone = side === 1 ? mix(darker(lit, 0.22), mood.shadow, 0.22) : lighter(lit, 0.06);
    return [
      fill(
        shape,
        canvas.gradient([
          [0, lighter(tone, 0.12)],
          [1, darker(tone, 0.22)],
        ]),
      ),
      stroke(bands.filter((_, i) => i % 2 === 0).join(''), lighter(tone, 0.4), 7, 0.3),
      stroke(bands.filter((_, i) => i % 2 === 1).join(''), darker(tone, 0.5), 4, 0.3),
      stroke(cracks.join(''), darker(tone, 0.6), 3, 0.3),
    ].join('');
  };
  // As with the river scene, the banks are paired by height: the water is 16 wide at 470, 110 at
  // 540 and 340 at 690.
  const left: Spot[] = [
    [440, 470],
    [470, 500],
    [410, 540],
    [350, 600],
    [300, 690],
  ];
  const right: Spot[] = [
    [456, 470],
    [520, 500],
    [520, 540],
    [560, 600],
    [640, 690],
  ];
  // The ground at 470 covers the feet of the two far walls, which end at 480. The river follows,
  // and the four nearer walls come after it so that they can stand in front of its banks. Their
  // reach shrinks from 370 to 190 as they come closer, which keeps the middle open.
  return [
    sky(canvas, 400),
    wall(-1, 470, 270, 480, 0.62),
    wall(1, 430, 290, 480, 0.55),
    box(
      0,
      470,
      width,
      210,
      canvas.gradient([
        [0, canvas.lit(red, 0.5)],
        [1, canvas.lit(darker(red, 0.2), 0.05)],
      ]),
    ),
    fill(
      `${curve(left)}L${curve([...right].reverse()).slice(1)}Z`,
      canvas.gradient([
        [0, mood.sky[2]],
        [1, canvas.lit('#2f8a92')],
      ]),
    ),
    wall(-1, 370, 210, 560, 0.28),
    wall(1, 330, 235, 590, 0.2),
    wall(-1, 250, 130, 690, 0.04),
    wall(1, 190, 190, 690, 0),
    birds(canvas, 470, 170),
  ];
}
