/*
 * Paints mountain, snow, grassland and forest scenes as lists of SVG fragments ordered from the
 * sky to the foreground, so that nearer layers cover the feet of farther ones. mountain and snow
 * first choose between two compositions, while the other two vary within a single one. Colours
 * pass through the canvas mood, and a smaller distance stands for a nearer layer. Builders share
 * the random source of the canvas, so adding, removing or moving a draw changes the values that
 * later parts receive.
 */
import {
  below,
  type Canvas,
  curve,
  disc,
  fill,
  height,
  outline,
  oval,
  type Spot,
  spots,
  stroke,
  width,
} from './canvas';
import { darker, lighter, mix } from './color';
import { cabin } from './houses';
import { hillLine, mountains, rock } from './mountains';
import { birds, mist, northernLights, sky } from './sky';
import { alongLine, firs, woodedHill } from './trees';
import { waterBelow } from './water';

/** Small marks strewn over a stretch of ground, smaller the farther they are. */
function strewn(canvas: Canvas, from: number, count: number, colors: string[]): string {
  const { random } = canvas;
  const marks = colors.map(color => {
    // The marks of one colour share a single path. Each is a line of no length, which SVG shows as
    // a dot only if the stroke has round or square caps.
    const dots = random.times(count, () => {
      // An exponent below 1 raises the share, so 0.5 becomes about 0.62. Marks therefore gather
      // towards the lower edge and thin out near `from`.
      const share = random.next() ** 0.7;
      return `M${random.int(0, width)} ${Math.round(from + share * (height - from))}h0`;
    });
    return stroke(dots.join(''), color, 4.5, 0.85);
  });
  return marks.join('');
}

/** Peaks above a sea of clouds. */
function cloudSea(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const white = mix(mood.haze, '#ffffff', mood.dark ? 0.08 : 0.55);
  const puff = canvas.gradient([
    [0, white, 0.95],
    [1, white, 0],
  ]);
  // Thirteen puffs 78 apart, from -20 to 916, overlap into one bank. Their paint fades to nothing,
  // so the bank has no hard edge.
  const bank = (y: number, size: number) =>
    random
      .times(13, i =>
        oval(
          i * 78 - 20,
          y + random.between(-14, 14),
          size * random.between(0.8, 1.4),
          size * random.between(0.3, 0.5),
          puff,
        ),
      )
      .join('');
  const ridge = (foot: number, rise: number, distance: number, peaks: number) =>
    mountains(canvas, { foot, rise, color: rock.dark, distance, peaks, snow: distance < 0.5 ? 0.3 : 0, mist: 1 });
  // Ridges and banks alternate from far to near. Each of the first three ridges is followed by a
  // bank close to its foot, which hides where the rock ends; the last has its foot at 720 and
  // needs none.
  return [
    sky(canvas, 440),
    ridge(430, 150, 0.74, 6),
    bank(430, 60),
    ridge(520, 300, 0.4, 3),
    bank(505, 90),
    ridge(600, 170, 0.2, 4),
    bank(592, 120),
    ridge(720, 170, 0.02, 3),
    birds(canvas, 600, 170),
  ];
}

/** A massif above woods, or above a meadow with a cabin. */
function massif(canvas: Canvas): string[] {
  const { random } = canvas;
  // Grey is listed twice to make it twice as likely as brown.
  const color = random.pick([rock.grey, rock.grey, rock.brown]);
  const green = canvas.lit('#86ab5a', 0.04);
  // Both foregrounds are built before one is chosen, so both take random values whichever is
  // shown. Building only the chosen one would alter the mountains and birds drawn afterwards.
  const woods = [woodedHill(canvas, 545, 26, 34, 60, 0.34), woodedHill(canvas, 625, 24, 84, 30, 0.03)];
  const meadow = [
    woodedHill(canvas, 520, 22, 40, 50, 0.3),
    fill(below(hillLine(random, 560, 20)), canvas.fade(lighter(green, 0.2), darker(green, 0.2))),
    cabin(canvas, random.between(470, 560), 590, 92, '#9a6a44'),
    strewn(canvas, 600, 30, ['#fff3c9', canvas.lit('#f2c14e'), canvas.lit('#c88fd0')]),
  ];
  return [
    sky(canvas, 430),
    mountains(canvas, { foot: 480, rise: 230, color, distance: 0.74, peaks: 5 }),
    mountains(canvas, {
      foot: 580,
      rise: random.between(360, 430),
      color,
      distance: 0.24,
      peaks: random.pick([2, 3, 4]),
      snow: random.between(0.25, 0.6),
    }),
    birds(canvas, random.between(560, 700), 200),
    ...(random.chance(0.5) ? woods : meadow),
  ];
}

