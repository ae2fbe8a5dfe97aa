import {
  below,
  box,
  type Canvas,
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
import { curledRoof, gableHouse, glowing, lantern, panes, person, tiledHouse, windows } from './houses';
import { hillLine, mountains, rock } from './mountains';
import { birds, mist, sky } from './sky';
import { alongLine, firs } from './trees';
import { waterBelow } from './water';

/** One tower of a skyline. */
function tower(canvas: Canvas, x: number, foot: number, wide: number, tall: number, distance: number): string {
  const { random, mood } = canvas;
  const wall = canvas.lit(random.pick(['#8fa3b5', '#a9a79c', '#7d93a8', '#c2b49c', '#6f8296']), distance);
  const top = foot - tall;
  const crown = random.pick([
    outline([
      [x, top],
      [x + wide * 0.5, top - wide * 0.5],
      [x + wide, top],
    ]),
    outline([
      [x, top],
      [x + wide, top - wide * 0.45],
      [x + wide, top],
    ]),
    panes([[x + wide * 0.2, top - 14]], wide * 0.6, 14),
    panes([[x + wide * 0.47, top - 46]], wide * 0.07, 46),
    '',
  ]);
  const columns = Math.max(2, Math.round(wide / 15));
  const rows = Math.max(3, Math.round(tall / 20));
  const spots: Spot[] = random.times(columns * rows, i => [
    x + (wide * ((i % columns) + 0.25)) / columns,
    top + 8 + ((tall - 12) * Math.floor(i / columns)) / rows,
  ]);
  const lit = spots.filter(() => random.chance(mood.dark ? 0.5 : 0.82));
  return [
    fill(
      panes([[x, top]], wide, tall) + crown,
      canvas.gradient([
        [0, wall],
        [1, mix(wall, mood.haze, 0.35)],
      ]),
    ),
    box(x + wide * 0.72, top, wide * 0.28, tall, darker(wall, 0.4), 0.28),
    fill(
      panes(lit, (wide / columns) * 0.5, (tall / rows) * 0.5),
      mood.dark ? glowing : mix(mood.sky[1], '#ffffff', 0.25),
      mood.dark ? 0.85 - distance * 0.4 : 0.55,
    ),
  ].join('');
}

export function city(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 480;
  const row = (count: number, low: number, high: number, distance: number) => {
    const step = 1000 / count;
    return random
      .times(count, i => {
        const middle = 1 - Math.abs((i + 0.5) / count - 0.5) * 1.2;
        return tower(
          canvas,
          -50 + i * step + random.between(-6, 10),
          shore,
          step * random.between(0.62, 0.96),
          low + (high - low) * middle * random.between(0.45, 1),
          distance,
        );
      })
      .join('');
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
  const scenery = [
    mountains(canvas, { foot: shore, rise: 270, color: rock.grey, distance: 0.74, peaks: 3, snow: 0.4 }),
    row(17, 70, 240, 0.58),
    row(12, 60, 320, 0.3),
    row(13, 40, 130, 0.1),
    ...trees,
    box(0, shore - 5, width, 5, canvas.lit('#cfc6b4')),
  ];
  return [sky(canvas, shore - 40), waterBelow(canvas, shore, scenery, { color: '#2a6685', mirrored: 0.5 })];
}

const paints = ['#c9503c', '#e0a63f', '#f1e9d8', '#d98a5a', '#4f7f8c', '#b8432f', '#8aa37b', '#e7c77e'];

/** Merchants' houses round a harbour. */
function harbourTown(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 470;
  const houses: string[] = [];
  for (let x = -20, last = ''; x < width; ) {
    const wide = random.between(74, 112);
    const color = random.pick(paints.filter(paint => paint !== last));
    houses.push(gableHouse(canvas, x, shore - 10, wide - 3, random.between(110, 170), color));
    last = color;
    x += wide;
  }
  const behind = random.times(15, i =>
    gableHouse(
      canvas,
      -20 + i * 64 + random.between(-8, 8),
      372 + random.between(-14, 26),
      44,
      50,
      random.pick(paints),
    ),
  );
  const spire = random.between(430, 560);
  const stone = canvas.lit('#e9dfca', 0.12);
  const scenery = [
    mountains(canvas, { foot: shore, rise: 290, color: rock.green, distance: 0.42, peaks: 2, rough: 0.06 }),
    box(spire, 190, 46, 200, stone),
    box(spire + 30, 190, 16, 200, darker(stone, 0.25)),
    fill(
      outline([
        [spire - 6, 192],
        [spire + 23, 92],
        [spire + 52, 192],
      ]),
      canvas.lit('#4c7a6c', 0.1),
    ),
    windows(canvas, spire + 6, 205, 34, 50, 1, 1),
    ...behind,
    ...houses,
    box(0, shore - 11, width, 11, canvas.lit('#a79c8a')),
  ];
  return [sky(canvas, 400), waterBelow(canvas, shore, scenery, { color: '#2a6b80', mirrored: 0.55 })];
}

/** Timber houses along a canal with an arched bridge. */
function canalTown(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 488;
  const roofs = (y: number, size: number, distance: number) =>
    random.times(Math.round(1100 / size), i => {
      const tile = canvas.lit('#5b6672', distance);
      const x = -60 + i * size + random.between(-8, 8);
      const up = y + random.between(-12, 12);
      return (
        box(x + 6, up, size * 0.82, 40, canvas.lit('#efe6d4', distance)) +
        curledRoof(x, up + 2, size * 0.96, size * 0.3, tile, darker(tile, 0.3))
      );
    });
  const stone = canvas.lit('#b9b0a0');
  const bridge = [
    fill(
      `M300 ${shore}Q330 ${shore - 62} 450 ${shore - 74}Q570 ${shore - 62} 600 ${shore}H540A90 62 0 0 0 360 ${shore}Z`,
      canvas.gradient([
        [0, lighter(stone, 0.2)],
        [1, darker(stone, 0.15)],
      ]),
    ),
    stroke(
      `M296 ${shore - 14}Q340 ${shore - 76} 450 ${shore - 88}Q560 ${shore - 76} 604 ${shore - 14}`,
      lighter(stone, 0.3),
      6,
    ),
  ];
  const scenery = [
    mountains(canvas, { foot: shore, rise: 350, color: rock.grey, distance: 0.5, peaks: 2, snow: 0.45 }),
    ...roofs(340, 92, 0.42),
    ...roofs(372, 112, 0.24),
    tiledHouse(canvas, -30, shore - 6, 178, 128),
    tiledHouse(canvas, 152, shore - 6, 150, 112),
    tiledHouse(canvas, 604, shore - 6, 150, 116),
    tiledHouse(canvas, 758, shore - 6, 180, 130),
    box(0, shore - 8, 310, 8, stone),
    box(590, shore - 8, 310, 8, stone),
    ...bridge,
    person(canvas, 430, shore - 72, 34),
    person(canvas, 452, shore - 74, 34),
  ];
  return [sky(canvas, 380), waterBelow(canvas, shore, scenery, { color: '#3c7a74', mirrored: 0.6 })];
}

export const oldTown = { east: canalTown, west: harbourTown };

/** A street between two rows of houses, drawn towards its vanishing point. */
function street(canvas: Canvas, isEast: boolean): string[] {
  const { random, mood } = canvas;
  const eye = 375;
  const at = (side: number, inward: number, up: number, far: number): Spot => [
    450 + (side * (430 - inward)) / far,
    eye + (300 - up) / far,
  ];
  const depths = [0.7, 1.05, 1.5, 2.1, 3, 4.4];
  const walls = isEast ? ['#efe6d4', '#d9c6a5', '#e9dfca', '#caa27a'] : paints;
  const parts: string[] = [];
  for (const side of [-1, 1]) {
    for (let i = depths.length - 2; i >= 0; i--) {
      const near = depths[i] as number;
      const far = depths[i + 1] as number;
      const tall = random.between(430, 620) * (isEast ? 0.82 : 1);
      const distance = Math.min(0.6, (near - 0.7) * 0.2);
      const wall = canvas.lit(random.pick(walls), distance);
      const tone = side === 1 ? wall : darker(wall, 0.24);
      const quad = (from: number, to: number, low: number, high: number) =>
        outline([at(side, 0, low, from), at(side, 0, high, from), at(side, 0, high, to), at(side, 0, low, to)]);
      const along = (share: number) => near + (far - near) * share;
      const holes: string[] = [];
      for (let column = 0; column < 3; column++) {
        for (let up = 170; up < tall - 90; up += 120)
          holes.push(quad(along(0.1 + column * 0.3), along(0.28 + column * 0.3), up, up + 74));
      }
      const lit = holes.filter(() => random.chance(mood.dark ? 0.75 : 0));
      const awning = canvas.lit(
        isEast ? '#5d6671' : random.pick(['#c7493a', '#2f6a66', '#e0a63f', '#f4efe2']),
        distance,
      );
      const reach = isEast ? 70 : 60;
      parts.push(
        fill(quad(near, far, 0, tall), tone),
        fill(holes.join(''), mood.dark ? '#37415f' : canvas.lit('#5f7f95', distance)),
        lit.length > 0 ? fill(lit.join(''), glowing) : '',
        fill(
          quad(along(0.08), along(0.92), 0, 108),
          mood.dark ? '#ffcf85' : darker(canvas.lit('#b98555', distance), 0.2),
        ),
        fill(
          outline([
            at(side, 0, 150, near),
            at(side, reach, 116, near),
            at(side, reach, 116, far),
            at(side, 0, 150, far),
          ]),
          awning,
        ),
        isEast
          ? fill(
              outline([
                at(side, -10, tall + 46, near),
                at(side, 66, tall - 8, near),
                at(side, 66, tall - 8, far),
                at(side, -10, tall + 46, far),
              ]),
              canvas.lit('#4f5963', distance),
            )
          : fill(
              outline([
                at(side, 0, tall, near),
                at(side, 16, tall - 4, near),
                at(side, 16, tall - 20, near),
                at(side, 16, tall - 20, far),
                at(side, 16, tall - 4, far),
                at(side, 0, tall, far),
              ]),
              lighter(tone, 0.3),
            ),
      );
    }
  }
  const ground = canvas.lit('#a89a88');
  const rows = random.times(11, i => {
    const far = 0.7 * 1.26 ** i;
    return polyline([at(-1, 0, 0, far), at(1, 0, 0, far)]);
  });
  const joints = random.times(9, i =>
    polyline([
      [450 + (i - 4) * 8, eye + 66],
      [450 + (i - 4) * 130, height + 20],
    ]),
  );
  const lights = [0.95, 1.45, 2.3].flatMap(far => {
    const [leftX, y] = at(-1, 0, 400, far);
    const [rightX] = at(1, 0, 400, far);
    const sag = 70 / far;
    const bulbs = random.times(9, i => {
      const share = (i + 0.5) / 9;
      const x = leftX + (rightX - leftX) * share;
      const down = y + sag * 4 * share * (1 - share);
      return isEast
        ? lantern(canvas, x, down + 13 / far, 11 / far)
        : disc(x, down + 3, 5 / far + 1, mood.dark ? '#ffe3a3' : '#fff6df');
    });
    return [
      stroke(
        `M${Math.round(leftX)} ${Math.round(y)}Q450 ${Math.round(y + sag * 2)} ${Math.round(rightX)} ${Math.round(y)}`,
        canvas.lit('#4a4038'),
        1.5,
        0.7,
      ),
      ...bulbs,
    ];
  });
  const people = random
    .times(7, () => [random.between(330, 570), random.between(1.25, 3.2)] as const)
    .sort((a, b) => b[1] - a[1]);
  const end = isEast
    ? random
        .times(
          3,
          i =>
            curledRoof(
              405 + i * 9,
              372 - i * 34,
              90 - i * 18,
              24,
              canvas.lit('#59636e', 0.35),
              canvas.lit('#3d464f', 0.3),
            ) + box(418 + i * 9, 352 - i * 34, 64 - i * 18, 20, canvas.lit('#a8412f', 0.35)),
        )
        .reverse()
    : [
        box(436, 270, 30, 170, canvas.lit('#e9dfca', 0.35)),
        fill(
          outline([
            [430, 272],
            [451, 196],
            [472, 272],
          ]),
          canvas.lit('#4c7a6c', 0.35),
        ),
      ];
  return [
    sky(canvas, 440),
    mountains(canvas, { foot: 450, rise: 220, color: rock.grey, distance: 0.66, peaks: 4, summit: 450, snow: 0.5 }),
    ...end,
    box(
      0,
      eye + 55,
      width,
      height,
      canvas.gradient([
        [0, mix(ground, mood.haze, 0.4)],
        [1, darker(ground, 0.2)],
      ]),
    ),
    stroke(rows.join('') + joints.join(''), darker(ground, 0.45), 2, 0.28),
    ...parts,
    ...people.map(([x, far]) => person(canvas, 450 + (x - 450) * (2.2 / far), eye + 300 / far, 165 / far)),
    ...lights,
  ];
}

export const streets = {
  east: (canvas: Canvas) => street(canvas, true),
  west: (canvas: Canvas) => street(canvas, false),
};

/** A hall with two curled roofs on a terrace. */
function easternTemple(canvas: Canvas): string[] {
  const { random } = canvas;
  const tile = canvas.lit(random.pick(['#56636e', '#b98a3c', '#3f6f66']));
  const ridge = darker(tile, 0.35);
  const red = canvas.lit('#a83a2c');
  const stone = canvas.lit('#cfc6b6');
  const foot = 540;
  const columns = random.times(8, i => `M${Math.round(252 + i * 56.6)} 440V${foot}`);
  const steps = random.times(6, i =>
    box(380 - i * 9, foot + 18 + i * 11, 140 + i * 18, 11, i % 2 ? lighter(stone, 0.2) : darker(stone, 0.14)),
  );
  const hall = [
    box(196, foot, 508, 22, lighter(stone, 0.15)),
    box(170, foot + 20, 560, 64, stone),
    box(240, 440, 420, 100, canvas.mood.dark ? '#f0b25f' : darker(canvas.lit('#8f4a34'), 0.2)),
    stroke(columns.join(''), red, 13),
    box(232, 432, 436, 16, canvas.lit('#2f6a66')),
    curledRoof(200, 436, 500, 74, tile, ridge),
    box(312, 318, 276, 46, red),
    windows(canvas, 322, 322, 256, 38, 7, 1),
    curledRoof(276, 322, 348, 82, tile, ridge),
    ...steps,
  ];
  const side = (x: number) =>
    firs(
      canvas,
      random.times(5, i => [x + i * 34, 585 + (i % 2) * 12]),
      190,
      canvas.lit('#2f5a48', 0.04),
    );
  return [
    sky(canvas, 420),
    mountains(canvas, { foot: 520, rise: 330, color: rock.grey, distance: 0.62, peaks: 3, snow: 0.4 }),
    mountains(canvas, { foot: 570, rise: 190, color: rock.green, distance: 0.4, peaks: 4 }),
    firs(
      canvas,
      alongLine(
        random,
        [
          [-20, 540],
          [920, 540],
        ],
        40,
      ),
      110,
      canvas.lit('#3b6a52', 0.28),
    ),
    mist(canvas, 500, 150, 0.6),
    box(
      0,
      560,
      width,
      130,
      canvas.gradient([
        [0, canvas.lit('#8c9a6b', 0.2)],
        [1, canvas.lit('#6b7a52')],
      ]),
    ),
    ...hall,
    side(-20),
    side(770),
    person(canvas, 420, 640, 52),
    person(canvas, 446, 644, 50),
  ];
}

/** A small white church on a hill. */
function countryChurch(canvas: Canvas): string[] {
  const { random } = canvas;
  const white = canvas.lit('#fbf8f0');
  const roof = canvas.lit(random.pick(['#b8432f', '#3e4a56', '#3f6f66']));
  const hill: Spot[] = [
    [-40, 590],
    [150, 555],
    [360, 508],
    [520, 506],
    [700, 540],
    [940, 600],
  ];
  return [
    sky(canvas, 430),
    mountains(canvas, { foot: 560, rise: 330, color: rock.grey, distance: 0.44, peaks: 3, snow: 0.5 }),
    mountains(canvas, { foot: 590, rise: 130, color: rock.green, distance: 0.34, peaks: 4, rough: 0.07 }),
    firs(canvas, alongLine(random, hill, 12), 40, canvas.lit('#3b6a52', 0.15)),
    fill(
      outline([
        [430, 512],
        [430, 420],
        [490, 352],
        [650, 352],
        [650, 512],
      ]),
      white,
    ),
    box(490, 410, 160, 104, darker(white, 0.12)),
    fill(
      outline([
        [482, 416],
        [470, 384],
        [482, 344],
        [640, 344],
        [664, 416],
      ]),
      roof,
    ),
    windows(canvas, 500, 428, 146, 64, 4, 1),
    box(396, 318, 72, 196, white),
    box(446, 318, 22, 196, darker(white, 0.16)),
    fill(
      outline([
        [388, 320],
        [432, 190],
        [476, 320],
      ]),
      roof,
    ),
    stroke('M432 192v-30m-9 10h18', canvas.lit('#d9a24a'), 4),
    disc(430, 352, 14, darker(roof, 0.3)),
    box(416, 452, 30, 62, darker(roof, 0.35)),
    fill(
      below(hill),
      canvas.gradient([
        [0, canvas.lit('#8fb45c')],
        [1, canvas.lit('#5f8a4a')],
      ]),
    ),
    stroke('M430 514Q400 570 470 600T420 690', canvas.lit('#e2d3b4'), 26, 0.8),
    birds(canvas, 620, 210),
  ];
}

export const temple = { east: easternTemple, west: countryChurch };

export function castle(canvas: Canvas): string[] {
  const { random } = canvas;
  const stone = canvas.lit(random.pick(['#d8cbb2', '#c9c4b8', '#e0d0b0']), 0.08);
  const roof = canvas.lit(random.pick(['#4d6580', '#a3503a', '#4c5a62']), 0.05);
  const turret = (x: number, top: number, wide: number, cone: number) =>
    [
      box(x, top, wide, 470 - top, stone),
      box(x + wide * 0.62, top, wide * 0.38, 470 - top, darker(stone, 0.3)),
      box(x - 4, top - 4, wide + 8, 11, lighter(stone, 0.2)),
      fill(
        outline([
          [x - 7, top - 3],
          [x + wide / 2, top - cone],
          [x + wide + 7, top - 3],
        ]),
        roof,
      ),
      fill(
        outline([
          [x + wide / 2, top - cone],
          [x + wide + 7, top - 3],
          [x + wide * 0.6, top - 3],
        ]),
        darker(roof, 0.35),
      ),
      windows(canvas, x + wide * 0.2, top + 24, wide * 0.5, 90, 1, 2),
    ].join('');
  const battlements = panes(
    random.times(13, i => [326 + i * 20, 350]),
    11,
    14,
  );
  const hill: Spot[] = [
    [-40, 600],
    [120, 560],
    [260, 480],
    [420, 448],
    [560, 452],
    [690, 500],
    [800, 570],
    [940, 600],
  ];
  const scenery = [
    mountains(canvas, { foot: 590, rise: 300, color: rock.grey, distance: 0.62, peaks: 4, snow: 0.35 }),
    turret(392, 236, 40, 92),
    turret(510, 262, 36, 82),
    box(326, 362, 250, 120, stone),
    fill(battlements, stone),
    box(410, 300, 116, 170, lighter(stone, 0.1)),
    fill(
      outline([
        [402, 302],
        [430, 250],
        [506, 250],
        [534, 302],
      ]),
      roof,
    ),
    windows(canvas, 418, 312, 100, 90, 4, 2),
    turret(306, 310, 48, 96),
    turret(560, 326, 44, 88),
    fill('M448 470v-34a20 20 0 0 1 40 0v34z', darker(stone, 0.65)),
    fill(
      below(hill, 590),
      canvas.gradient([
        [0, canvas.lit('#5d8a58')],
        [1, canvas.lit('#345c48')],
      ]),
    ),
    firs(
      canvas,
      alongLine(
        random,
        hill.map(([x, y]): Spot => [x, y + 34]),
        46,
      ),
      58,
      canvas.lit('#2f5a46', 0.05),
    ),
    firs(
      canvas,
      alongLine(
        random,
        [
          [-20, 588],
          [920, 588],
        ],
        46,
      ),
      64,
      canvas.lit('#244a3b', 0),
    ),
  ];
  return [
    sky(canvas, 430),
    birds(canvas, 650, 190),
    waterBelow(canvas, 588, scenery, { color: '#2a6f7f', mirrored: 0.6 }),
  ];
}

/** A framed landscape. */
function painting(canvas: Canvas, x: number, y: number, wide: number, tall: number): string {
  const { random } = canvas;
  const [top, low, far, near] = random.pick([
    ['#f2b27a', '#fbe3b8', '#b56a5e', '#5a3f52'],
    ['#7fb0cf', '#e8efe6', '#6f98a0', '#2f5f66'],
    ['#35406f', '#c98aa0', '#6a5a8c', '#2a2c55'],
    ['#d9c08a', '#f4ead0', '#a89a5a', '#5f6a3a'],
  ]) as [string, string, string, string];
  const line = (at: number) => {
    const spots = random.times(6, i => [x + (wide * i) / 5, y + tall * (at + random.between(-0.1, 0.1))] as Spot);
    return below(spots, y + tall);
  };
  return [
    box(x - 5, y + 2, wide + 24, tall + 28, '#2a2320', 0.16),
    box(x - 14, y - 14, wide + 28, tall + 28, '#b58a4c'),
    box(x - 9, y - 9, wide + 18, tall + 18, '#8d6632'),
    box(
      x,
      y,
      wide,
      tall,
      canvas.gradient([
        [0, top],
        [1, low],
      ]),
    ),
    disc(x + wide * random.between(0.3, 0.7), y + tall * 0.32, tall * 0.08, '#fff6dc'),
    fill(line(0.52), mix(far, low, 0.35)),
    fill(line(0.66), far),
    fill(line(0.82), near),
  ].join('');
}

export function museum(canvas: Canvas): string[] {
  const { random } = canvas;
  const wall = random.pick(['#8a3f3a', '#2f5a5e', '#d9cdb8', '#46557a', '#5b6a4f']);
  const floor = '#a9794d';
  const spot = canvas.glow([
    [0, '#fff1cf', 0.5],
    [1, '#fff1cf', 0],
  ]);
  const boards = random.times(13, i =>
    polyline([
      [450 + (i - 6) * 62, 505],
      [450 + (i - 6) * 150, 690],
    ]),
  );
  return [
    box(
      0,
      0,
      width,
      510,
      canvas.gradient([
        [0, darker(wall, 0.3)],
        [0.5, wall],
        [1, darker(wall, 0.12)],
      ]),
    ),
    oval(450, 240, 330, 260, spot),
    oval(120, 240, 170, 200, spot),
    oval(780, 240, 170, 200, spot),
    painting(canvas, 290, 110, 320, 230),
    painting(canvas, 60, 150, 130, 170),
    painting(canvas, 710, 150, 130, 170),
    box(0, 478, width, 30, lighter(wall, 0.5)),
    box(
      0,
      505,
      width,
      180,
      canvas.gradient([
        [0, darker(floor, 0.25)],
        [1, lighter(floor, 0.1)],
      ]),
    ),
    stroke(boards.join(''), darker(floor, 0.5), 2, 0.4),
    oval(450, 540, 300, 34, '#fff1cf', 0.16),
    box(345, 556, 210, 18, '#5a3d2a', 1, 5),
    box(365, 574, 12, 38, '#3d2a1e'),
    box(523, 574, 12, 38, '#3d2a1e'),
    person(canvas, random.between(250, 300), 600, 190),
    person(canvas, random.between(600, 660), 612, 200),
  ];
}

export function market(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const cloth = random.pick(['#c7493a', '#2f7a6c', '#e0a63f', '#3f6a94']);
  const wood = '#9a6a42';
  const stripes = random.times(15, i => {
    const color = i % 2 ? '#fbf4e4' : cloth;
    const [from, to] = [60 + i * 52, 112 + i * 52];
    const top = (x: number) => 450 + (x - 450) * 0.86;
    return (
      fill(
        outline([
          [top(from), 120],
          [top(to), 120],
          [to, 214],
          [from, 214],
        ]),
        color,
      ) + fill(`M${from} 213h52v10a26 20 0 0 1-52 0z`, darker(color, 0.1))
    );
  });
  const fruits = ['#e2572f', '#f2b632', '#8bb04a', '#c5283d', '#f08a3c', '#7a4a86', '#f3e0a0', '#5f9a4f'];
  const crate = (x: number, y: number, wide: number) => {
    const color = random.pick(fruits);
    const rows = random.times(3, row =>
      random
        .times(7 - row, i => {
          const size = wide / 14;
          const cx = x + wide * 0.07 + (i + 0.5 + row * 0.5) * size * 1.75;
          const cy = y - 4 - row * size * 1.15;
          return (
            disc(cx, cy, size, i % 3 ? color : lighter(color, 0.14)) +
            disc(cx - size * 0.3, cy - size * 0.35, size * 0.28, '#ffffff', 0.35)
          );
        })
        .join(''),
    );
    return [
      ...rows.reverse(),
      box(x, y, wide, 42, lighter(wood, 0.2), 1, 3),
      box(x, y + 13, wide, 3, darker(wood, 0.3), 0.6),
      box(x, y + 28, wide, 3, darker(wood, 0.3), 0.6),
    ].join('');
  };
  const bulbs = random.times(5, i => {
    const x = 170 + i * 140;
    return (
      stroke(`M${x} 214v38`, '#4a4038', 2.5) +
      disc(
        x,
        268,
        74,
        canvas.glow([
          [0, '#ffe0a0', 0.75],
          [1, '#ffe0a0', 0],
        ]),
      ) +
      disc(x, 262, 12, '#fff3cf')
    );
  });
  return [
    sky(canvas, 500),
    ...random.times(6, i => gableHouse(canvas, -20 + i * 160, 520, 156, random.between(260, 340), random.pick(paints))),
    box(0, 0, width, height, mood.haze, 0.42),
    box(0, 520, width, 160, canvas.lit('#a99c8a')),
    box(96, 214, 708, 330, darker(canvas.lit('#5c4030'), 0.25), 0.94),
    ...bulbs,
    box(92, 120, 14, 500, wood),
    box(794, 120, 14, 500, wood),
    ...random.times(4, i => crate(122 + i * 167, 408, 154)),
    ...random.times(4, i => crate(110 + i * 173, 516, 162)),
    box(
      84,
      556,
      732,
      74,
      canvas.gradient([
        [0, wood],
        [1, darker(wood, 0.35)],
      ]),
    ),
    ...stripes,
  ];
}
