/*
 * Draws one avatar as a list of SVG fragments in which later entries cover earlier ones. `avatar`
 * paints the background and then passes the same canvas to either `portrait` or `pet`, which
 * return their own lists to be spliced in. Both build a head around x 450 and share `eyes` and
 * `blush`. Colours and variants come from `canvas.random`, so the order of the draws is part of
 * what a seed stands for.
 */
import { box, type Canvas, disc, fill, group, height, oval, stroke, width } from './canvas';
import { darker, lighter } from './color';

const grounds = ['#f6c667', '#8ecae6', '#f4a896', '#a8d5ba', '#c3b1e1', '#f2d7b6', '#7fb7be', '#e7a0b4'];

/**
 * Here `x` is the middle between the eyes and `gap` is half their distance: `eyes(450, 346, 54)`
 * centres them at 396 and 504, where the glasses in `portrait` have their rims. The white glint
 * moves 4 to the right in both eyes instead of being mirrored, so the light seems to come from one
 * side.
 */
function eyes(x: number, y: number, gap: number): string {
  return [-gap, gap]
    .map(side => oval(x + side, y, 11, 14, '#2f2622') + disc(x + side + 4, y - 5, 4, '#ffffff'))
    .join('');
}

const blush = (x: number, y: number, gap: number) =>
  [-gap, gap].map(side => oval(x + side, y, 24, 15, '#f0796a', 0.35)).join('');

/**
 * Hair comes in two pieces because the head lies between them: `behind` is painted before the face
 * and `front` after it.
 */
type Hair = (color: string) => { behind: string; front: string };

/**
 * The shapes use fixed canvas coordinates that fit the head in `portrait`, so moving that head
 * means moving these too. For the curls, the back discs follow an arc over the head, while the
 * front ones run from x 340 to 560, with the sine lifting the middle ones from y 216 to about 191.
 */
const hairs: Hair[] = [
  // Long and parted.
  color => ({
    behind: fill('M296 330Q280 160 450 156Q620 160 604 330L622 560H278Z', color),
    front: fill('M318 330Q330 230 430 206Q470 250 582 330Q600 170 450 158Q300 170 318 330Z', color),
  }),
  // Short.
  color => ({
    behind: '',
    front: fill(
      'M312 320Q286 180 390 158Q520 120 590 220Q606 270 590 322Q580 270 548 246Q470 262 376 240Q326 262 312 320Z',
      color,
    ),
  }),
  // A bob with a fringe.
  color => ({
    behind: fill('M290 430Q270 158 450 152Q630 158 610 430Q590 462 560 440H340Q310 462 290 430Z', color),
    front: fill('M316 300Q318 176 450 168Q582 176 584 300Q520 268 450 272Q380 268 316 300Z', color),
  }),
  // A bun.
  color => ({
    behind: disc(450, 138, 62, color),
    front: fill('M312 330Q300 170 450 162Q600 170 588 330Q570 240 450 226Q330 240 312 330Z', color),
  }),
  // Curls.
  color => ({
    behind: [0, 1, 2, 3, 4, 5, 6, 7, 8]
      .map(i => disc(450 + Math.cos(3.3 + i * 0.4) * 152, 300 + Math.sin(3.3 + i * 0.4) * 130, 60, color))
      .join(''),
    front: [0, 1, 2, 3, 4, 5].map(i => disc(340 + i * 44, 216 - Math.sin((i * Math.PI) / 5) * 26, 40, color)).join(''),
  }),
];