export const mountain = (canvas: Canvas) => (canvas.random.chance(0.3) ? cloudSea(canvas) : massif(canvas));

/** Ice that floats on a lagoon. */
function iceberg({ random }: Canvas, x: number, foot: number, wide: number, white: string): string {
  const tall = wide * random.between(0.28, 0.5);
  // Points are given as shares of the width across and of the height upwards. With wide = 100 and
  // tall = 40, the peak at -0.08 -1 lands 8 left of x and 40 above the foot.
  const placed = (text: string) => spots(text).map(([across, up]): Spot => [x + across * wide, foot + up * tall]);
  const top = placed('-0.5 0 -0.42 -0.5 -0.2 -0.62 -0.08 -1 0.14 -0.86');
  const side = placed('0.14 -0.86 0.3 -0.5 0.46 -0.36 0.5 0 0.05 0 0.1 -0.4');
  // The white outline takes in the whole berg. slice(0, 5) leaves out the sixth side point, the
  // inner corner of the shaded face, which would otherwise dent the base. The shaded face is then
  // painted over the right part.
  return fill(outline([...top, ...side.slice(0, 5)]), white) + fill(outline(side), mix(white, '#3f93b8', 0.42));
}

function iceLagoon(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const white = canvas.lit('#f4fafc', 0.04);
  const shore = 400;
  const floes = random.times(7, i =>
    iceberg(canvas, 40 + i * 138 + random.between(-30, 30), shore, random.between(90, 190), white),
  );
  // The pale oval under the berg has a half width of 0.6 * wide against 0.5 for the ice: 114
  // against 95 for a berg of 190, so a rim shows on both sides.
  const floating = (x: number, foot: number, wide: number) =>
    oval(x, foot + 6, wide * 0.6, 9, mix(white, '#3f93b8', 0.4), 0.6) + iceberg(canvas, x, foot, wide, white);
  // The distant peaks and the floes on the shore line are handed to waterBelow together. The three
  // floating bergs come after it, because they lie in front of the water.
  return [
    sky(canvas, shore),
    mood.dark ? northernLights(canvas) : '',
    waterBelow(
      canvas,
      shore,
      [mountains(canvas, { foot: shore, rise: 240, color: rock.grey, distance: 0.4, peaks: 3, snow: 0.8 }), ...floes],
      { color: '#2a7d9c', mirrored: 0.55 },
    ),
    floating(random.between(210, 290), 520, 190),
    floating(random.between(620, 700), 476, 150),
    floating(random.between(520, 600), 610, 260),
  ];
}

