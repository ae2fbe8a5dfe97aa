/*
 * Draws three flat things as lists of SVG fragments: a card with a QR code, a booking sheet and a
 * route map. Fragments go from back to front, since later ones cover earlier ones. The sheet and
 * the map draw from the canvas's random generator, so adding or moving a draw changes the picture
 * of a given seed. The card uses no random numbers; its seed is the text in the code.
 */
import type { Random } from '../random';
import { box, type Canvas, curve, disc, fill, group, height, outline, type Spot, spots, stroke, width } from './canvas';
import { darker, lighter, mix } from './color';
import { panes } from './houses';
import { qrCode, side } from './qr_code';

/** The QR code of a text, `size` units wide with its quiet border. */
function codeOf(text: string, x: number, y: number, size: number, color: string): string {
  const rows = qrCode(text).map((row, i) => row.map((isDark, j) => (isDark ? `M${j} ${i}h1v1h-1z` : '')).join(''));
  // The border is four modules on each side, hence the 8. With a side of 33, a size of 656 gives
  // 656 / 41 = 16 units a module, and 128 gives about 3.12.
  const scale = size / (side + 8);
  return (
    box(x, y, size, size, '#ffffff', 1, 6) +
    `<path d="${rows.join('')}" fill="${color}" shape-rendering="crispEdges" transform="translate(${x + 4 * scale} ${y + 4 * scale})scale(${scale.toFixed(3)})"/>`
  );
}

/** A square card with the QR code of the seed. */
export const qrcode = (_canvas: Canvas, seed: string) => [
  box(0, 0, width, height, '#ffffff'),
  codeOf(seed, 122, 10, 656, '#1d2530'),
];

/** Bars in the place of written lines. */
function writing(random: Random, x: number, y: number, wide: number, lines: number, color: string): string {
  return random.times(lines, i => box(x, y + i * 22, wide * random.between(0.55, 1), 9, color, 1, 4)).join('');
}

/** A booking confirmation, filling the tall middle of the picture. */
export function document(canvas: Canvas, seed: string): string[] {
  const { random } = canvas;
  const brand = random.pick(['#2f6a94', '#2f7a6c', '#c8553d', '#46557f']);
  const ink = '#c9ced6';
  const dark = '#7d8794';
  const icon = random.pick([
    // An aeroplane, a bed, a ticket.
    'M0-26Q6-26 7-8L34 10V18L7 10L5 26L13 32V37L0 33L-13 37V32L-5 26L-7 10L-34 18V10L-7-8Q-6-26 0-26Z',
    'M-34-18h8v20h60v22h-8v-10h-52v10h-8zM-20-14h18q6 0 6 6v6h-24zM10-12h12q12 0 12 10h-24z',
    'M-36-20h72v12a8 8 0 0 0 0 16v12h-72v-12a8 8 0 0 0 0-16z',
  ]);
  const rows = random.times(4, i => {
    const y = 232 + i * 46;
    return (
      box(262, y, 60, 9, ink, 1, 4) +
      box(350, y, random.between(90, 170), 11, dark, 1, 5) +
      box(262, y + 26, 376, 1, '#e6e9ee')
    );
  });
  // 34 slots from 262 to 466.6, 6.2 apart. The filter below keeps each with a chance of 0.62,
  // which leaves uneven gaps like those of a barcode.
  const bars: Spot[] = random.times(34, i => [262 + i * 6.2, 566]);
  // The white sheet, 456 by 640 at 222 14, is exactly the view that pictures.ts gives this kind.
  // Change both together, or the picture cuts into the sheet or shows the ground around it.
  return [
    box(0, 0, width, height, '#dfe4e8'),
    box(226, 22, 456, 640, '#1d2530', 0.12, 12),
    box(222, 14, 456, 640, '#ffffff', 1, 12),
    fill('M222 26a12 12 0 0 1 12-12H666a12 12 0 0 1 12 12V130H222Z', canvas.fade(lighter(brand, 0.08), brand)),
    group([fill(icon, '#ffffff')], 'translate(292 72)'),
    box(352, 50, 190, 16, '#ffffff', 0.95, 7),
    box(352, 80, 120, 9, '#ffffff', 0.6, 4),
    box(262, 160, 150, 17, dark, 1, 7),
    box(262, 190, 230, 9, ink, 1, 4),
    ...rows,
    writing(random, 262, 430, 220, 5, ink),
    codeOf(seed, 510, 416, 128, '#1d2530'),
    fill(
      panes(
        bars.filter(() => random.chance(0.62)),
        4,
        48,
      ),
      '#39424f',
    ),
    group(
      [
        `<circle r="44" fill="none" stroke="${brand}" stroke-width="4"/><circle r="35" fill="none" stroke="${brand}" stroke-width="2"/>`,
        stroke('M-18 2l12 13l24-28', brand, 8),
      ],
      'translate(572 590)rotate(-14)',
    ),
  ];
}

