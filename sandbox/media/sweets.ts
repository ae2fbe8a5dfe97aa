/*
 * Draws sweets and drinks on a table, and also a cup on a sill before a landscape. A dessert is
 * one of three dishes picked at random and set between table and fork, while a drink is one of two
 * complete scenes. The functions return SVG strings in painting order, so shadows come before the
 * things that cast them and garnish comes late. Berries and leaves are defined on the canvas once
 * per dish and then put down as stamps.
 */
import { box, type Canvas, curve, disc, fill, group, oval, spots, stroke, width } from './canvas';
import { darker, lighter } from './color';
import { mountains, rock } from './mountains';
import { sky } from './sky';
import { fork, leaf, plate, type Stamp, spread, stamp, table } from './tableware';
import { waterBelow } from './water';

function berries(canvas: Canvas): Stamp[] {
  const straw = [
    fill('M-22-14Q0-30 22-14Q20 16 0 30Q-20 16-22-14Z', '#d8323c'),
    stroke('M-10-6h0M8-8h0M0 6h0M-8 12h0M10 8h0', '#ffd9a0', 3.4),
    fill('M-16-18L0-12L16-18L6-24L0-32L-6-24Z', '#5f9a4f'),
  ];
  const blue = [disc(0, 0, 15, '#46557f'), disc(-4, -5, 5, '#9fb0d8', 0.7)];
  const rasp = [
    disc(0, 0, 17, '#c8284c'),
    stroke('M-8-6h0M0-9h0M8-6h0M-9 3h0M0 1h0M9 3h0M-5 10h0M5 10h0', '#ee7f97', 6.5, 0.8),
  ];
  // Callers take these by position, so the order straw, blue, rasp has to stay.
  return [straw, blue, rasp].map(parts => stamp(canvas, parts));
}

function tart(canvas: Canvas): string[] {
  const { random } = canvas;
  const [straw, blue, rasp] = berries(canvas) as [Stamp, Stamp, Stamp];
  const crust = '#d9a05b';
  // Thirty discs stand 12 degrees apart on a circle of 182, and the even number lets the two tones
  // alternate all the way round. They reach from 161 to 203, and the filling of radius 172 later
  // covers their inner part.
  const crimps = random.times(30, i =>
    disc(
      450 + Math.cos((i * Math.PI) / 15) * 182,
      345 + Math.sin((i * Math.PI) / 15) * 182,
      21,
      i % 2 ? crust : lighter(crust, 0.14),
    ),
  );
  const mint = stamp(canvas, leaf('#5fa05a'));
  // The spread goes from the middle outwards, so outer fruit lies over inner. The pattern of five
  // gives 17 straw, 18 blue and 9 rasp for 44 spots, and the mint goes down last to stay on top.
  return [
    plate(canvas, 450, 345, 268, random.pick(['#f7f3ea', '#cfdedd', '#e8cfc6'])),
    disc(450, 352, 198, '#6b4a2a', 0.3),
    ...crimps,
    disc(450, 345, 172, '#fbedc4'),
    ...spread(canvas, 450, 345, 150, 44).map(([x, y], i) =>
      ([straw, blue, rasp, blue, straw][i % 5] as Stamp)(x, y, random.between(-40, 40), random.between(1.1, 1.35)),
    ),
    mint(450, 322, 30, 1.3),
    mint(472, 340, 90, 1.2),
  ];
}