function snowyWoods(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const white = canvas.lit('#f6f9fc', 0.05);
  const blue = mix(white, mood.shadow, 0.34);
  const snowdrift = canvas.fade(white, mix(white, blue, 0.45), blue);
  // Each hill line is kept because it is used twice, to place the firs and to fill the snow below.
  // A fresh line for the fill would no longer match the trees. The firs go first, so the snow
  // covers their feet.
  const far = hillLine(random, 520, 30);
  const near = hillLine(random, 590, 34);
  const flakes = random.times(60, () => `M${random.int(0, width)} ${random.int(0, height)}h0`).join('');
  return [
    sky(canvas, 430),
    mood.dark ? northernLights(canvas) : '',
    mountains(canvas, { foot: 480, rise: 210, color: rock.grey, distance: 0.62, peaks: 5, snow: 0.9 }),
    mountains(canvas, {
      foot: 570,
      rise: 390,
      color: rock.grey,
      distance: 0.16,
      peaks: random.pick([2, 3]),
      snow: 0.86,
    }),
    firs(canvas, alongLine(random, far, 46), 46, canvas.lit('#3b5f66', 0.4)),
    fill(below(far), snowdrift),
    random.chance(0.5) ? cabin(canvas, random.between(400, 500), 580, 104, '#8a4a34') : '',
    firs(canvas, alongLine(random, near, 17), 120, canvas.lit('#2c4d52', 0.1)),
    fill(below(near), snowdrift),
    stroke(flakes, '#ffffff', 4, 0.6),
  ];
}

export const snow = (canvas: Canvas) => (canvas.random.chance(0.3) ? iceLagoon(canvas) : snowyWoods(canvas));

/** A grazing sheep, seen from the side. */
function sheep(canvas: Canvas, x: number, y: number, size: number): string {
  const wool = canvas.lit('#fbf6ea');
  const face = canvas.lit('#4a4038');
  // Legs start 0.3 * size above the ground and are just as long, so they end at y: for size 40
  // they run from 12 above down to it. The wool is painted later and hides their upper ends.
  const leg = Math.round(size * 0.3);
  const legs = spots('-0.32 -0.3 -0.18 -0.3 0.16 -0.3 0.3 -0.3', x, y, size).map(
    ([left, top]) => `M${Math.round(left)} ${Math.round(top)}v${leg}`,
  );
  const wad = (dx: number, dy: number, r: number) =>
    oval(x + dx * size, y + dy * size, r * size, r * size * 0.82, wool);
  return [
    oval(x, y, size * 0.5, size * 0.07, canvas.mood.shadow, 0.25),
    stroke(legs.join(''), face, size * 0.07),
    wad(-0.3, -0.5, 0.22),
    wad(0, -0.58, 0.27),
    wad(0.28, -0.5, 0.23),
    wad(0, -0.42, 0.3),
    oval(x - size * 0.55, y - size * 0.42, size * 0.13, size * 0.1, face),
  ].join('');
}

/** A broad tree standing by itself. */
function loneTree(canvas: Canvas, x: number, foot: number): string {
  const { random } = canvas;
  const crown = canvas.lit(random.pick(['#4f8048', '#6a8f3f', '#c98a34']));
  // A turn of 2.4 radians per puff, close to the golden angle, with a distance that grows by the
  // square root, spreads the puffs evenly. Puff 0 sits in the centre and puff 4 about 45 out,
  // before the oval stretch. They are painted in reverse, so the centre ends up on top.
  const puffs = random.times(13, i => {
    const angle = i * 2.4;
    const far = Math.sqrt(i / 13) * 82;
    return disc(
      x + Math.cos(angle) * far * 1.15,
      foot - 170 + Math.sin(angle) * far * 0.75,
      46,
      i % 3 ? crown : lighter(crown, 0.13),
    );
  });
  return [
    oval(x + 20, foot, 120, 12, canvas.mood.shadow, 0.25),
    fill(
      outline(spots('-13 4 -7 -60 -34 -120 -26 -124 -2 -84 4 -130 12 -130 9 -76 34 -112 40 -106 12 -50 16 4', x, foot)),
      canvas.lit('#5a4332'),
    ),
    ...puffs.reverse(),
    disc(x - 40, foot - 210, 40, lighter(crown, 0.22), 0.7),
  ].join('');
}

