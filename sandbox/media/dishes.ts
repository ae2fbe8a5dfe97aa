/*
 * Draws a dish seen from above, as fragments painted from the table upwards. Small parts are drawn
 * around the origin, turned into stamps, and then placed by position, turn and scale. `dish` picks
 * a recipe from one of two lists and puts the table below it and the cutlery on top.
 */
import { box, type Canvas, disc, fill, group, oval, stroke } from './canvas';
import { darker, lighter } from './color';
import { chopsticks, fork, leaf, plate, type Stamp, spread, stamp, table } from './tableware';

/**
 * One wedge pointing right is repeated every 45 degrees around the origin, which works only
 * because the slice is centred there.
 */
const lemon = () => [
  disc(0, 0, 34, '#f2c230'),
  disc(0, 0, 30, '#fff3c0'),
  ...[0, 45, 90, 135, 180, 225, 270, 315].map(turn =>
    group([fill('M3 0L22-8Q27 0 22 8Z', '#f7d65a')], `rotate(${turn})`),
  ),
];

const egg = () => [oval(0, 0, 46, 36, '#fffaf0'), disc(4, 0, 21, '#f39c2c'), disc(-3, -6, 7, '#ffd182', 0.9)];

/**
 * The circle has no fill, so the broth or sauce shows through the onion ring.
 */
const ring = () => [`<circle r="8" fill="none" stroke="#6fa64a" stroke-width="4"/>`];

const chili = () => [fill('M-26 4Q0-14 26-6Q10 12-22 10Z', '#cf3324'), stroke('M26-6l9-5', '#5f8a3a', 4)];

const meat = (color: string) => [
  fill('M-40-10Q-30-30 4-26T42-4Q44 20 10 24T-38 14Q-46 2-40-10Z', color),
  stroke('M-30-6Q0-18 32-2M-28 8Q0-2 30 10', lighter(color, 0.4), 4, 0.5),
];

function noodles(canvas: Canvas): string[] {
  const { random } = canvas;
  const broth = random.pick(['#c8662c', '#d99a4a', '#e3c08a']);
  // Each strand starts 20 to 120 from the bowl's centre and bends by relative steps. All are
  // joined into one path later, so 46 strands need just two elements.
  const strands = random.times(46, () => {
    const angle = random.between(0, 6.3);
    const far = random.between(20, 120);
    const x = 450 + Math.cos(angle) * far;
    const y = 345 + Math.sin(angle) * far;
    const [dx, dy] = [random.between(-70, 70), random.between(-50, 50)];
    return `M${Math.round(x)} ${Math.round(y)}q${Math.round(dx)} ${Math.round(dy)} ${Math.round(dx * 0.4 + random.between(-50, 50))} ${Math.round(dy * 1.3)}`;
  });
  // The names on the left must keep the order of the parts on the right; the cast hides a mismatch
  // from the compiler.
  const [beef, onion, green, half, hot] = [meat('#8a4a34'), ring(), leaf('#5f9a4f'), egg(), chili()].map(parts =>
    stamp(canvas, parts),
  ) as [Stamp, Stamp, Stamp, Stamp, Stamp];
  // The strands are stroked twice, 10 wide in a darker tone and then 7 wide in a pale one, which
  // leaves a rim of 1.5 on either side. The toppings follow, so they lie on the noodles.
  return [
    plate(canvas, 450, 345, 262, random.pick(['#2f3a44', '#f3eee4', '#8a3f34', '#3f6a74'])),
    disc(
      450,
      345,
      192,
      canvas.glow([
        [0, lighter(broth, 0.25)],
        [1, darker(broth, 0.12)],
      ]),
    ),
    stroke(strands.join(''), darker('#f2dca4', 0.2), 10),
    stroke(strands.join(''), '#f6e3b2', 7),
    beef(385, 262, -20, 1.15),
    beef(446, 244, 12, 1.1),
    beef(505, 262, 34, 1.05),
    half(552, 350, 20, 1.1),
    half(528, 425, -30, 1.1),
    ...[-40, -10, 20, 50].map((turn, i) => green(345 + i * 10, 380 + i * 17, turn, 1.5)),
    ...spread(canvas, 450, 350, 150, 15).map(([x, y]) => onion(x, y, 0, random.between(0.7, 1.1))),
    hot(432, 440, 10, 1),
    hot(404, 330, -30, 0.8),
  ];
}