function scoops(canvas: Canvas): string[] {
  const { random } = canvas;
  const [straw, blue, rasp] = berries(canvas) as [Stamp, Stamp, Stamp];
  const flavours = random.pick([
    ['#f6dfe0', '#fbf0d2', '#b9d6a6'],
    ['#e9b6b8', '#8a5a3e', '#fbf0d2'],
    ['#c9b6dc', '#fbf0d2', '#f3b76a'],
  ]);
  // The shadow is 2 larger than the ball and sits 5 right and 9 down, so just a crescent of it
  // shows.
  const scoop = (x: number, y: number, color: string) =>
    [
      disc(x + 5, y + 9, 92, '#3d2a1e', 0.18),
      disc(
        x,
        y,
        90,
        canvas.glow([
          [0, lighter(color, 0.5)],
          [0.65, color],
          [1, darker(color, 0.14)],
        ]),
      ),
      stroke(`M${x - 52} ${y + 16}q30 22 66 6M${x - 30} ${y - 40}q26-16 56 2`, lighter(color, 0.55), 6, 0.7),
    ].join('');
  // Drawn upright round its own origin; the transform first turns it and then moves it. Its lower
  // end lands near 500, 297, where the second scoop, painted later, hides it.
  const wafer = group(
    [
      box(-24, -110, 48, 200, '#d99a4e', 1, 6),
      stroke(
        'M-24-80L24-40M-24-40L24 0M-24 0L24 40M-24 40L24 80M24-80L-24-40M24-40L-24 0M24 0L-24 40M24 40L-24 80',
        '#a8682e',
        3,
        0.6,
      ),
    ],
    'translate(560 230)rotate(42)',
  );
  const mint = stamp(canvas, leaf('#5fa05a'));
  return [
    plate(canvas, 450, 345, 250, random.pick(['#f7f3ea', '#3f6a74', '#e8cfc6'])),
    wafer,
    scoop(390, 312, flavours[0] as string),
    scoop(512, 322, flavours[1] as string),
    scoop(446, 414, flavours[2] as string),
    straw(372, 268, -20, 1.4),
    rasp(412, 262, 0, 1.3),
    blue(526, 276, 0, 1.2),
    blue(552, 296, 0, 1.2),
    rasp(470, 386, 0, 1.2),
    mint(440, 374, -30, 1.5),
    mint(388, 240, 60, 1.3),
  ];
}

function pancakes(canvas: Canvas): string[] {
  const { random } = canvas;
  const [straw, blue, rasp] = berries(canvas) as [Stamp, Stamp, Stamp];
  // The browned top has a radius of 142 on a pale disc of 152, which leaves a rim of 10.
  const cake = (x: number, y: number) =>
    disc(x + 5, y + 10, 152, '#6b4a2a', 0.3) +
    disc(x, y, 152, '#f3d394') +
    disc(
      x,
      y,
      142,
      canvas.glow([
        [0, '#d58c3e'],
        [0.85, '#c8792f'],
        [1, '#e0a458'],
      ]),
    );
  // The first two spots come again at the end, so the curve returns to its start and runs on past
  // the seam.
  const syrup = spots(
    '350 300 400 240 500 230 560 290 600 380 550 390 520 430 470 400 400 440 360 390 350 300 400 240',
  );
  return [
    plate(canvas, 450, 345, 268, random.pick(['#f7f3ea', '#44525c', '#dfe6e2'])),
    cake(432, 372),
    cake(468, 356),
    cake(450, 336),
    fill(curve(syrup), '#8a4a1c', 0.6),
    box(418, 284, 62, 52, '#ffe9a0', 1, 9),
    box(418, 284, 62, 16, '#fff7d0', 1, 7),
    straw(520, 330, 30, 1.5),
    straw(380, 340, -30, 1.4),
    rasp(500, 380, 0, 1.4),
    rasp(410, 390, 0, 1.3),
    blue(458, 392, 0, 1.4),
    blue(540, 290, 0, 1.4),
    blue(392, 290, 0, 1.3),
    blue(560, 360, 0, 1.2),
  ];
}

/**
 * The pick yields a function that is called afterwards, so only the chosen dish adds its
 * definitions to the canvas.
 */
export const dessert = (canvas: Canvas) => [
  table(canvas),
  ...canvas.random.pick([tart, scoops, pancakes])(canvas),
  fork(),
];

