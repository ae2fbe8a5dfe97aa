/*
 * Draws plates of food, desserts and drinks as lists of SVG strings, laid out in fixed coordinates
 * around a plate or cup centred near 450 345. The exported functions pick one recipe with the
 * canvas's random source, which also varies colours and positions inside it. Later strings cover
 * earlier ones, so table, plate, food and cutlery must stay in that order. Small repeated things
 * are defined once on the canvas through stamp and then placed by reference, so the strings work
 * only together with the canvas they were made with.
 */
import { box, type Canvas, curve, disc, fill, group, height, outline, oval, type Spot, stroke, width } from './canvas';
import { darker, lighter, mix } from './color';
import { mountains, rock } from './mountains';
import { sky } from './sky';
import { waterBelow } from './water';

type Stamp = (x: number, y: number, turn?: number, size?: number) => string;

/** A small drawing around the origin that can be put down many times. */
function stamp(canvas: Canvas, parts: string[]): Stamp {
  // The parts are stored once under an id, and each placement only refers to it. Scale applies
  // first, then turn, then shift, so a part drawn around 0 0 spins in place and its position is
  // not scaled.
  const id = canvas.define(id => `<g id="${id}">${parts.join('')}</g>`);
  return (x, y, turn = 0, size = 1) =>
    `<use href="#${id}" transform="translate(${Math.round(x)} ${Math.round(y)})rotate(${Math.round(turn)})scale(${size.toFixed(2)})"/>`;
}

/** Spots spread evenly over a round area, as seeds in a sunflower. */
function spread({ random }: Canvas, x: number, y: number, radius: number, count: number): Spot[] {
  const from = random.between(0, 6);
  return random.times(count, i => {
    // The square root gives each spot an equal share of area; without it they would crowd the
    // middle. For radius 150 and count 15 the first lies 27 from the centre and the last 147.
    const far = radius * Math.sqrt((i + 0.5) / count);
    // A step of 2.4 radians is about 137.5 degrees, the golden angle, so successive spots do not
    // line up in spokes.
    const angle = from + i * 2.4;
    // The shift of up to 6 on each axis hides the regular pattern. It can push an outer spot
    // slightly past the radius, so callers should leave a margin.
    return [x + Math.cos(angle) * far + random.between(-6, 6), y + Math.sin(angle) * far + random.between(-6, 6)];
  });
}

/** The table that everything stands on, seen from above. */
function table(canvas: Canvas): string {
  const { random } = canvas;
  const top = random.pick(['#a9774e', '#7b563c', '#d8c3a2', '#4b5560', '#e9e3d8', '#5f7470']);
  // A wood colour must stand in both lists; one added only to the first would be drawn as a plain
  // surface.
  const isWood = ['#a9774e', '#7b563c', '#d8c3a2'].includes(top);
  const planks = isWood
    ? random.times(5, i => {
        // Each plank mixes in 2 to 8 percent of black or white, so neighbours differ a little
        // while the table keeps one colour.
        const tone = mix(top, random.pick(['#000000', '#ffffff']), random.between(0.02, 0.08));
        // Five planks of 135 start at 0, 135, 270, 405 and 540 and reach down to 675.
        const y = i * 135;
        const grain = random.times(5, () => {
          // Keeps the start of a grain line at least 13 away from both edges of its plank.
          const at = y + random.between(14, 122);
          // T mirrors the control point of the first bend, so a line that sags before 460 rises
          // after it. Both ends lie outside the picture's left side and at 910, so no line end
          // shows.
          return `M-10 ${Math.round(at)}Q${random.int(150, 400)} ${Math.round(at + random.between(-9, 9))} 460 ${Math.round(at)}T910 ${Math.round(at)}`;
        });
        return (
          box(0, y, width, 135, tone) +
          stroke(grain.join(''), darker(top, 0.4), 1.6, 0.22) +
          box(0, y, width, 3, darker(top, 0.5), 0.5)
        );
      })
    : [box(0, 0, width, height, top)];
  // The light sits at the upper left, which is why shadows in these drawings are shifted to the
  // right and down.
  const light = canvas.glow([
    [0, '#ffffff', 0.34],
    [1, '#ffffff', 0],
  ]);
  return planks.join('') + disc(230, 130, 560, light);
}

