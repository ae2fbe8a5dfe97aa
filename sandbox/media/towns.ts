/*
 * Draws towns, temples, a castle and a market stall as lists of SVG strings in painting order. Two
 * tables pair an eastern and a western scene under the same keys, so a caller can choose by side.
 * Where a scene has water, the land goes to waterBelow as one list with its shore. Random choices
 * vary colours, sizes and places, while the parts of the main buildings keep set distances from
 * each other.
 */
import { below, box, type Canvas, disc, fill, height, outline, type Spot, spots, stroke, width } from './canvas';
import { darker, lighter } from './color';
import { curledRoof, gableHouse, paints, panes, person, tiledHouse, windows } from './houses';
import { mountains, rock } from './mountains';
import { birds, mist, sky } from './sky';
import { stamp } from './tableware';
import { alongLine, firs } from './trees';
import { waterBelow } from './water';

/** Merchants' houses round a harbour. */
function harbourTown(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 470;
  const houses: string[] = [];
  // Houses stand side by side until x passes the width, so the last may run over the right edge.
  // Each is drawn 3 narrower than its step, which leaves a gap. Dropping the last colour keeps
  // neighbours different, but needs at least two different paints to pick from.
  for (let x = -20, last = ''; x < width; ) {
    const wide = random.between(74, 112);
    const color = random.pick(paints.filter(paint => paint !== last));
    houses.push(gableHouse(canvas, x, shore - 10, wide - 3, random.between(110, 170), color));
    last = color;
    x += wide;
  }
  const behind = random.times(9, i =>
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
    fill(outline(spots('-6 192 23 92 52 192', spire, 0)), canvas.lit('#4c7a6c', 0.1)),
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
  // The count makes a row span the picture: size 92 gives 12 roofs, starting from -60 to about
  // 952, and size 112 gives 10, up to about 948.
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
  // The outline goes over the top and back along the foot, where the arc cuts an opening 180 wide
  // and 62 high. The top is 74 above the shore, so 12 of stone remain over the arch.
  const bridge = [
    fill(
      `M300 ${shore}Q330 ${shore - 62} 450 ${shore - 74}Q570 ${shore - 62} 600 ${shore}H540A90 62 0 0 0 360 ${shore}Z`,
      canvas.fade(lighter(stone, 0.2), darker(stone, 0.15)),
    ),
    stroke(
      `M296 ${shore - 14}Q340 ${shore - 76} 450 ${shore - 88}Q560 ${shore - 76} 604 ${shore - 14}`,
      lighter(stone, 0.3),
      6,
    ),
  ];
  // The smaller, more distant row of roofs has to come first. The houses leave 302 to 604 open for
  // the bridge, the quays reach 10 under each of its feet, and the people follow the bridge to
  // stand on top.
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

/** A hall with two curled roofs on a terrace. */
function easternTemple(canvas: Canvas): string[] {
  const { random } = canvas;
  const tile = canvas.lit(random.pick(['#56636e', '#b98a3c', '#3f6f66']));
  const ridge = darker(tile, 0.35);
  const red = canvas.lit('#a83a2c');
  const stone = canvas.lit('#cfc6b6');
  const foot = 540;
  const columns = random.times(8, i => `M${Math.round(252 + i * 56.6)} 440V${foot}`);
  // Each step is 18 wider than the one above and starts 9 further left, so the flight stays
  // centred on 450. The sixth ends at 624, level with the foot of the terrace.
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
  // The two groups run from -20 to 116 and from 770 to 906, on either side of the terrace, which
  // spans 170 to 730.
  const side = (x: number) =>
    firs(
      canvas,
      random.times(5, i => [x + i * 34, 585 + (i % 2) * 12]),
      190,
      canvas.lit('#2f5a48', 0.04),
    );
  // The mist reaches from 425 to 575, and the ground, painted after it from 560 down, cuts off its
  // lower edge.
  return [
    sky(canvas, 420),
    mountains(canvas, { foot: 520, rise: 330, color: rock.grey, distance: 0.62, peaks: 3, snow: 0.4 }),
    mountains(canvas, { foot: 570, rise: 190, color: rock.green, distance: 0.4, peaks: 4 }),
    firs(canvas, alongLine(random, spots('-20 540 920 540'), 40), 110, canvas.lit('#3b6a52', 0.28)),
    mist(canvas, 500, 150, 0.6),
    box(0, 560, width, 130, canvas.fade(canvas.lit('#8c9a6b', 0.2), canvas.lit('#6b7a52'))),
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
  // One line serves both the row of trees and the outline of the ground, so a change here moves
  // them together. The church has its own fixed numbers and would not follow.
  const hill = spots('-40 590 150 555 360 508 520 506 700 540 940 600');
  return [
    sky(canvas, 430),
    mountains(canvas, { foot: 560, rise: 330, color: rock.grey, distance: 0.44, peaks: 3, snow: 0.5 }),
    mountains(canvas, { foot: 590, rise: 130, color: rock.green, distance: 0.34, peaks: 4, rough: 0.07 }),
    firs(canvas, alongLine(random, hill, 12), 40, canvas.lit('#3b6a52', 0.15)),
    fill(outline(spots('430 512 430 420 490 352 650 352 650 512')), white),
    box(490, 410, 160, 104, darker(white, 0.12)),
    fill(outline(spots('482 416 470 384 482 344 640 344 664 416')), roof),
    windows(canvas, 500, 428, 146, 64, 4, 1),
    box(396, 318, 72, 196, white),
    box(446, 318, 22, 196, darker(white, 0.16)),
    fill(outline(spots('388 320 432 190 476 320')), roof),
    stroke('M432 192v-30m-9 10h18', canvas.lit('#d9a24a'), 4),
    disc(430, 352, 14, darker(roof, 0.3)),
    box(416, 452, 30, 62, darker(roof, 0.35)),
    fill(below(hill), canvas.fade(canvas.lit('#8fb45c'), canvas.lit('#5f8a4a'))),
    stroke('M430 514Q400 570 470 600T420 690', canvas.lit('#e2d3b4'), 26, 0.8),
    birds(canvas, 620, 210),
  ];
}

export const temple = { east: easternTemple, west: countryChurch };

export function castle(canvas: Canvas): string[] {
  const { random } = canvas;
  const stone = canvas.lit(random.pick(['#d8cbb2', '#c9c4b8', '#e0d0b0']), 0.08);
  const roof = canvas.lit(random.pick(['#4d6580', '#a3503a', '#4c5a62']), 0.05);
  // Walls run from top down to 470, so top has to be less than that. With 392, 236, 40 and 92 the
  // roof peaks at 412, 144 and its eaves lie at 385 and 439, 7 beyond the wall. The darker pieces
  // shade the right side.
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
  // Teeth 11 wide stand every 20, leaving gaps of 9. They are 14 tall from 350, so they reach 2
  // into the wall, which begins at 362, and no line shows between.
  const battlements = panes(
    random.times(13, i => [326 + i * 20, 350]),
    11,
    14,
  );
  const hill = spots('-40 600 120 560 260 480 420 448 560 452 690 500 800 570 940 600');
  // The slim turrets come before the keep and the thick ones after it, which sets one pair behind
  // and the other in front. The hill covers the foot of the gate, and the trees follow its line
  // lowered by 34, so they stand on the slope below the ridge.
  const scenery = [
    mountains(canvas, { foot: 590, rise: 300, color: rock.grey, distance: 0.62, peaks: 4, snow: 0.35 }),
    turret(392, 236, 40, 92),
    turret(510, 262, 36, 82),
    box(326, 362, 250, 120, stone),
    fill(battlements, stone),
    box(410, 300, 116, 170, lighter(stone, 0.1)),
    fill(outline(spots('402 302 430 250 506 250 534 302')), roof),
    windows(canvas, 418, 312, 100, 90, 4, 2),
    turret(306, 310, 48, 96),
    turret(560, 326, 44, 88),
    fill('M448 470v-34a20 20 0 0 1 40 0v34z', darker(stone, 0.65)),
    fill(below(hill, 590), canvas.fade(canvas.lit('#5d8a58'), canvas.lit('#345c48'))),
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
    firs(canvas, alongLine(random, spots('-20 588 920 588'), 46), 64, canvas.lit('#244a3b', 0)),
  ];
  return [
    sky(canvas, 430),
    birds(canvas, 650, 190),
    waterBelow(canvas, 588, scenery, { color: '#2a6f7f', mirrored: 0.6 }),
  ];
}

export function market(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const cloth = random.pick(['#c7493a', '#2f7a6c', '#e0a63f', '#3f6a94']);
  const wood = '#9a6a42';
  // An odd number of stripes gives both ends the cloth colour. The upper edge is drawn in to 86
  // percent of its distance from 450, so the first stripe starts at 114.6 on top and 60 below. The
  // flap begins 1 above the stripe's lower edge so that no seam shows.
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
  const heaps = random.times(4, () => {
    const color = random.pick(fruits);
    // Rows hold 7, 6 and 5 discs, 18 in all. The inner term is the index at which a row begins, 0,
    // 7 or 13, so i = 7 gives x 30 and i = 13 gives x 40, each row half a step further in.
    const heap = random.times(18, i => {
      const row = i < 7 ? 0 : i < 13 ? 1 : 2;
      const x = 20 + (i - (row && row * 6 + 1) + row * 0.5) * 20;
      return (
        disc(x, -4 - row * 13, 12, i % 3 ? color : lighter(color, 0.16)) +
        disc(x - 3, -8 - row * 13, 3, '#ffffff', 0.35)
      );
    });
    // Reversed so that the lowest row is painted last and lies in front.
    return stamp(canvas, heap.reverse());
  });
  // A heap is drawn for a crate 160 wide, hence the division. It reaches about 8 below the crate's
  // top edge, where the box painted after it hides the overlap.
  const crate = (x: number, y: number, wide: number) =>
    [
      random.pick(heaps)(x, y, 0, wide / 160),
      box(x, y, wide, 42, lighter(wood, 0.2), 1, 3),
      box(x, y + 13, wide, 3, darker(wood, 0.3), 0.6),
      box(x, y + 28, wide, 3, darker(wood, 0.3), 0.6),
    ].join('');
  const light = canvas.glow([
    [0, '#ffe0a0', 0.75],
    [1, '#ffe0a0', 0],
  ]);
  const bulbs = random.times(5, i => {
    const x = 170 + i * 140;
    return stroke(`M${x} 214v38`, '#4a4038', 2.5) + disc(x, 268, 74, light) + disc(x, 262, 12, '#fff3cf');
  });
  // The haze is laid over the houses before the stall is drawn, which sets them back. The awning
  // comes last and covers the tops of the posts, which start at the same height of 120.
  return [
    sky(canvas, 500),
    ...random.times(4, i =>
      gableHouse(canvas, (i % 2) * 160 + (i > 1 ? 640 : -70), 520, 156, random.between(260, 340), random.pick(paints)),
    ),
    box(0, 0, width, height, mood.haze, 0.42),
    box(0, 520, width, 160, canvas.lit('#a99c8a')),
    box(96, 214, 708, 330, darker(canvas.lit('#5c4030'), 0.25), 0.94),
    ...bulbs,
    box(92, 120, 14, 500, wood),
    box(794, 120, 14, 500, wood),
    ...random.times(4, i => crate(122 + i * 167, 408, 154)),
    ...random.times(4, i => crate(110 + i * 173, 516, 162)),
    box(84, 556, 732, 74, canvas.fade(wood, darker(wood, 0.35))),
    ...stripes,
  ];
}
