import type { PictureKind } from './addresses';

/** The drawing of a kind as SVG; the same seed always gives the same one. */
export function drawPicture(kind: PictureKind, seed: string): string {
  const hue = [...`${kind}${seed}`].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="675"><rect width="900" height="675" fill="hsl(${hue} 40% 70%)"/></svg>`;
}
