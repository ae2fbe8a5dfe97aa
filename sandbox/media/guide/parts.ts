import { createRequire } from 'node:module';
import type { icons } from 'lucide-react';
import type { PictureKind } from '../addresses';
import { box, disc, fill, group } from '../canvas';
import { drawPicture } from '../pictures';

// What the app's screens are made of, drawn small and simple for the pictures of the usage guide.

export const wide = 240;
export const tall = 460;

/** Left, top, width and height. */
export type Area = readonly [x: number, y: number, w: number, h: number];

export const ink = '#222';
export const soft = '#667080';
export const faint = '#a0a8b4';
export const blue = '#3c90ff';
export const pale = '#eaf3ff';
export const orange = '#ff7d2e';
export const line = '#e9edf3';
export const ground = '#f3f6fa';

interface Type {
  size?: number;
  color?: string;
  bold?: boolean;
  /** Which part of the text stands at x. */
  at?: 'start' | 'middle' | 'end';
}

/** One line of text; y is its middle. */
export const words = (text: string, x: number, y: number, { size = 9, color = ink, bold, at = 'start' }: Type = {}) =>
  `<text x="${x}" y="${y + size * 0.36}" font-size="${size}" fill="${color}"${bold ? ' font-weight="600"' : ''}${at === 'start' ? '' : ` text-anchor="${at}"`}>${text.replaceAll('<', '&lt;')}</text>`;

/** Text in lines of that many letters. */
export const paragraph = (text: string, x: number, y: number, letters: number, type: Type = {}) =>
  (text.match(new RegExp(`.{1,${letters}}`, 'gu')) ?? [])
    .map((part, i) => words(part, x, y + i * (type.size ?? 9) * 1.6, type))
    .join('');

export type IconName = keyof typeof icons;
const load = createRequire(import.meta.url);

/** One of the icons that the app uses too, around its middle. */
export function icon(name: IconName, x: number, y: number, size = 14, color = ink): string {
  // Loaded with the first picture: the server should start without waiting for thousands of icons.
  const { createElement }: typeof import('react') = load('react');
  const { renderToStaticMarkup }: typeof import('react-dom/server') = load('react-dom/server');
  const { icons }: typeof import('lucide-react') = load('lucide-react');
  return renderToStaticMarkup(createElement(icons[name], { x: x - size / 2, y: y - size / 2, size, color }));
}

