import { box, type Canvas, height, stroke, width } from './canvas';
import { mix } from './color';

interface Surface {
  /** The water's own colour, which shows more the nearer it is. */
  color?: string;
  /** How much of the scenery it mirrors. */
  mirrored?: number;
  bottom?: number;
}

/** Short level strokes, longer and thicker the nearer they are. */
function ripples({ random }: Canvas, y: number, bottom: number, color: string, opacity: number): string {
  const bands = [0, 1, 2].map(band => {
    const from = y + ((bottom - y) * band ** 1.4) / 4.2;
    const dashes = random.times(16 - band * 3, () => {
      const at = random.between(from + 3, from + ((bottom - y) * (band + 1)) / 3.6);
      const long = random.between(24, 80) * (1 + band * 1.3);
      return `M${random.int(-40, width)} ${Math.round(at)}h${Math.round(long)}`;
    });
    return stroke(dashes.join(''), color, 1.2 + band * 1.3, opacity);
  });
  return bands.join('');
}

/** The track of sun or moon on the water. */
function glitter({ random, mood, sunX }: Canvas, y: number, bottom: number): string {
  const dashes = random.times(34, () => {
    const share = random.next() ** 1.3;
    const wide = (8 + 46 * share) * random.between(0.4, 1.2);
    const x = sunX + random.between(-1, 1) * (10 + 60 * share) - wide / 2;
    return `M${Math.round(x)} ${Math.round(y + 3 + share * (bottom - y) * 0.9)}h${Math.round(wide)}`;
  });
  return stroke(dashes.join(''), mood.sun, 2.6, mood.dark ? 0.4 : 0.55);
}

/** The scenery, and below `y` a water surface that mirrors it. */
export function waterBelow(canvas: Canvas, y: number, scenery: string[], surface: Surface = {}): string {
  const { color = '#2f6f86', mirrored = 0.5, bottom = height } = surface;
  const { sky } = canvas.mood;
  const id = canvas.define(id => `<g id="${id}">${scenery.join('')}</g>`);
  const clip = canvas.define(id => `<clipPath id="${id}">${box(0, y, width, bottom - y, '#000')}</clipPath>`);
  const own = canvas.lit(color);
  const sheen = canvas.gradient([
    [0, sky[2]],
    [0.45, mix(sky[1], own, 0.35)],
    [1, mix(sky[0], own, 0.6)],
  ]);
  return [
    `<use href="#${id}"/>`,
    box(0, y, width, bottom - y, sheen),
    `<g clip-path="url(#${clip})">`,
    `<use href="#${id}" transform="matrix(1 0 0 -1 0 ${2 * y})" opacity="${mirrored}"/>`,
    box(
      0,
      y,
      width,
      bottom - y,
      canvas.gradient([
        [0, own, 0.05],
        [1, own, 0.55],
      ]),
    ),
    ripples(canvas, y, bottom, mix(sky[2], '#ffffff', 0.3), 0.3),
    glitter(canvas, y, bottom),
    '</g>',
    box(0, y - 1, width, 2, mix(sky[2], '#ffffff', 0.4), 0.5),
  ].join('');
}