function plate(canvas: Canvas, x: number, y: number, radius: number, color: string): string {
  // The shadow is full up to three quarters of its disc and then fades out. For a plate of radius
  // 262 the disc is 296 wide from its centre and starts to fade at 222.
  const shade = canvas.glow([
    [0.75, '#1b1410', 0.5],
    [1, '#1b1410', 0],
  ]);
  // Discs shrink from shadow to floor. The rim runs from light to dark and the well from dark to
  // light, and this reversal makes the middle look sunken. The floor is 0.73 of the radius, about
  // 191 for 262, so food that should lie inside has to fit that.
  return [
    disc(x + 14, y + 22, radius * 1.13, shade),
    disc(
      x,
      y,
      radius,
      canvas.gradient([
        [0, lighter(color, 0.35)],
        [1, darker(color, 0.14)],
      ]),
    ),
    disc(x, y, radius * 0.96, color),
    disc(
      x,
      y,
      radius * 0.76,
      canvas.gradient([
        [0, darker(color, 0.16)],
        [0.5, color],
        [1, lighter(color, 0.3)],
      ]),
    ),
    disc(x, y, radius * 0.73, color),
  ].join('');
}

function chopsticks(canvas: Canvas): string {
  const wood = canvas.random.pick(['#6b3a26', '#33302e', '#b98a5a']);
  // Narrows from 10 wide at the top to 4 at the tip by moving both sides in by 3. The coloured
  // band covers the upper 60.
  const stick = (x: number) =>
    fill(
      outline([
        [x, 90],
        [x + 10, 90],
        [x + 7, 590],
        [x + 3, 590],
      ]),
      wood,
    ) + box(x, 90, 10, 60, '#d9a24a');
  // The shadow and both sticks turn together around one point, so they stay parallel.
  return group(
    [
      fill(
        outline([
          [764, 108],
          [774, 108],
          [778, 604],
          [770, 604],
        ]),
        '#1b1410',
        0.25,
      ),
      stick(748),
      stick(772),
    ],
    'rotate(7 760 340)',
  );
}

function fork(): string {
  const steel = '#d5d9dc';
  // The head is 48 wide: four tines of 6 with three gaps of 8. Its curve ends at 772 260, where
  // the handle starts, so the two must be moved together.
  return group(
    [
      stroke('M780 270v330', '#1b1410', 12, 0.2),
      stroke('M772 260v330', steel, 11),
      fill('M748 120v90q0 50 24 50t24-50v-90h-6v84h-8v-84h-6v84h-8v-84h-6v84h-8v-84z', steel),
    ],
    'rotate(6 770 340)',
  );
}

/**
 * Gives loose parts around 0 0 rather than a finished drawing, because stamp wraps them in a
 * definition.
 */
function leaf(color: string): string[] {
  return [fill('M0-26Q17-8 0 26Q-17-8 0-26Z', color), stroke('M0-20V22', lighter(color, 0.35), 1.6, 0.7)];
}

/**
 * One wedge is drawn pointing right and repeated in eight turns of 45 degrees to fill the circle.
 */
const lemon = () => [
  disc(0, 0, 34, '#f2c230'),
  disc(0, 0, 30, '#fff3c0'),
  ...[0, 45, 90, 135, 180, 225, 270, 315].map(turn =>
    group([fill('M3 0L22-8Q27 0 22 8Z', '#f7d65a')], `rotate(${turn})`),
  ),
];

const egg = () => [oval(0, 0, 46, 36, '#fffaf0'), disc(4, 0, 21, '#f39c2c'), disc(-3, -6, 7, '#ffd182', 0.9)];

const ring = () => [`<circle r="8" fill="none" stroke="#6fa64a" stroke-width="4"/>`];

const chili = () => [fill('M-26 4Q0-14 26-6Q10 12-22 10Z', '#cf3324'), stroke('M26-6l9-5', '#5f8a3a', 4)];

const meat = (color: string) => [
  fill('M-40-10Q-30-30 4-26T42-4Q44 20 10 24T-38 14Q-46 2-40-10Z', color),
  stroke('M-30-6Q0-18 32-2M-28 8Q0-2 30 10', lighter(color, 0.4), 4, 0.5),
];

