/*
 * Supplies the table, plates and cutlery, and the means of repeating a small drawing. Pieces are
 * plain SVG strings, while stamp defines a drawing once on the canvas and returns a function that
 * refers to it. Table, fork and chopsticks have fixed places in the picture; plates, spreads and
 * stamps are placed by the caller.
 */
import { box, type Canvas, disc, fill, group, height, outline, type Spot, spots, stroke, width } from './canvas';
import { darker, lighter, mix } from './color';

export type Stamp = (x: number, y: number, turn?: number, size?: number) => string;

/** A small drawing around the origin that can be put down many times. */
export function stamp(canvas: Canvas, parts: string[]): Stamp {
  // The transform works from right to left: scale, turn, then move. Parts must therefore be drawn
  // round 0, 0, or they would swing away from the given place.
  const id = canvas.define(id => `<g id="${id}">${parts.join('')}</g>`);
  return (x, y, turn = 0, size = 1) =>
    `<use href="#${id}" transform="translate(${Math.round(x)} ${Math.round(y)})rotate(${Math.round(turn)})scale(${size.toFixed(2)})"/>`;
}

/** Spots spread evenly over a round area, as seeds in a sunflower. */
export function spread({ random }: Canvas, x: number, y: number, radius: number, count: number): Spot[] {
  const from = random.between(0, 6);
  return random.times(count, i => {
    // The square root gives each spot an equal area: with radius 150 and 44 spots the first lies
    // at 16 and the last at 149. The step of 2.4 radians is close to the golden angle, which keeps
    // spots from lining up in spokes. The shift of up to 6 each way can pass the radius.
    const far = radius * Math.sqrt((i + 0.5) / count);
    const angle = from + i * 2.4;
    return [x + Math.cos(angle) * far + random.between(-6, 6), y + Math.sin(angle) * far + random.between(-6, 6)];
  });
}

/** The table that everything stands on, seen from above. */
export function table(canvas: Canvas): string {
  const { random } = canvas;
  const top = random.pick(['#a9774e', '#7b563c', '#d8c3a2', '#4b5560', '#e9e3d8', '#5f7470']);
  // Wood is recognised by its colour, so a new wooden top in the list above must be added here
  // too, or it is drawn without planks.
  const isWood = ['#a9774e', '#7b563c', '#d8c3a2'].includes(top);
  const planks = isWood
    ? random.times(5, i => {
        const tone = mix(top, random.pick(['#000000', '#ffffff']), random.between(0.02, 0.08));
        const y = i * 135;
        const grain = random.times(5, () => {
          const at = y + random.between(14, 122);
          return `M-10 ${Math.round(at)}Q${random.int(150, 400)} ${Math.round(at + random.between(-9, 9))} 460 ${Math.round(at)}T910 ${Math.round(at)}`;
        });
        return (
          box(0, y, width, 135, tone) +
          stroke(grain.join(''), darker(top, 0.4), 1.6, 0.22) +
          box(0, y, width, 3, darker(top, 0.5), 0.5)
        );
      })
    : [box(0, 0, width, height, top)];
  const light = canvas.glow([
    [0, '#ffffff', 0.34],
    [1, '#ffffff', 0],
  ]);
  return planks.join('') + disc(230, 130, 560, light);
}

export function plate(canvas: Canvas, x: number, y: number, radius: number, color: string): string {
  const shade = canvas.glow([
    [0.75, '#1b1410', 0.5],
    [1, '#1b1410', 0],
  ]);
  // At radius 268 the inner rings are 257, 204 and 196. The rim shades from light to dark and the
  // well from dark to light, so one looks raised and the other sunken.
  return [
    disc(x + 14, y + 22, radius * 1.13, shade),
    disc(x, y, radius, canvas.fade(lighter(color, 0.35), darker(color, 0.14))),
    disc(x, y, radius * 0.96, color),
    disc(x, y, radius * 0.76, canvas.fade(darker(color, 0.16), color, lighter(color, 0.3))),
    disc(x, y, radius * 0.73, color),
  ].join('');
}

export function chopsticks(canvas: Canvas): string {
  const wood = canvas.random.pick(['#6b3a26', '#33302e', '#b98a5a']);
  const stick = (x: number) =>
    fill(outline(spots('0 90 10 90 7 590 3 590', x, 0)), wood) + box(x, 90, 10, 60, '#d9a24a');
  return group(
    [fill(outline(spots('764 108 774 108 778 604 770 604')), '#1b1410', 0.25), stick(748), stick(772)],
    'rotate(7 760 340)',
  );
}

export function fork(): string {
  const steel = '#d5d9dc';
  return group(
    [
      stroke('M780 270v330', '#1b1410', 12, 0.2),
      stroke('M772 260v330', steel, 11),
      fill('M748 120v90q0 50 24 50t24-50v-90h-6v84h-8v-84h-6v84h-8v-84h-6v84h-8v-84z', steel),
    ],
    'rotate(6 770 340)',
  );
}

export function leaf(color: string): string[] {
  // Gives parts for stamp, not a finished drawing, and is centred on 0, 0 for that reason.
  return [fill('M0-26Q17-8 0 26Q-17-8 0-26Z', color), stroke('M0-20V22', lighter(color, 0.35), 1.6, 0.7)];
}
