import { createCanvas } from '@napi-rs/canvas';
import { Random } from '../random';

const side = 430;
const rays = 56;
/** How far from the middle a ray has its points. */
const points = [82, 100, 118, 136, 154, 172, 190];
/** The marks by which a phone finds the code. */
const marks = [-3 / 4, -1 / 4, 3 / 4].map(
  turn => [142 * Math.cos(turn * Math.PI), 142 * Math.sin(turn * Math.PI)] as const,
);

/** A round picture like the codes that open a page of the mini program. Each text has its own; no phone reads it. */
export function drawMiniProgramCode(text: string): Buffer {
  const random = new Random(text);
  const canvas = createCanvas(side, side);
  const context = canvas.getContext('2d');
  context.fillStyle = '#fff';
  context.fillRect(0, 0, side, side);
  context.translate(side / 2, side / 2);
  Object.assign(context, { strokeStyle: '#1d2530', fillStyle: '#1d2530', lineWidth: 8, lineCap: 'round' });

  for (let ray = 0; ray < rays; ray++) {
    const angle = (ray / rays) * 2 * Math.PI;
    const at = (distance: number) => [distance * Math.cos(angle), distance * Math.sin(angle)] as const;
    const isFree = (distance: number) =>
      marks.every(([x, y]) => Math.hypot(at(distance)[0] - x, at(distance)[1] - y) > 50);
    const dark = points.map(distance => isFree(distance) && random.int(0, 9) < 6);
    points.forEach((distance, i) => {
      if (!dark[i]) return;
      context.beginPath();
      context.moveTo(...at(distance));
      context.lineTo(...at(dark[i + 1] ? (points[i + 1] as number) : distance + 0.1));
      context.stroke();
    });
  }
  const disc = (x: number, y: number, radius: number, colour: string) => {
    context.fillStyle = colour;
    context.beginPath();
    context.arc(x, y, radius, 0, 2 * Math.PI);
    context.fill();
  };
  for (const [x, y] of marks) {
    disc(x, y, 36, '#1d2530');
    disc(x, y, 25, '#fff');
    disc(x, y, 14, '#1d2530');
  }
  disc(0, 0, 62, '#3c90ff');
  context.fillStyle = '#fff';
  context.beginPath();
  for (const [x, y] of [
    [-40, 24],
    [-10, -22],
    [8, 2],
    [18, -10],
    [40, 24],
  ] as const)
    context.lineTo(x, y);
  context.fill();
  return canvas.toBuffer('image/png');
}
