import { Random } from '../random';
import { mix } from './color';
import { type Mood, type MoodName, moods } from './moods';

export const width = 900;
export const height = 675;

export type Spot = [x: number, y: number];

/** Spots written as "x y x y …", moved to a place and scaled there. */
export function spots(text: string, x = 0, y = 0, scale = 1): Spot[] {
  const numbers = text.split(' ').map(Number);
  return Array.from({ length: numbers.length / 2 }, (_, i) => [
    x + (numbers[2 * i] as number) * scale,
    y + (numbers[2 * i + 1] as number) * scale,
  ]);
}

/** The left upper corner and the size of what a picture shows of its canvas. */
export type View = [x: number, y: number, wide: number, tall: number];

type Stop = [at: number, color: string, opacity?: number];

const written = (value: number) => String(Math.round(value));

const pair = (x: number, y: number) => `${x}${y < 0 ? '' : ' '}${y}`;

/** A move to the first spot and steps to the others, which takes fewer letters than the places themselves. */
function trail(spots: Spot[]): string {
  const whole = spots.map(([x, y]) => [Math.round(x), Math.round(y)] as Spot);
  const steps = whole.slice(1).flatMap(([x, y], i) => {
    const [lastX, lastY] = whole[i] as Spot;
    return x === lastX && y === lastY ? [] : [pair(x - lastX, y - lastY)];
  });
  return `M${pair(...(whole[0] as Spot))}l${steps.join(' ').replaceAll(' -', '-')}`;
}

/** A closed outline with corners. */
export const outline = (spots: Spot[]) => `${trail(spots)}Z`;

/** An open line with corners. */
export const polyline = trail;

/** A curve through the middles between the spots, which pull it like a rope. */
export function curve(spots: Spot[]): string {
  const [first, ...rest] = spots as [Spot, ...Spot[]];
  const [lastX, lastY] = rest.at(-1) as Spot;
  const bends = rest.slice(0, -1).map(([x, y], i) => {
    const [nextX, nextY] = rest[i + 1] as Spot;
    return `Q${written(x)} ${written(y)} ${written((x + nextX) / 2)} ${written((y + nextY) / 2)}`;
  });
  return `M${written(first[0])} ${written(first[1])}${bends.join('')}L${written(lastX)} ${written(lastY)}`;
}

/** The land below a curve. */
export const below = (spots: Spot[], bottom = height) =>
  `${curve(spots)}V${written(bottom)}H${written((spots[0] as Spot)[0])}Z`;

const opacityOf = (opacity: number) => (opacity === 1 ? '' : ` opacity="${opacity.toFixed(2)}"`);

export const fill = (d: string, color: string, opacity = 1) => `<path d="${d}" fill="${color}"${opacityOf(opacity)}/>`;

export const stroke = (d: string, color: string, thick: number, opacity = 1) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${thick}" stroke-linecap="round" stroke-linejoin="round"${opacityOf(opacity)}/>`;

export const box = (x: number, y: number, w: number, h: number, color: string, opacity = 1, corner = 0) =>
  `<rect x="${written(x)}" y="${written(y)}" width="${written(w)}" height="${written(h)}" fill="${color}"${corner ? ` rx="${corner}"` : ''}${opacityOf(opacity)}/>`;

export const oval = (x: number, y: number, rx: number, ry: number, color: string, opacity = 1) =>
  `<ellipse cx="${written(x)}" cy="${written(y)}" rx="${written(rx)}" ry="${written(ry)}" fill="${color}"${opacityOf(opacity)}/>`;

export const disc = (x: number, y: number, r: number, color: string, opacity = 1) => oval(x, y, r, r, color, opacity);

export const group = (parts: string[], transform = '') =>
  `<g${transform && ` transform="${transform}"`}>${parts.join('')}</g>`;

/** One picture in the making: its chance, its light, and the gradients that its shapes refer to. */
export class Canvas {
  readonly random: Random;
  readonly mood: Mood;
  /** Where the sun or moon stands; it is always left of the middle, so faces on the left are lit. */
  readonly sunX: number;
  #definitions: string[] = [];

  constructor(seed: string, moodNames: readonly MoodName[]) {
    this.random = new Random(seed);
    this.mood = moods[this.random.pick(moodNames)];
    this.sunX = this.random.between(200, 420);
  }

  define(make: (id: string) => string): string {
    const id = `d${this.#definitions.length}`;
    this.#definitions.push(make(id));
    return id;
  }

  /** A gradient from top to bottom of the shape, or from left to right. */
  gradient(stops: Stop[], across = false): string {
    const id = this.define(
      id => `<linearGradient id="${id}"${across ? '' : ' x2="0" y2="1"'}>${stopsOf(stops)}</linearGradient>`,
    );
    return `url(#${id})`;
  }

  /** These colours from top to bottom, evenly spread. */
  fade(...colors: string[]): string {
    return this.gradient(colors.map((color, i) => [i / (colors.length - 1), color]));
  }

  /** A gradient from the middle of the shape outwards. */
  glow(stops: Stop[]): string {
    return `url(#${this.define(id => `<radialGradient id="${id}">${stopsOf(stops)}</radialGradient>`)})`;
  }

  /** A colour under this picture's light, and `distance` (0 to 1) away in its haze. */
  lit(color: string, distance = 0): string {
    return mix(mix(color, this.mood.light, this.mood.strength), this.mood.haze, distance);
  }

  /** A cut of the canvas, at times closer than at others. */
  someView(): View {
    const share = this.random.between(0.8, 1);
    const [x, y] = [this.random.between(0.2, 0.8), this.random.between(0.3, 0.9)];
    return [x * (1 - share) * width, y * (1 - share) * height, width * share, height * share];
  }

  finish(parts: string[], view: View, isMirrored = false): string {
    const [, , wide, tall] = view;
    const size = `width="${width}" height="${Math.round((width * tall) / wide)}" viewBox="${view.map(Math.round).join(' ')}"`;
    const drawing = isMirrored ? group(parts, `matrix(-1 0 0 1 ${width} 0)`) : parts.join('');
    return `<svg xmlns="http://www.w3.org/2000/svg" ${size}><defs>${this.#definitions.join('')}</defs>${drawing}</svg>`;
  }
}

const stopsOf = (stops: Stop[]) =>
  stops
    .map(
      ([at, color, opacity]) =>
        `<stop offset="${at}" stop-color="${color}"${opacity === undefined ? '' : ` stop-opacity="${opacity}"`}/>`,
    )
    .join('');