function portrait(canvas: Canvas): string[] {
  const { random } = canvas;
  const skin = random.pick(['#f7d3b5', '#f2c6a0', '#e6b088', '#fbdfc6']);
  const shirt = random.pick(['#2f6a73', '#d9583b', '#f4efe2', '#46557f', '#e0a63f', '#6b8f5e']);
  const color = random.pick(['#2b2422', '#3d2c26', '#5a3b2a', '#1f2430']);
  const { behind, front } = random.pick(hairs)(color);
  // The repeated empty string gives plain portraits two of the five entries. The whole list is
  // built before one entry is picked, so an entry that drew from `random` or defined a gradient
  // would do so for unchosen extras as well.
  const extra = random.pick([
    '',
    '',
    // Glasses.
    `<g fill="none" stroke="#3a3230" stroke-width="7"><circle cx="396" cy="342" r="36"/><circle cx="504" cy="342" r="36"/><path d="M432 338q18-10 36 0"/></g>`,
    // A sun hat.
    oval(450, 232, 236, 40, '#e3c28a') +
      fill('M330 226Q330 112 450 108Q570 112 570 226Q450 252 330 226Z', '#ecd09c') +
      stroke('M332 214Q450 242 568 214', '#c8553d', 17),
    // A woollen cap.
    fill('M308 276Q300 122 450 118Q600 122 592 276Z', shirt) +
      box(298, 244, 304, 48, lighter(shirt, 0.3), 1, 22) +
      disc(450, 112, 34, lighter(shirt, 0.3)),
  ]);
  // The order hides the joins: the neck covers the collar, the face covers the top of the neck and
  // the inner halves of the ears, and `extra` comes last so that a hat lies over the hair.
  return [
    behind,
    fill('M216 690Q220 540 380 520H520Q680 540 684 690Z', canvas.fade(lighter(shirt, 0.1), darker(shirt, 0.16))),
    fill('M398 440H502V520Q450 574 398 520Z', darker(skin, 0.14)),
    oval(316, 356, 24, 32, skin),
    oval(584, 356, 24, 32, skin),
    fill('M318 330Q318 196 450 196T582 330Q584 486 450 492Q316 486 318 330Z', skin),
    front,
    blush(450, 396, 84),
    eyes(450, 346, 54),
    stroke('M378 306q18-12 36-3M486 303q18-9 36 3', color, 6),
    stroke('M444 372q6 8 12 0', darker(skin, 0.35), 5),
    stroke(random.pick(['M416 418q34 32 68 0', 'M422 420q28 20 56 0']), '#b8483c', 8),
    extra,
  ];
}

function pet(canvas: Canvas): string[] {
  const { random } = canvas;
  const fur = random.pick(['#e9a35b', '#f4efe6', '#8d7a6b', '#c9c2b8', '#d98a5a', '#4b4a52']);
  const inner = lighter(fur, 0.55);
  // The long and hanging ears are drawn around the origin and placed by their group. SVG applies
  // the rightmost transform first, so each ear turns about its own centre before it is moved.
  const ears = random.pick([
    // Pointed, round, long, hanging.
    fill('M286 300L292 140L420 214ZM614 300L608 140L480 214Z', fur) +
      fill('M312 256L314 180L376 218ZM588 256L586 180L524 218Z', '#f3b3a4'),
    disc(316, 214, 66, fur) + disc(584, 214, 66, fur) + disc(316, 214, 36, inner) + disc(584, 214, 36, inner),
    group([oval(0, 0, 40, 124, fur), oval(0, 6, 20, 96, '#f3b3a4')], 'translate(372 140)rotate(-10)') +
      group([oval(0, 0, 40, 124, fur), oval(0, 6, 20, 96, '#f3b3a4')], 'translate(528 140)rotate(10)'),
    group([oval(0, 0, 50, 112, darker(fur, 0.2))], 'translate(282 336)rotate(16)') +
      group([oval(0, 0, 50, 112, darker(fur, 0.2))], 'translate(618 336)rotate(-16)'),
  ]);
  // The ears precede the head so that its oval covers their roots; the pale muzzle must follow the
  // head and precede the nose and mouth.
  return [
    fill('M250 690Q250 520 450 510T650 690Z', darker(fur, 0.08)),
    ears,
    oval(450, 350, 188, 164, fur),
    oval(450, 420, 92, 68, inner),
    blush(450, 398, 122),
    eyes(450, 336, 76),
    fill('M428 382Q450 372 472 382Q466 406 450 408Q434 406 428 382Z', '#3a2a26'),
    stroke('M450 408v14M418 426q16 18 32-2q16 20 32 2', '#3a2a26', 6),
    stroke(`M330 ${402}l-62-10M330 420l-60 10M570 402l62-10M570 420l60 10`, darker(fur, 0.3), 4, 0.6),
  ];
}

/** A friendly face; it fills the middle square and survives being cut to a circle. */
export function avatar(canvas: Canvas): string[] {
  const { random } = canvas;
  const ground = random.pick(grounds);
  return [
    box(0, 0, width, height, canvas.fade(lighter(ground, 0.3), ground)),
    disc(450, 330, 280, lighter(ground, 0.4), 0.5),
    ...(random.chance(0.6) ? portrait(canvas) : pet(canvas)),
  ];
}
