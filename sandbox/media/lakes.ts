/*
 * Composes lake and river pictures as back to front lists of SVG strings, with random choices
 * taken from the canvas. The lake hands its whole shore scene to waterBelow and finishes with
 * either a wooded bank or a jetty in front. The river picks between a waterfall and a winding
 * valley. Firs and banks share point lists where possible, so that trees stand on the ground drawn
 * for them.
 */
import { below, box, type Canvas, curve, fill, height, oval, type Spot, spots, stroke, width } from './canvas';
import { darker, lighter } from './color';
import { person } from './houses';
import { hillLine, mountains, rock } from './mountains';
import { mist, sky } from './sky';
import { alongLine, firs } from './trees';
import { waterBelow } from './water';

/** A bank in the foreground with firs that frame the picture. */
function foreshore(canvas: Canvas): string {
  const { random } = canvas;
  const color = canvas.lit('#24443a', 0);
  // Pairs of x and y running downhill from left to right, with both ends outside the picture.
  const bank = spots('-40 560 90 585 260 628 430 652 640 668 940 690');
  // Only the first four points carry trees, so the firs stop at x 430 and the right half keeps its
  // view of the lake. The bank is filled after them and covers their feet.
  const feet = alongLine(random, bank.slice(0, 4), 9);
  return firs(canvas, feet, 170, color) + fill(below(bank), canvas.fade(color, darker(color, 0.4)));
}

/** A wooden landing stage with a boat beside it. */
function jetty(canvas: Canvas): string {
  const wood = canvas.lit('#a37a55', 0.02);
  // The power 1.55 spreads the planks apart towards the viewer: the first gap is about 3 and the
  // last about 21, with the final plank near y 675.
  const planks = Array.from({ length: 15 }, (_, i) => {
    const y = 478 + i ** 1.55 * 3.3;
    // Planks widen with y and stick out slightly beyond the deck, whose half width grows from 20
    // to 116.
    const half = 20 + (y - 470) * 0.5;
    return `M${Math.round(450 - half)} ${Math.round(y)}H${Math.round(450 + half)}`;
  });
  // Places a pair of posts 4 further out than the plank ends at the same y, each centred
  // vertically on y. For y 600 and height 66 they stand at x 361 and 539 and reach from 567 to
  // 633.
  const posts = (y: number, tall: number) => {
    const half = 24 + (y - 470) * 0.5;
    const post = (x: number) => box(x - 5, y - tall * 0.5, 10, tall, darker(wood, 0.4), 1, 3);
    return post(450 - half) + post(450 + half);
  };
  const boat = canvas.lit(canvas.random.pick(['#c8553d', '#2f7a7c', '#e0a63f']));
  // The boat is complete before the jetty starts, and the posts come last so that they stand in
  // front of the planks. Their heights grow with y to keep the perspective.
  return [
    oval(700, 574, 120, 12, canvas.mood.shadow, 0.35),
    fill(
      'M580 536Q700 566 822 532Q800 580 756 584H640Q600 580 580 536Z',
      canvas.fade(lighter(boat, 0.1), darker(boat, 0.3)),
    ),
    fill('M580 536Q700 566 822 532Q700 556 580 536Z', canvas.lit('#f3e6cf')),
    stroke('M640 548L610 500M760 546L800 496', canvas.lit('#d9b98a'), 5),
    fill('M430 474H470L566 690H334Z', canvas.fade(lighter(wood, 0.25), wood)),
    stroke(planks.join(''), darker(wood, 0.5), 2.5, 0.5),
    posts(486, 30),
    posts(530, 44),
    posts(600, 66),
  ].join('');
}

export function lake(canvas: Canvas): string[] {
  const { random } = canvas;
  const shore = 405;
  // Green is listed twice, so the autumn tone is the rarer result; the rock colour below is
  // weighted likewise.
  const wood = canvas.lit(random.pick(['#33604c', '#33604c', '#b3823c']), 0.22);
  const line = hillLine(random, shore - 14, 10, 9);
  const color = random.pick([rock.grey, rock.grey, rock.brown]);
  // Built before the returned list, so its random draws come before those made for the sky,
  // although the sky is painted first. Both ranges share one rock colour and differ in distance.
  // The wooded strip is filled only down to shore, where the water begins.
  const scenery = [
    mountains(canvas, { foot: shore, rise: 190, color, distance: 0.68, peaks: 5 }),
    mountains(canvas, {
      foot: shore,
      rise: random.between(240, 320),
      color,
      distance: 0.22,
      peaks: random.pick([2, 3, 4]),
      snow: random.between(0.3, 0.7),
      mist: 0.5,
    }),
    firs(canvas, alongLine(random, line, 64), 36, wood),
    fill(below(line, shore), wood),
  ];
  // The mist follows the water so that it lies over the shoreline, and the foreground covers both.
  return [
    sky(canvas, shore),
    waterBelow(canvas, shore, scenery, {
      color: random.pick(['#1f7f8c', '#2a6f94', '#2b8077', '#1a8f9a']),
      mirrored: 0.62,
    }),
    mist(canvas, shore, 44, 0.5),
    random.chance(0.5) ? foreshore(canvas) : jetty(canvas),
  ];
}