function noodles(canvas: Canvas): string[] {
  const { random } = canvas;
  const broth = random.pick(['#c8662c', '#d99a4a', '#e3c08a']);
  // Strands start 20 to 120 from the middle of the bowl, in a direction drawn from just over a
  // full turn of 6.28 radians. The curve is relative to that start, so moving the bowl needs only
  // the 450 and 345 changed here.
  const strands = random.times(46, () => {
    const angle = random.between(0, 6.3);
    const far = random.between(20, 120);
    const x = 450 + Math.cos(angle) * far;
    const y = 345 + Math.sin(angle) * far;
    const [dx, dy] = [random.between(-70, 70), random.between(-50, 50)];
    return `M${Math.round(x)} ${Math.round(y)}q${Math.round(dx)} ${Math.round(dy)} ${Math.round(dx * 0.4 + random.between(-50, 50))} ${Math.round(dy * 1.3)}`;
  });
  // The names are matched to the parts by position, so both lists must keep the same order. The
  // cast is needed because map gives an array of no fixed length.
  const [beef, onion, green, half, hot] = [meat('#8a4a34'), ring(), leaf('#5f9a4f'), egg(), chili()].map(parts =>
    stamp(canvas, parts),
  ) as [Stamp, Stamp, Stamp, Stamp, Stamp];
  // The strands are stroked twice along the same path, dark at 10 and pale at 7, which leaves an
  // edge of 1.5 on each side. Since the pale stroke comes after the whole dark one, crossings stay
  // free of outlines.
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
  // The second shape reuses the upper corners of the first in a lighter tone, which gives the
  // piece a lit top face.
  const potato = stamp(canvas, [
    fill('M-28-16L6-26L30-8L22 20L-14 24L-32 8Z', '#edbf5e'),
    fill('M-28-16L6-26L30-8L-6 2Z', '#f8d887'),
  ]);
  const chunk = stamp(canvas, meat('#96502f'));
  // The colour is part of the definition, so each pepper colour needs its own stamp.
  const pepper = (color: string) =>
    stamp(canvas, [
      fill('M-26-8Q0-24 28-8Q22 14 0 10T-26-8Z', color),
      stroke('M-16-8Q2-16 18-8', lighter(color, 0.5), 3, 0.6),
    ]);
  // Repeated entries set the shares. The 34 pieces run through these six in turn, giving 11
  // potatoes, 12 chunks, 6 green and 5 red peppers.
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
  const spears = [0, 1, 2, 3].map(i => `M${315 + i * 12} ${432 - i * 3}Q430 ${470 - i * 20} 566 ${446 - i * 18}`);
  // Drawn twice: a faint dark copy in place and the real one 9 higher, so the fillet seems to have
  // thickness.
  const fillet = 'M300 330Q330 232 470 238T612 318Q604 392 470 398T300 330Z';
  // The lines start 2 higher each time, from 262 to 254. The remainder brings the sixth back to
  // 262, because the fillet's edge falls away there and 252 would lie outside it.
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
        fill(
          fillet,
          canvas.gradient([
            [0, lighter(flesh, 0.2)],
            [1, darker(flesh, 0.08)],
          ]),
        ),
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
  // The first colour is listed twice so that it comes up more often.
  const dough = random.pick(['#fbf3e2', '#fbf3e2', '#f0e4c4']);
  // Twelve steps of 0.52 radians make nearly a full turn. The control point runs 0.3 ahead of the
  // end point, so the folds all curl the same way; the first is "M0 0Q25 8 42 0".
  const pleats = random.times(
    12,
    i =>
      `M0 0Q${Math.round(Math.cos(i * 0.52 + 0.3) * 26)} ${Math.round(Math.sin(i * 0.52 + 0.3) * 26)} ${Math.round(Math.cos(i * 0.52) * 42)} ${Math.round(Math.sin(i * 0.52) * 42)}`,
  );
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
  // Slats are straight lines of equal length, so the outer ones would stick out of the round
  // basket. At 505 the circle cuts a slat from 400 down to about 308.
  const clip = canvas.define(id => `<clipPath id="${id}"><circle cx="450" cy="345" r="222"/></clipPath>`);
  // Six buns stand 60 degrees apart on a circle of 130, with a seventh in the middle. Neighbours
  // are 130 apart and a bun is about 117 across, so they do not touch.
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
    // Every third piece is fat, so a stick holds five cubes and two pieces of fat. A cube is 50
    // wide at this size and the step is 46, so cubes side by side overlap slightly.
    const pieces = random.times(7, j => (j % 3 === 2 ? fat : cube)(330 + j * 46, y, random.between(-7, 7), 1.14));
    return [box(258, y - 3, 440, 6, '#d8c39c', 1, 3), ...pieces].join('');
  });
  // Each dot is a line of no length, which SVG paints only with round or square line caps. The
  // spots lie around 0 0 because they become part of a stamp.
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
  return [
    box(196, 150, 532, 400, '#1b1410', 0.25, 40),
    box(
      184,
      136,
      532,
      400,
      canvas.gradient([
        [0, '#b9855a'],
        [1, '#8a5a38'],
      ]),
      1,
      40,
    ),
    flat(250, 190, 0, 0.9),
    ...sticks,
    herb(650, 180, 40, 1.4),
    herb(676, 196, 100, 1.3),
    herb(640, 208, -20, 1.2),
  ];
}

