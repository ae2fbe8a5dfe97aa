/*
 * Paints two places to sleep, each as a list of pieces in which a later one covers an earlier one.
 * Both begin with the sky, give mountains and firs to waterBelow, and lay a foreground with fixed
 * coordinates over that view. Random choices come from the shared canvas.random, so adding or
 * moving a draw changes what later draws give.
 */
import { below, box, type Canvas, disc, fill, outline, oval, polyline, spots, stroke, width } from './canvas';
import { darker, lighter, mix } from './color';
import { glowing } from './houses';
import { mountains, rock } from './mountains';
import { sky } from './sky';
import { alongLine, firs } from './trees';
import { waterBelow } from './water';

/** A bedroom with a window as wide as the wall. */
export function hotel(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const wall = canvas.lit(random.pick(['#d9cdb8', '#c9b49a', '#b9c2bd', '#e3dccf']));
  const throwColor = canvas.lit(random.pick(['#c8694a', '#3f6a74', '#e0a63f', '#6b7f5a']));
  const linen = mix(canvas.lit('#fdfaf3'), '#ffffff', 0.3);
  const frame = canvas.lit('#4a3f38');
  // Side is 1 or -1, the way the folds run from x. With x 14 they stand at 14 to 98 on cloth from
  // 2 to 108; with x 886 they run back to 802 on cloth from 792 to 898.
  const curtain = (x: number, side: number) => {
    const folds = random.times(5, i => `M${x + i * 21 * side} 40V500`);
    const cloth = canvas.lit('#efe7d8');
    return box(side > 0 ? x - 12 : x - 94, 36, 106, 470, cloth) + stroke(folds.join(''), darker(cloth, 0.28), 7, 0.35);
  };
  // The glow comes first so that cord and shade lie on top of it. The cord ends at 268, inside the
  // shade that starts at 266, which leaves no gap.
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
    fill(outline(spots('-14 266 14 266 32 306 -32 306', x, 0)), mood.dark ? '#ffe3a8' : canvas.lit('#f6e6c4'));
  // The view is painted first and the room closes round it, with the frame from 458 to 472 over
  // the join to the floor at 470. Floorboards are 90 apart at the back and 190 in front, counted
  // from x 450, so the floor seems to recede. The bed builds up from its shadow to the cushions.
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
    box(0, 470, width, 210, canvas.fade(darker(canvas.lit('#a9794d'), 0.1), canvas.lit('#b98a5c'))),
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
    fill(outline(spots('222 500 678 500 800 690 100 690')), mood.shadow, 0.25),
    fill('M238 520Q236 470 262 468H638Q664 470 662 520L742 690H158Z', canvas.fade(linen, darker(linen, 0.1))),
    fill('M208 600Q450 570 692 600L742 690H158Z', throwColor),
    stroke('M206 612Q450 582 694 612M196 634Q450 604 704 634', lighter(throwColor, 0.4), 3, 0.7),
    stroke('M300 500Q330 540 296 586M600 500Q580 540 612 586M450 486Q462 530 446 572', darker(linen, 0.2), 4, 0.4),
    ...[262, 458].map(x =>
      fill(
        `M${x} 506Q${x - 16} 440 ${x + 22} 444Q${x + 90} 432 ${x + 158} 444Q${x + 194} 440 ${x + 178} 506Q${x + 90} 522 ${x} 506Z`,
        canvas.fade('#ffffff', darker(linen, 0.16)),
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

export function camp(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const cloth = random.pick(['#e8873a', '#d9583b', '#e3b23c', '#4f9a8f']);
  const shore = 400;
  const ground = spots('-40 520 180 500 420 512 640 500 940 528');
  const soil = canvas.lit('#4f7050', 0);
  const glow = canvas.glow([
    [0, '#ffd98a', 0.9],
    [0.4, '#ffb35a', 0.35],
    [1, '#ffb35a', 0],
  ]);
  // In the dark the cloth shines from the middle outwards, as if a lamp hung inside; by day it
  // merely fades from a lighter tone to its own.
  const inner = mood.dark
    ? canvas.glow([
        [0, '#fff0b8'],
        [0.55, mix(cloth, '#ffd27a', 0.55)],
        [1, cloth],
      ])
    : canvas.fade(lighter(cloth, 0.2), cloth);
  // The opening is painted whole, from 318 to 424, and the flap then covers its left part up to
  // 352 at the ground.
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
  const fire = [
    disc(660, 590, mood.dark ? 170 : 90, glow),
    stroke('M628 618L694 600M630 602L692 618', '#5a3a28', 12),
    fill('M660 540Q692 574 680 600Q660 618 640 600Q626 580 648 566Q646 552 660 540Z', '#f58a2c'),
    fill('M660 566Q676 584 668 600Q658 608 650 598Q644 586 660 566Z', '#ffe08a'),
  ];
  // The soil follows the tall firs and overlaps the line they stand on. Tent and fire come last,
  // since they stand on the soil.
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
    firs(canvas, alongLine(random, spots('-20 520 170 512'), 5), 290, canvas.lit('#25473b')),
    firs(canvas, alongLine(random, spots('740 512 920 520'), 5), 310, canvas.lit('#25473b')),
    fill(below(ground), canvas.fade(soil, darker(soil, 0.45))),
    ...tent,
    ...fire,
  ];
}