export function grassland(canvas: Canvas): string[] {
  const { random } = canvas;
  const green = random.pick(['#7fae52', '#8fb45c', '#6fa257']);
  const meadow = (y: number, swell: number, distance: number) => {
    const lit = canvas.lit(green, distance);
    return fill(below(hillLine(random, y, swell, 4)), canvas.fade(lighter(lit, 0.22), lit, darker(lit, 0.22)));
  };
  const isPasture = random.chance(0.6);
  // Sorted by y, so nearer sheep are painted over farther ones. The size below grows with y as
  // well, from about 20 at 505 to 43 at 560. The flock is drawn up even when the lone tree is
  // shown.
  const flock = random
    .times(9, () => [random.between(180, 760), random.between(505, 560)] as Spot)
    .sort((a, b) => a[1] - b[1]);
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
    isPasture
      ? flock.map(([x, y]) => sheep(canvas, x, y, 16 + (y - 495) * 0.42)).join('')
      : loneTree(canvas, random.between(380, 520), 545),
    meadow(590, 24, 0),
    strewn(canvas, 600, 26, ['#fff3c9', canvas.lit('#f2c14e'), canvas.lit('#e58fb0')]),
  ];
}

export function forest(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const [wood, floor] = random.pick([
    ['#2f5f4a', '#5f8f62'],
    ['#3b6650', '#8aa35c'],
    ['#2c5a56', '#5a8a78'],
    ['#a8682f', '#dba54a'],
  ]) as [string, string];
  // One line carries the trees and bounds the ground below them. Calls go from far to near with
  // fewer and taller trees, until the layer at 522, whose trees are just 100 tall and leave the
  // view behind it open.
  const layer = (y: number, tall: number, count: number, distance: number) => {
    const color = canvas.lit(wood, distance);
    const line = hillLine(random, y, 16);
    const ground = canvas.fade(color, mix(canvas.lit(floor, distance), mood.haze, 0.25));
    return firs(canvas, alongLine(random, line, count), tall, color) + fill(below(line), ground);
  };
  // Beams fan out: their tops are 90 apart and 35 wide, their feet 170 apart and 85 wide. `spots`
  // adds sunX to every x, so it is subtracted from foot first. Beam 2 runs from sunX - 80 at the
  // top to sunX + 280 at the bottom.
  const beams = random.times(6, i => {
    const foot = canvas.sunX - 60 + i * 170;
    return outline(
      spots(
        `${i * 90 - 260} -20 ${i * 90 - 225} -20 ${foot - canvas.sunX + 85} 600 ${foot - canvas.sunX} 600`,
        canvas.sunX,
      ),
    );
  });
  // The first curve runs down the left edge and the second back up the right one. slice(1) drops
  // the opening move letter of the second, so that the L joins both into one closed shape, 14 wide
  // at the far end and 220 at the near one.
  const path = `${curve(spots('470 520 500 545 430 575 470 610 380 700'))}L${curve(spots('600 700 570 610 480 575 530 545 484 520')).slice(1)}Z`;
  const near = canvas.lit(darker(wood, 0.34), 0.02);
  return [
    sky(canvas, 520, { isClear: true }),
    layer(390, 170, 30, 0.8),
    layer(425, 230, 21, 0.62),
    mist(canvas, 420, 200, 0.55),
    layer(470, 290, 14, 0.44),
    fill(
      beams.join(''),
      canvas.gradient([
        [0.1, mood.sun, 0],
        [0.4, mood.sun, 0.34],
        [1, mood.sun, 0],
      ]),
    ),
    mist(canvas, 500, 130, 0.5),
    layer(522, 100, 20, 0.2),
    fill(path, canvas.fade(canvas.lit('#d9c49a', 0.3), canvas.lit('#b3996b'))),
    firs(
      canvas,
      random.times(4, i => [20 + i * 66, 640 + i * 12]),
      470,
      near,
    ),
    firs(
      canvas,
      random.times(4, i => [890 - i * 62, 632 + i * 14]),
      500,
      near,
    ),
    firs(
      canvas,
      random.times(9, i => [i * 34 + (i > 4 ? 560 : 0), 690]),
      110,
      darker(near, 0.3),
    ),
  ];
}