/**
 * Noodles stand twice here, and fish twice below, to make them more frequent.
 */
const eastern = [noodles, stew, steamer, skewers, noodles];
const western = [fish, stew, fish, noodles, skewers];

/**
 * The spread recipe lies between table and cutlery, so chopsticks or fork end up on top.
 */
export const dish = {
  east: (canvas: Canvas) => [table(canvas), ...canvas.random.pick(eastern)(canvas), chopsticks(canvas)],
  west: (canvas: Canvas) => [table(canvas), ...canvas.random.pick(western)(canvas), fork()],
};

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
  // Callers take these by position as strawberry, blueberry and raspberry shapes, and their casts
  // would hide a change of order. Each call defines the three anew on the canvas.
  return [straw, blue, rasp].map(parts => stamp(canvas, parts));
}

function tart(canvas: Canvas): string[] {
  const { random } = canvas;
  const [straw, blue, rasp] = berries(canvas) as [Stamp, Stamp, Stamp];
  const crust = '#d9a05b';
  // Thirty discs stand 12 degrees apart. Their centres are about 38 from each other and they are
  // 42 across, so the crust has no gaps. The count must stay even, or two discs of the same tone
  // would meet where the ring closes.
  const crimps = random.times(30, i =>
    disc(
      450 + Math.cos((i * Math.PI) / 15) * 182,
      345 + Math.sin((i * Math.PI) / 15) * 182,
      21,
      i % 2 ? crust : lighter(crust, 0.14),
    ),
  );
  const mint = stamp(canvas, leaf('#5fa05a'));
  // The cream disc comes after the crust and hides its inner edge. The 44 berries repeat a pattern
  // of five, which gives 17 straw, 18 blue and 9 rasp.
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
  // Three colours are picked as a set and used by position, so each set needs exactly one for each
  // scoop.
  const flavours = random.pick([
    ['#f6dfe0', '#fbf0d2', '#b9d6a6'],
    ['#e9b6b8', '#8a5a3e', '#fbf0d2'],
    ['#c9b6dc', '#fbf0d2', '#f3b76a'],
  ]);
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
  // The wafer comes before the scoops so that the second one hides its lower end and it seems
  // stuck in. The third scoop overlaps the two behind it.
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
  // The last two spots repeat the first two so that the outline runs on past its start. Change
  // both copies when moving either of them.
  const syrup: Spot[] = [
    [350, 300],
    [400, 240],
    [500, 230],
    [560, 290],
    [600, 380],
    [550, 390],
    [520, 430],
    [470, 400],
    [400, 440],
    [360, 390],
    [350, 300],
    [400, 240],
  ];
  // The three cakes are shifted against each other so that the edges of the lower ones stay
  // visible. Syrup goes on before butter and berries, which would otherwise be tinted by it.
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

export const dessert = (canvas: Canvas) => [
  table(canvas),
  ...canvas.random.pick([tart, scoops, pancakes])(canvas),
  fork(),
];

function latte(canvas: Canvas): string[] {
  const { random } = canvas;
  const cup = random.pick(['#fbf8f0', '#3f6a74', '#c8694a', '#384048']);
  // The hearts shrink upwards, from base 436 and half width 104 to base 298 and half width 38.
  // They are outlined together, and the last, smallest one is also filled.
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
  // The handle starts at 612 and the cup reaches 632, so drawing the cup later hides the joint.
  // The coffee's radius of 164 inside 182 leaves a rim of 18.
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
  // Clear at both ends, so the steam has no hard start at the cup and no hard tip.
  const steam = canvas.gradient([
    [0, '#ffffff', 0],
    [0.5, '#ffffff', 0.5],
    [1, '#ffffff', 0],
  ]);
  // The range is handed to waterBelow instead of being listed on its own. Its foot and the height
  // passed there are both 400 and should move together.
  const scenery = [mountains(canvas, { foot: 400, rise: 280, color: rock.grey, distance: 0.45, peaks: 3, snow: 0.5 })];
  // The haze covers the view down to 540 and the sill starts at 525, so no seam shows. The handle
  // is drawn before the cup, which covers its ends.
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

/**
 * Each drink brings its own ground, latte a table and cupWithView a landscape, so nothing is added
 * around them here.
 */
export const drink = (canvas: Canvas) => canvas.random.pick([latte, cupWithView])(canvas);