/** A hand-drawn map with a route on it. */
export function map(canvas: Canvas): string[] {
  const { random } = canvas;
  const [land, sea, green] = random.pick([
    ['#f3e9d2', '#a9d3dc', '#cfdca8'],
    ['#eef0e2', '#9cc9dc', '#bcd6a4'],
    ['#f6e6d0', '#b4d4cf', '#d9d59c'],
  ]) as [string, string, string];
  // Nine points from x -40 to 936 pass both edges of the 900 wide view, so the ends of the curve
  // stay out of sight.
  const coast: Spot[] = random.times(9, i => [
    -40 + i * 122,
    500 + Math.sin(i * 1.3 + random.between(0, 2)) * 60 + random.between(-24, 24),
  ]);
  // Stops are 150 apart and each shifts by at most 30, so the route runs from left to right.
  const stops: Spot[] = random.times(5, i => [
    150 + i * 150 + random.between(-30, 30),
    300 + Math.sin(i * 1.7 + random.between(0, 1)) * 130,
  ]);
  // After slice(1), index i means the stop before spot. Between the two goes a point halfway
  // across, up to 60 off the height of the later stop, so five stops give nine points.
  const route = curve([
    stops[0] as Spot,
    ...stops
      .slice(1)
      .flatMap((spot, i) => [[((stops[i] as Spot)[0] + spot[0]) / 2, spot[1] + random.between(-60, 60)] as Spot, spot]),
  ]);
  const peak = (x: number, y: number, size: number) =>
    fill(outline(spots('-1 0 0 -1.2 1 0', x, y, size)), darker(green, 0.18)) +
    fill(outline(spots('0 -1.2 1 0 0.15 0', x, y, size)), darker(green, 0.34)) +
    fill(outline(spots('-0.3 -0.84 0 -1.2 0.3 -0.84 0 -0.7', x, y, size)), '#ffffff');
  const pin = ([x, y]: Spot, i: number) =>
    `<g transform="translate(${Math.round(x)} ${Math.round(y)})">${fill('M0 0Q-26-28-26-46A26 26 0 0 1 26-46Q26-28 0 0Z', i === 0 ? '#2f7a6c' : '#e2573b')}${disc(0, -46, 10, '#ffffff')}</g>`;
  // The wider band comes first, or it would cover the narrower one. Each path drops to 700, below
  // the view, before it closes.
  const shores = [26, 14].map((far, i) =>
    fill(`${curve(coast.map(([x, y]): Spot => [x, y - far]))}V700H-40Z`, mix(land, sea, 0.3 + i * 0.3)),
  );
  // The sea follows the river, the hills and the shore bands to hide what reaches into it; route
  // and pins come after it.
  return [
    box(0, 0, width, height, land),
    ...random.times(6, () =>
      fill(
        `M${random.int(0, 800)} ${random.int(20, 380)}q${random.int(60, 140)}-${random.int(20, 80)} ${random.int(150, 260)} 20t-60 110t-170-20t-30-110z`,
        green,
        0.55,
      ),
    ),
    stroke(
      curve([
        [random.between(300, 600), -20],
        [random.between(300, 600), 120],
        [random.between(200, 700), 260],
        [random.between(300, 600), 400],
        [random.between(300, 600), 560],
      ]),
      sea,
      13,
    ),
    ...random.times(9, () => peak(random.between(60, 840), random.between(90, 400), random.between(20, 40))).sort(),
    ...shores,
    fill(`${curve(coast)}V700H-40Z`, sea),
    stroke(
      random.times(12, () => `M${random.int(20, 860)} ${random.int(590, 660)}q10-8 20 0t20 0`).join(''),
      lighter(sea, 0.5),
      4,
      0.8,
    ),
    stroke(route, '#ffffff', 15, 0.9),
    `<path d="${route}" fill="none" stroke="#e2573b" stroke-width="7" stroke-linecap="round" stroke-dasharray="2 16"/>`,
    ...stops.map(pin),
    group(
      [disc(0, 0, 42, '#ffffff', 0.85), fill('M0-34L9 0H-9Z', '#e2573b'), fill('M0 34L9 0H-9Z', '#7d8794')],
      'translate(800 90)rotate(18)',
    ),
  ];
}
