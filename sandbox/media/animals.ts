/*
 * Draws animals in a landscape, each function returning a list of SVG pieces from back to front.
 * Later pieces cover earlier ones, so the order of a list is part of the drawing: it hides joints
 * and sets the animal into its surroundings. The animals stand at fixed coordinates, while
 * `canvas` supplies the light on many colours and the chance values that vary the scene. `animal`
 * at the end chooses which of them a canvas gets.
 */
import { below, box, type Canvas, disc, fill, group, height, oval, spots, stroke, width } from './canvas';
import { darker, lighter, mix } from './color';
import { hillLine, mountains, rock } from './mountains';
import { birds, sky } from './sky';
import { firs } from './trees';
import { waterBelow } from './water';

function puffin(canvas: Canvas): string[] {
  const { random } = canvas;
  // The line runs from -40 to 940, past both ends of the 0 to 900 over which the blades are
  // strewn, so the ground has no visible end at the sides.
  const grass = spots('-40 560 200 540 420 556 640 536 940 570');
  const green = canvas.lit('#7da355');
  // The grass comes after the bird and covers its feet, which begin at 560 while the grass line
  // passes near 550 there. Beak and eye follow the head they lie on. The 60 blades are joined into
  // one path; each starts between 560 and 640 and ends 28 higher, leaning a little to one side.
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
    fill(below(grass), canvas.fade(green, darker(green, 0.4))),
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

function whale(canvas: Canvas): string[] {
  const { mood } = canvas;
  // The light is applied once, and the shades of the tail are derived from the result, so they
  // change together.
  const skin = canvas.lit('#2c3f52');
  // The tail ends in a flat edge at 560. The shadow lies beneath it, and the white patch drawn
  // afterwards covers that edge, so the tail seems to rise out of the water. The short white
  // strokes over it are falling drops.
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
      canvas.fade(lighter(skin, 0.16), darker(skin, 0.35)),
    ),
    stroke('M300 306Q370 300 426 350M602 308Q536 304 480 352', lighter(skin, 0.45), 5, 0.4),
    fill('M330 566Q390 532 450 552Q520 530 580 566Q450 592 330 566Z', '#ffffff', 0.8),
    stroke('M396 380v40M414 430v60M506 400v44M488 450v50M300 356v30M616 356v26', '#ffffff', 5, 0.55),
    birds(canvas, 640, 180),
  ];
}

function panda(canvas: Canvas): string[] {
  const { random } = canvas;
  // Black and white do not go through `canvas.lit`, so the animal keeps its colours while the
  // bamboo and the background follow the light.
  const black = '#2b2d33';
  const white = '#fbf8f1';
  // Builds one stem with its joints and leaves as a single string. It is called for x 70, 190, 720
  // and 840, which leaves the middle free for the body, from 272 to 628.
  const bamboo = (x: number) => {
    const stem = canvas.lit('#7ba65a', 0.1);
    // Nine leaves hang 62 apart, from 60 down to 556. The leaf shape points right from its origin,
    // so a turn of 150 to 200 degrees sends the even ones to the left, and those are also the
    // darker ones.
    const leaves = random.times(9, i =>
      group(
        [fill('M0 0Q26-14 70 4Q28 14 0 0Z', i % 2 ? stem : darker(stem, 0.2))],
        `translate(${x} ${60 + i * 62})rotate(${i % 2 ? random.int(-20, 30) : random.int(150, 200)})`,
      ),
    );
    // The joints are 20 wide, like the stem, and lie 100 apart from 40 to 640. The leaves come
    // last, over both.
    return (
      stroke(`M${x} -10V690`, stem, 20) +
      stroke(random.times(7, i => `M${x - 10} ${40 + i * 100}h20`).join(''), darker(stem, 0.4), 4) +
      leaves.join('')
    );
  };
  // The figure is built around x 450: the eye patches at 388 and 512 are both 62 away from it and
  // turn by opposite angles. The front paws come after the bamboo stick, so that they close over
  // it and seem to hold it.
  return [
    box(0, 0, width, height, canvas.fade(canvas.lit('#dcebc9', 0.3), canvas.lit('#8fb874', 0.1))),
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

function fox(canvas: Canvas): string[] {
  const { random } = canvas;
  const coat = '#e07f34';
  const snow = canvas.lit('#f6f9fc', 0.03);
  // Made before the list, so its chance values are drawn ahead of those for the pieces below.
  // Moving it into the list would give the trees and flakes other values.
  const line = hillLine(random, 560, 16);
  // The far row has 26 firs 36 apart, the near one 15 taller firs 66 apart, and the snow then
  // covers their feet. The tail comes before the body, which hides where it is attached. The
  // flakes at the end are lines of no length: SVG shows these as dots only with round or square
  // line ends, so they depend on how `stroke` ends its lines.
  return [
    sky(canvas, 480, { isClear: true }),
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
    fill(below(line), canvas.fade(snow, darker(snow, 0.2))),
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
  // Both meadows start from this green. The far one is mixed with haze and the near one is not,
  // which sets them apart in depth.
  const green = canvas.lit('#8fb45c');
  // Thirteen steps of 0.4833 make a full turn, so 26 curls go round twice. Odd ones sit 10 further
  // out sideways: curl 0 has its centre at x 620, and curl 13, at nearly the same angle, at 630.
  // Every third curl, starting with the first, is darker.
  const curls = random.times(26, i =>
    disc(
      450 + Math.cos(i * 0.4833) * (170 + (i % 2) * 10),
      420 + Math.sin(i * 0.4833) * 112,
      44,
      i % 3 ? wool : darker(wool, 0.06),
    ),
  );
  // The small arcs begin well inside the wool oval, which reaches from 270 to 630 and from 304 to
  // 536.
  const inner = random.times(14, () => `M${random.int(330, 560)} ${random.int(350, 490)}a16 16 0 0 1 30 4`);
  // The legs start at 520 or 530, above the lower edge of the wool, so the wool drawn after them
  // hides their tops. The oval then covers the inner halves of the curls and leaves a bumpy rim.
  // The head is drawn around its own origin, enlarged and then moved: an ear at -60 lands at 286 -
  // 69 = 217.
  return [
    sky(canvas, 430),
    mountains(canvas, { foot: 470, rise: 250, color: rock.grey, distance: 0.5, peaks: 3, snow: 0.5 }),
    fill(below(hillLine(random, 440, 22)), canvas.fade(mix(green, canvas.mood.haze, 0.4), green)),
    fill(below(hillLine(random, 560, 18)), canvas.fade(lighter(green, 0.15), darker(green, 0.3))),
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
 * The choice uses the canvas's own chance values, before the chosen function draws any. An animal
 * named twice fills two of the four places: the fox in `east`, the whale in `west`. The lamb can
 * appear in both.
 */
export const animal = {
  east: (canvas: Canvas) => canvas.random.pick([panda, fox, lamb, fox])(canvas),
  west: (canvas: Canvas) => canvas.random.pick([puffin, whale, lamb, whale])(canvas),
};