function stew(canvas: Canvas): string[] {
  const { random } = canvas;
  const sauce = random.pick(['#a8391f', '#b85a24', '#8f4424']);
  const potato = stamp(canvas, [
    fill('M-28-16L6-26L30-8L22 20L-14 24L-32 8Z', '#edbf5e'),
    fill('M-28-16L6-26L30-8L-6 2Z', '#f8d887'),
  ]);
  const chunk = stamp(canvas, meat('#96502f'));
  const pepper = (color: string) =>
    stamp(canvas, [
      fill('M-26-8Q0-24 28-8Q22 14 0 10T-26-8Z', color),
      stroke('M-16-8Q2-16 18-8', lighter(color, 0.5), 3, 0.6),
    ]);
  // Pieces take these kinds in turn, so the repeats set the proportions: 34 pieces come to 12 of
  // meat, 11 of potato, 6 green peppers and 5 red ones.
  const kinds = [potato, chunk, chunk, pepper('#5d9a3c'), pepper('#d5402b'), potato];
  const onion = stamp(canvas, ring());
  return [
    plate(canvas, 450, 345, 270, random.pick(['#f5f0e6', '#3b4249', '#d9e3e3'])),
    disc(
      450,
      345,
      196,
      canvas.glow([
        [0, lighter(sauce, 0.14)],
        [1, darker(sauce, 0.2)],
      ]),
    ),
    ...spread(canvas, 450, 345, 168, 34).map(([x, y], i) =>
      (kinds[i % kinds.length] as Stamp)(x, y, random.between(0, 360), random.between(0.95, 1.25)),
    ),
    ...spread(canvas, 450, 345, 160, 18).map(([x, y]) => onion(x, y, 0, random.between(0.7, 1))),
  ];
}

function fish(canvas: Canvas): string[] {
  const { random } = canvas;
  const flesh = random.pick(['#ef8354', '#f3ead9', '#f09a68']);
  const [slice, herb, berry] = [
    lemon(),
    leaf('#4f8a4a'),
    [disc(0, 0, 13, '#c5283d'), disc(-4, -5, 4, '#ffffff', 0.6)],
  ].map(parts => stamp(canvas, parts)) as [Stamp, Stamp, Stamp];
  // Each spear starts 12 further right and 3 higher than the one before. The control point rises
  // by 20, so the first sags, through y 470, and the last bows upwards, through 410.
  const spears = [0, 1, 2, 3].map(i => `M${315 + i * 12} ${432 - i * 3}Q430 ${470 - i * 20} 566 ${446 - i * 18}`);
  // This outline is painted twice: once in place as a shadow, and once in a group lifted by 9, so
  // the shadow peeks out below.
  const fillet = 'M300 330Q330 232 470 238T612 318Q604 392 470 398T300 330Z';
  // The upper ends climb from 262 to 254 over five lines, and the sixth drops back to 262, roughly
  // following the domed top of the fillet.
  const lines = [0, 1, 2, 3, 4, 5].map(
    i => `M${358 + i * 42} ${262 - (i % 5) * 2}Q${384 + i * 42} 318 ${350 + i * 42} 378`,
  );
  return [
    plate(canvas, 450, 345, 268, random.pick(['#f7f3ea', '#44525c', '#dfe6e2'])),
    fill('M322 448Q420 510 590 430', '#e9c86a', 0.5),
    stroke(spears.join(''), '#3f7a40', 17),
    stroke(spears.join(''), '#7fb55c', 9, 0.8),
    fill(fillet, darker(flesh, 0.35), 0.4),
    group(
      [
        fill(fillet, canvas.fade(lighter(flesh, 0.2), darker(flesh, 0.08))),
        stroke(lines.join(''), lighter(flesh, 0.6), 5, 0.65),
      ],
      'translate(0 -9)',
    ),
    slice(566, 246, 10, 1.3),
    slice(604, 292, 40, 1.2),
    herb(420, 300, 70, 1.2),
    herb(452, 290, 20, 1.3),
    herb(484, 304, 120, 1.1),
    berry(330, 262),
    berry(352, 238),
    berry(318, 400),
  ];
}