function valley(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const start = random.between(400, 500);
  // Both banks are given relative to start, and their points pair up by y. The river is 6 wide at
  // 436, 110 at 516 and 430 at 690, so points should be changed in pairs.
  const left = spots('-3 436 60 452 -90 478 -20 516 10 560 -190 620 -240 690', start);
  const right = spots('3 436 96 452 -30 478 90 516 170 560 110 620 190 690', start);
  const grass = canvas.lit('#6f9a5b', 0.1);
  // Plants a level row, with both ends at the same y. Rows lower in the picture are called with
  // taller trees and a smaller distance.
  const trees = (from: number, to: number, y: number, count: number, tall: number, distance: number) =>
    firs(
      canvas,
      alongLine(
        random,
        [
          [from, y],
          [to, y],
        ],
        count,
      ),
      tall,
      canvas.lit('#34604c', distance),
    );
  // The river outline follows the left bank down and the reversed right bank up. slice(1) drops
  // the leading M of the second curve so that it continues the path instead of starting a new one.
  // The rows of trees break off on either side of start to leave the water open.
  return [
    sky(canvas, 410),
    mountains(canvas, {
      foot: 450,
      rise: 290,
      color: rock.grey,
      distance: 0.5,
      peaks: random.pick([2, 3, 4]),
      snow: 0.5,
    }),
    mountains(canvas, { foot: 470, rise: 120, color: rock.green, distance: 0.36, peaks: 5 }),
    box(0, 432, width, height - 432, canvas.fade(canvas.lit('#7fa869', 0.42), darker(grass, 0.25))),
    trees(-20, start - 60, 446, 24, 42, 0.3),
    trees(start + 110, 920, 446, 24, 42, 0.3),
    fill(
      `${curve(left)}L${curve([...right].reverse()).slice(1)}Z`,
      canvas.fade(mood.sky[2], canvas.lit('#6fb3c2'), canvas.lit('#2c7f97')),
    ),
    stroke(curve(left) + curve(right), lighter(grass, 0.45), 3, 0.5),
    trees(-20, start - 190, 512, 9, 90, 0.12),
    trees(start + 260, 920, 512, 8, 90, 0.12),
    trees(-20, 150, 650, 6, 200, 0),
    trees(760, 920, 650, 6, 200, 0),
  ];
}

function waterfall(canvas: Canvas): string[] {
  const { random } = canvas;
  const stone = canvas.lit('#59636a', 0.12);
  const moss = canvas.lit('#7ba352', 0.05);
  const x = random.between(410, 490);
  const columns = random.times(
    38,
    i => `M${i * 25 + random.int(-7, 7)} ${random.int(250, 290)}V${random.int(470, 535)}`,
  );
  const ledge = spots('-40 262 120 246 260 258 380 240 470 250 560 238 700 256 820 244 940 258');
  // The fall widens from 124 at the lip to 156 at y 540. That is below the water level of 530, so
  // the water painted afterwards hides its foot.
  const fall = `M${x - 62} 246Q${x} 236 ${x + 62} 246L${x + 78} 540H${x - 78}Z`;
  // Threads start within 58 of the centre, inside the lip's 62, and the longest ends at 380 plus
  // 150, exactly at the water level.
  const threads = random.times(
    22,
    () => `M${Math.round(x + random.between(-58, 58))} ${random.int(246, 380)}v${random.int(50, 150)}`,
  );
  const spray = canvas.glow([
    [0, '#ffffff', 0.85],
    [1, '#ffffff', 0],
  ]);
  // The moss band uses the ledge as its upper edge and the same points, each lowered by 14 to 44
  // and reversed, as its lower edge. The spray follows the water to soften the line where the fall
  // meets it, and the figure comes after the left bank it stands on.
  return [
    sky(canvas, 300),
    mountains(canvas, { foot: 290, rise: 170, color: rock.grey, distance: 0.55, peaks: 4, snow: 0.6 }),
    fill(below(ledge), canvas.fade(lighter(stone, 0.12), darker(stone, 0.4))),
    stroke(columns.join(''), darker(stone, 0.55), 7, 0.35),
    fill(
      `${curve(ledge)}L${curve(ledge.map(([at, y]): Spot => [at, y + random.between(14, 44)]).reverse()).slice(1)}Z`,
      moss,
    ),
    fill(fall, canvas.fade('#eef8fa', '#ffffff', canvas.lit('#d3ecf2'))),
    stroke(threads.join(''), canvas.lit('#8fc3d4'), 4, 0.5),
    waterBelow(canvas, 530, [], { color: '#2a8396' }),
    oval(x, 536, 190, 50, spray),
    oval(x - 60, 510, 120, 60, spray),
    oval(x + 70, 506, 120, 56, spray),
    fill(below(spots('-40 540 90 548 190 590 270 640 330 700')), canvas.fade(moss, darker(moss, 0.45))),
    fill(below(spots('640 700 690 620 770 570 860 546 940 540')), canvas.fade(moss, darker(moss, 0.45))),
    person(canvas, 206, 606, 58),
  ];
}

/**
 * Four times in ten the waterfall is drawn, otherwise the valley.
 */
export const river = (canvas: Canvas) => (canvas.random.chance(0.4) ? waterfall(canvas) : valley(canvas));
