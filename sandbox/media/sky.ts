/*
 * Draws the air of a picture as SVG strings: the sky itself, mist, birds and curtains of light. A
 * scene passes in its canvas, whose mood supplies colours and whose random source scatters the
 * shapes. Gradients and glows are made on that canvas first and then used as fills. Later strings
 * cover earlier ones, so sky has to come first in a scene and the others are laid over it.
 */
import { box, type Canvas, curve, disc, fill, height, oval, type Spot, stroke, width } from './canvas';
import { mix } from './color';

function stars({ random }: Canvas, horizon: number): string {
  // The power 1.5 pulls heights towards 0, so stars gather near the top. The h0 is a line of no
  // length, which SVG shows as a dot only under a round or square line cap.
  const some = (count: number) =>
    random.times(count, () => `M${random.int(0, width)} ${Math.round(random.next() ** 1.5 * horizon)}h0`).join('');
  return stroke(some(70), '#ffffff', 2, 0.55) + stroke(some(22), '#ffffff', 3.4, 0.85);
}

/** A soft heap of cloud, flatter and wider towards its foot. */
function cloud({ random }: Canvas, x: number, y: number, wide: number, puff: string): string {
  const puffs = random.times(11, i => {
    // Low values are likelier, so puffs gather at the foot. With wide 200, a puff at up 0 has a
    // size of 32 to 60 and lies up to 100 aside; at up 1 that is 17.6 to 33 and 30.
    const up = random.next() ** 1.5;
    const size = wide * random.between(0.16, 0.3) * (1 - up * 0.45);
    const aside = random.between(-0.5, 0.5) * wide * (1 - up * 0.7);
    return oval(x + aside, y - up * wide * 0.2 + i * 0.5, size, size * 0.36, puff);
  });
  return puffs.join('');
}

/** Sky down to the horizon, with sun or moon and clouds. */
export function sky(canvas: Canvas, horizon: number, { isClear = false } = {}): string {
  const { random, mood } = canvas;
  const [top, middle, low] = mood.sky;
  const parts = [
    box(
      0,
      0,
      width,
      height,
      canvas.gradient([
        [0, top],
        [(horizon / height) * 0.62, middle],
        [horizon / height, low],
      ]),
    ),
  ];
  if (mood.dark) parts.push(stars(canvas, horizon * 0.8));

  const x = canvas.sunX;
  const y = mood.sunAt * height;
  const halo = canvas.glow([
    [0, mood.sun, 0.75],
    [0.25, mood.sun, 0.32],
    [1, mood.sun, 0],
  ]);
  parts.push(disc(x, y, mood.dark ? 130 : 290, halo), disc(x, y, mood.dark ? 21 : 32, mood.sun, 0.95));

  if (!isClear) {
    const white = mix(low, '#ffffff', mood.dark ? 0.1 : 0.7);
    const puff = canvas.glow([
      [0, white, mood.dark ? 0.22 : 0.6],
      [0.5, white, mood.dark ? 0.12 : 0.36],
      [1, white, 0],
    ]);
    const count = random.int(2, 4);
    // Each cloud starts in its own share of the width, which spreads them out. Lower ones are
    // wider: with horizon 400, at runs from 80 to 300 and the width from 206 to 360.
    const clouds = random.times(count, i => {
      const at = horizon * random.between(0.2, 0.75);
      return cloud(canvas, ((i + random.next()) * width) / count, at, 150 + at * 0.7, puff);
    });
    parts.push(...clouds);
  }
  return parts.join('');
}

/** A bank of mist lying across the picture. */
export function mist(canvas: Canvas, y: number, thick: number, strength = 0.7): string {
  const { haze } = canvas.mood;
  const band = canvas.gradient([
    [0, haze, 0],
    [0.5, haze, strength],
    [1, haze, 0],
  ]);
  return box(0, y - thick / 2, width, thick, band);
}

/** A few birds in the distance. */
export function birds({ random, mood }: Canvas, x: number, y: number): string {
  const wings = random.times(random.int(3, 6), () => {
    const size = random.between(5, 11);
    const place = `M${(x + random.between(-70, 70)).toFixed(0)} ${(y + random.between(-32, 32)).toFixed(0)}`;
    const half = `q${(size / 2).toFixed(0)} ${(-size * 0.7).toFixed(0)} ${size.toFixed(0)} 0`;
    return place + half + half;
  });
  return `<path d="${wings.join('')}" fill="none" stroke="${mood.shadow}" stroke-width="2" opacity=".6"/>`;
}

/** Curtains of light over the night sky. */
export function northernLights(canvas: Canvas): string {
  const { random } = canvas;
  const curtains = random.times(3, i => {
    const color = i === 1 ? '#8f7be0' : '#5ff0b0';
    const light = canvas.gradient([
      [0, color, 0],
      [0.55, color, 0.3],
      [0.86, color, 0.55],
      [1, color, 0],
    ]);
    const hem = random.times(
      8,
      j => [-60 + j * 146, 190 + i * 44 + Math.sin(j * 1.2 + i * 2) * 44 + random.between(-20, 20)] as Spot,
    );
    const top = hem.map(([x, y]): Spot => [x + 50, y - random.between(130, 210)]).reverse();
    // The hem runs left to right and the top was reversed, so putting L for the second curve's
    // opening letter joins both into one closed band.
    return fill(`${curve(hem)}L${curve(top).slice(1)}Z`, light);
  });
  return curtains.join('');
}