function steamer(canvas: Canvas): string[] {
  const { random } = canvas;
  const bamboo = '#d3a35f';
  const dough = random.pick(['#fbf3e2', '#fbf3e2', '#f0e4c4']);
  // Twelve steps of 0.52 radians make almost a full turn. The control point lies 0.3 radians ahead
  // of the end, which twists the folds into a swirl; they end 42 from the middle, within the bun's
  // radius of 54.
  const pleats = random.times(
    12,
    i =>
      `M0 0Q${Math.round(Math.cos(i * 0.52 + 0.3) * 26)} ${Math.round(Math.sin(i * 0.52 + 0.3) * 26)} ${Math.round(Math.cos(i * 0.52) * 42)} ${Math.round(Math.sin(i * 0.52) * 42)}`,
  );
  // One bun serves seven places: six in a ring, 1.047 radians or 60 degrees apart, and one in the
  // middle. Scaled by 1.08 its radius is about 58, so neighbours 130 apart do not touch.
  const bun = stamp(canvas, [
    disc(4, 7, 55, '#6b4a2a', 0.3),
    disc(
      0,
      0,
      54,
      canvas.glow([
        [0, '#ffffff'],
        [0.6, dough],
        [1, darker(dough, 0.16)],
      ]),
    ),
    stroke(pleats.join(''), darker(dough, 0.26), 3, 0.75),
    disc(0, 0, 8, darker(dough, 0.2)),
  ]);
  const slats = random.times(9, i => `M250 ${185 + i * 40}H650`);
  const clip = canvas.define(id => `<clipPath id="${id}"><circle cx="450" cy="345" r="222"/></clipPath>`);
  return [
    plate(canvas, 450, 345, 262, bamboo),
    disc(450, 345, 224, darker(bamboo, 0.3)),
    `<g clip-path="url(#${clip})">${stroke(slats.join(''), lighter(bamboo, 0.2), 30)}</g>`,
    ...random.times(6, i =>
      bun(450 + Math.cos(i * 1.047) * 130, 345 + Math.sin(i * 1.047) * 130, random.between(0, 360), 1.08),
    ),
    bun(450, 345, 20, 1.08),
  ];
}

function skewers(canvas: Canvas): string[] {
  const { random } = canvas;
  const bread = '#d99a4e';
  const cube = stamp(canvas, [
    box(-22, -19, 44, 38, '#7d3f26', 1, 11),
    fill('M-16-12Q0-18 16-12', '#c98158', 0.8),
    disc(-7, 5, 2.4, '#f4dfae'),
    disc(8, -2, 2.2, '#d5402b'),
    disc(4, 10, 2, '#f4dfae'),
  ]);
  const fat = stamp(canvas, [box(-9, -17, 18, 34, '#eac796', 1, 7)]);
  const herb = stamp(canvas, leaf('#5f9a4f'));
  const sticks = random.times(4, i => {
    const y = 236 + i * 66;
    // Every third piece is fat, so `j` 2 and 5 give two of them among five cubes.
    const pieces = random.times(7, j => (j % 3 === 2 ? fat : cube)(330 + j * 46, y, random.between(-7, 7), 1.14));
    return [box(258, y - 3, 440, 6, '#d8c39c', 1, 3), ...pieces].join('');
  });
  // A line of length zero is visible only through the round caps that `stroke` sets, which turn
  // each one into a dot as wide as the stroke.
  const dots = spread(canvas, 0, 0, 58, 24)
    .map(([x, y]) => `M${Math.round(x)} ${Math.round(y)}h0`)
    .join('');
  const flat = stamp(canvas, [
    disc(6, 10, 104, '#3d2a1e', 0.3),
    disc(
      0,
      0,
      104,
      canvas.glow([
        [0, lighter(bread, 0.35)],
        [0.7, lighter(bread, 0.15)],
        [1, darker(bread, 0.2)],
      ]),
    ),
    stroke(dots, darker(bread, 0.45), 6, 0.7),
  ]);
  // The first box is the tray's shadow, offset by 12 and 14. The bread comes before the sticks, so
  // they cover it where they meet.
  return [
    box(196, 150, 532, 400, '#1b1410', 0.25, 40),
    box(184, 136, 532, 400, canvas.fade('#b9855a', '#8a5a38'), 1, 40),
    flat(250, 190, 0, 0.9),
    ...sticks,
    herb(650, 180, 40, 1.4),
    herb(676, 196, 100, 1.3),
    herb(640, 208, -20, 1.2),
  ];
}

/**
 * Noodles are listed twice here and fish twice below, which gives each two of the five entries in
 * its list.
 */
const eastern = [noodles, stew, steamer, skewers, noodles];

const western = [fish, stew, fish, noodles, skewers];

export const dish = {
  east: (canvas: Canvas) => [table(canvas), ...canvas.random.pick(eastern)(canvas), chopsticks(canvas)],
  west: (canvas: Canvas) => [table(canvas), ...canvas.random.pick(western)(canvas), fork()],
};