/** A drawn photo, cut to its area. */
export function photo(kind: PictureKind, seed: string, [x, y, w, h]: Area, corner = 6) {
  const id = `p${x}-${y}`.replaceAll('.', '_');
  const drawing = drawPicture(kind, seed)
    .replace(
      / width="\d+" height="\d+"/,
      ` x="${x}" y="${y}" width="${w}" height="${h}" preserveAspectRatio="xMidYMid slice"`,
    )
    .replaceAll(/id="d(\d+)"/g, `id="${id}d$1"`)
    .replaceAll(/#d(\d+)(?=["')])/g, `#${id}d$1`);
  return `<clipPath id="${id}">${box(x, y, w, h, '#000', 1, corner)}</clipPath><g clip-path="url(#${id})">${drawing}</g>`;
}

export const panel = ([x, y, w, h]: Area, color = '#fff', corner = 8) => box(x, y, w, h, color, 1, corner);
/** A white card that stands out from a white page. */
export const card = ([x, y, w, h]: Area) => box(x - 0.5, y + 1, w + 1, h + 1, '#dfe6ef', 1, 9) + panel([x, y, w, h]);

export const button = (label: string, [x, y, w, h]: Area, color = blue, text = '#fff', size = 9) =>
  panel([x, y, w, h], color, h / 2) +
  words(label, x + w / 2, y + h / 2, { size, color: text, bold: true, at: 'middle' });
/** Small choices in a row, one of them taken. */
export const tags = (labels: string[], x: number, y: number, chosen: number) => {
  let left = x;
  return labels.map((label, i) => {
    const w = label.length * 8.5 + 12;
    const [color, text] = i === chosen ? [blue, '#fff'] : ['#fff', soft];
    left += w + 6;
    return (
      box(left - w - 6.5, y - 0.5, w + 1, 17, line, 1, 8.5) + button(label, [left - w - 6, y, w, 16], color, text, 8)
    );
  });
};

/** A heading with an optional link at the right. */
export const heading = (text: string, y: number, more = '') =>
  words(text, 12, y, { size: 11, bold: true }) + words(more, 228, y, { size: 8, color: faint, at: 'end' });

const statusBar =
  words('9:41', 14, 9, { size: 7.5, bold: true }) + box(212, 5, 15, 7, ink, 1, 2) + box(228, 7, 1, 3, ink);

/** Where to look on a screen. */
export interface Spot {
  area: Area;
  /** The finger taps here. */
  isTapped?: boolean;
  step?: number;
}

const hand = fill(
  'M9 3.500a3 3 0 0 1 6 0V14c.5-.9 1.400-1.400 2.500-1.400 1.300 0 2.300.8 2.700 1.900.5-.5 1.200-.8 2-.8 1.400 0 2.500 1 2.800 2.300.4-.2.8-.3 1.200-.3 1.600 0 2.800 1.300 2.800 2.900V24c0 6-4 10-10 10h-2.500c-3.500 0-6-1.300-8-4L2.600 22.500c-1-1.400-.7-3.200.6-4.200 1.300-.9 3-.7 4.100.4L9 20.500z',
  '#fff" stroke="#33415c" stroke-width="1.600" stroke-linejoin="round',
);

/** The hand comes from below, or from above where the screen ends. */
function finger([x, y, w, h]: Area): string {
  const isLow = y + h > tall - 34;
  const [tipX, tipY] = [x + Math.max(w * 0.7, w - 30), isLow ? y + 4 : y + h - 4];
  return [
    disc(tipX, tipY, 10, orange, 0.22),
    disc(tipX, tipY, 6, orange, 0.45),
    group([hand], isLow ? `matrix(1 0 0 -1 ${tipX - 12} ${tipY + 1})` : `translate(${tipX - 12} ${tipY - 1})`),
  ].join('');
}

const badge = (step: number, x: number, y: number) =>
  disc(x, y, 9, '#fff') +
  disc(x, y, 7.5, orange) +
  words(String(step), x, y, { size: 10, color: '#fff', bold: true, at: 'middle' });

function marks(spots: Spot[]): string[] {
  const grown = spots.map(({ area: [x, y, w, h], ...spot }) => ({ ...spot, x: x - 3, y: y - 3, w: w + 6, h: h + 6 }));
  const holes = grown.map(({ x, y, w, h }) => box(x, y, w, h, '#000', 1, 9));
  return [
    `<mask id="holes">${box(0, 0, wide, tall, '#fff')}${holes.join('')}</mask>`,
    `<rect width="${wide}" height="${tall}" fill="#10203a" opacity=".3" mask="url(#holes)"/>`,
    ...grown.map(({ x, y, w, h }) => box(x, y, w, h, `none" stroke="${orange}" stroke-width="2.500`, 1, 9)),
    ...grown.map(({ x, y, w, h, isTapped }) => (isTapped ? finger([x, y, w, h]) : '')),
    ...grown.map(({ x, y, step }) => (step ? badge(step, Math.max(12, x + 2), Math.max(12, y + 2)) : '')),
  ];
}

/** A screen of the app; what matters on it is lit. */
export function screen(parts: string[], ...spots: Spot[]): string {
  const drawing = [box(0, 0, wide, tall, '#fff'), ...parts, statusBar, ...(spots.length ? marks(spots) : [])];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${wide * 4}" height="${tall * 4}" viewBox="0 0 ${wide} ${tall}" font-family="system-ui,'Noto Sans CJK SC','Noto Sans SC',sans-serif">${drawing.join('')}</svg>`;
}