function latte(canvas: Canvas): string[] {
  const { random } = canvas;
  const cup = random.pick(['#fbf8f0', '#3f6a74', '#c8694a', '#384048']);
  // Each heart starts at its lower tip and goes round the left lobe, the notch and the right lobe.
  // The tips climb by 46 from 436 to 298 while the half width shrinks from 104 to 38.
  const hearts = [0, 1, 2, 3].map(i => {
    const [y, wide] = [436 - i * 46, 104 - i * 22];
    return `M450 ${y}Q${450 - wide * 1.2} ${y - 30} ${450 - wide} ${y - 66}Q${450 - wide * 0.4} ${y - 58} 450 ${y - 30}Q${450 + wide * 0.4} ${y - 58} ${450 + wide} ${y - 66}Q${450 + wide * 1.2} ${y - 30} 450 ${y}Z`;
  });
  const bean = stamp(canvas, [
    oval(3, 5, 17, 12, '#1b1410', 0.3),
    oval(0, 0, 17, 12, '#5a3420'),
    stroke('M-14 0Q0-7 14 0', '#2e1a10', 2.6),
  ]);
  const cookie = group(
    [
      disc(5, 9, 58, '#1b1410', 0.25),
      disc(
        0,
        0,
        58,
        canvas.glow([
          [0, '#e3b06a'],
          [1, '#c68a44'],
        ]),
      ),
      stroke('M-20-16h0M14-24h0M24 10h0M-8 20h0M-34 8h0M4 0h0', '#4a2c1a', 13),
    ],
    'translate(232 180)',
  );
  // The handle goes before the cup, which covers its inner end from 612 to about 632. Four hearts
  // are outlined but just the last and smallest is filled, and the coffee-coloured line comes
  // later to cut through them.
  return [
    table(canvas),
    plate(canvas, 450, 345, 262, lighter(cup, 0.2)),
    box(612, 322, 118, 40, darker(cup, 0.12), 1, 20),
    disc(456, 354, 184, '#1b1410', 0.28),
    disc(450, 345, 182, cup),
    disc(
      450,
      345,
      164,
      canvas.glow([
        [0, '#c98a50'],
        [0.85, '#a9683a'],
        [1, '#7b4526'],
      ]),
    ),
    stroke(hearts.join(''), '#f9e8cc', 13),
    fill(hearts[3] as string, '#f9e8cc'),
    stroke('M450 470V260', '#a9683a', 4, 0.7),
    cookie,
    ...random.times(9, () =>
      bean(random.between(90, 240), random.between(420, 600), random.between(0, 180), random.between(0.8, 1.1)),
    ),
  ];
}

/** A steaming cup on a sill with the land behind it. */
function cupWithView(canvas: Canvas): string[] {
  const { random } = canvas;
  const cup = random.pick(['#c8553d', '#f4efe2', '#2f6a66', '#e0a63f']);
  const sill = canvas.lit('#8a5f40');
  const steam = canvas.gradient([
    [0, '#ffffff', 0],
    [0.5, '#ffffff', 0.5],
    [1, '#ffffff', 0],
  ]);
  // The mountains go to waterBelow instead of straight into the list. Their foot of 400 has to
  // equal the shore given there.
  const scenery = [mountains(canvas, { foot: 400, rise: 280, color: rock.grey, distance: 0.45, peaks: 3, snow: 0.5 })];
  // The veil of haze lies over land and water but under sill and cup, which therefore stand out.
  // The handle is stroked before the body, so the body hides where it joins.
  return [
    sky(canvas, 380),
    waterBelow(canvas, 400, scenery, { mirrored: 0.5, color: '#2f7f8f' }),
    box(0, 0, width, 540, canvas.mood.haze, 0.16),
    box(
      0,
      525,
      width,
      160,
      canvas.gradient([
        [0, lighter(sill, 0.25)],
        [0.12, sill],
        [1, darker(sill, 0.35)],
      ]),
    ),
    oval(462, 590, 190, 26, '#1b1410', 0.3),
    oval(450, 582, 170, 22, lighter(cup, 0.3)),
    stroke('M566 440Q660 430 640 490T548 540', cup, 20),
    fill(
      'M330 400H570Q572 540 510 580H390Q328 540 330 400Z',
      canvas.gradient(
        [
          [0, lighter(cup, 0.25)],
          [0.5, cup],
          [1, darker(cup, 0.28)],
        ],
        true,
      ),
    ),
    oval(450, 400, 120, 20, lighter(cup, 0.35)),
    oval(450, 403, 108, 15, '#7b4526'),
    stroke('M410 380q-26-40 0-78t-6-82M452 376q26-42 0-82t8-86M494 380q-22-36 2-70t-4-66', steam, 15),
  ];
}

export const drink = (canvas: Canvas) => canvas.random.pick([latte, cupWithView])(canvas);
