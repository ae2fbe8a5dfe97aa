/*
 * Builds a small SVG weather icon from a numeric code. The shapes are fixed strings or small
 * functions, and `drawn` layers them: sun or moon behind, then the cloud, then what falls from it.
 * Its tests run from exact codes to wide ranges, so their order decides the result.
 */
import { disc, fill, stroke } from './canvas';

const sun = (x: number, y: number, r: number) => {
  const rays = [0, 45, 90, 135, 180, 225, 270, 315].map(turn => {
    const [cos, sin] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)];
    const place = (far: number) => `${(x + cos * far).toFixed(1)} ${(y + sin * far).toFixed(1)}`;
    return `M${place(r * 1.45)}L${place(r * 1.85)}`;
  });
  return stroke(rays.join(''), '#ffb52e', 4) + disc(x, y, r, '#ffb52e');
};

const moon = fill('M40 12A21 21 0 1 0 54 42A18 18 0 0 1 40 12Z', '#7f9bd9');

const cloud = (color: string, down = 0) =>
  fill(`M19 ${48 + down}a11 11 0 0 1 0-22a16 16 0 0 1 30-3a12.500 12.500 0 0 1-1 25z`, color);

const falling = (steps: string, color: string) => stroke(steps, color, 4);
const drops = (count: number) =>
  falling(['M24 48l-3 8', 'M35 48l-3 8', 'M46 48l-3 8'].slice(0, count).join(''), '#3c90ff');
/**
 * A stroke of no length shows only as its line cap, so the flakes are dots that need a round or
 * square cap from `stroke`.
 */
const flakes = (count: number) =>
  falling(['M23 52h0', 'M34 52h0', 'M45 52h0', 'M28 60h0', 'M40 60h0'].slice(0, count).join(''), '#74b6f2');
const bolt = fill('M36 40L26 54H33L30 64L43 49H36L40 40Z', '#ffb52e');
const veils = (color: string) => stroke('M12 22H46M20 32H54M12 42H48M22 52H52', color, 5);

const sunBehind = sun(42, 20, 9);
const moonBehind = `<g transform="translate(24 -2)scale(.6)">${moon}</g>`;
const white = '#a9c4e0';
const grey = '#8fa3b8';

/** What the icon codes of the weather service show; the hundreds tell the kind, the rest how much of it. */
function drawn(code: number): string {
  const isNight = code % 100 >= 50;
  const isShower = [300, 301, 350, 351, 406, 407, 456, 457].includes(code);
  const behind = isShower ? (isNight ? moonBehind : sunBehind) : '';
  // This sets how many drops fall: 305 gets two, 306 three. Snow adds two to it, so 400 gets four
  // flakes and 401 all five.
  const amount = [305, 309, 400, 408].includes(code) ? 2 : 3;
  // Must come before the ranges, or 100 would get a cloud from the test below 200 and 900 would
  // end as a plain cloud.
  if (code === 100 || code === 900) return sun(32, 32, 13);
  if (code === 150) return moon;
  if (code === 104) return cloud(grey, 4) + cloud(white, -2);
  if (code < 200) return (isNight ? moonBehind : sunBehind) + cloud(white, 4);
  if (code >= 302 && code <= 304) return cloud(grey, -6) + bolt + drops(1);
  if (code < 400) return behind + cloud(grey, -5) + drops(amount);
  // The single drop falls at the left, where the first flake would be, so that flake is taken out
  // and two remain beside the drop.
  if ([404, 405, 406, 456].includes(code))
    return behind + cloud(grey, -5) + drops(1) + flakes(3).replace('M23 52h0', '');
  if (code < 500) return behind + cloud(white, -5) + flakes(amount + 2);
  if ([503, 504, 507, 508].includes(code)) return veils('#d9a860');
  if (code < 600) return veils(grey);
  // Codes from 600 up, other than 900, end here, so an unknown one still gets an icon.
  return cloud(white);
}

export const weatherIcon = (code: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="0 0 64 66">${drawn(code)}</svg>`;
