/**
 * Blends colours written as `#rrggbb`. `toLab` undoes the gamma curve and converts to OKLab, `mix`
 * interpolates the three parts, and `toHex` takes the way back. `lighter` and `darker` are mixes
 * towards a fixed colour.
 */
type Triple = [number, number, number];

const toLinear = (part: number) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4);
const toGamma = (part: number) => (part <= 0.0031308 ? part * 12.92 : 1.055 * part ** (1 / 2.4) - 0.055);

/**
 * Needs all six digits: in a short form such as `#fff` the last slice is empty and parses to NaN.
 */
function toLab(hex: string): Triple {
  const [r, g, b] = [1, 3, 5].map(at => toLinear(Number.parseInt(hex.slice(at, at + 2), 16) / 255)) as Triple;
  const l = Math.cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
  const m = Math.cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
  const s = Math.cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
  return [
    0.2104542553 * l + 0.793617785 * m - 0.0040720468 * s,
    1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s,
    0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s,
  ];
}

function toHex([light, a, b]: Triple): string {
  const l = (light + 0.3963377774 * a + 0.2158037573 * b) ** 3;
  const m = (light - 0.1055613458 * a - 0.0638541728 * b) ** 3;
  const s = (light - 0.0894841775 * a - 1.291485548 * b) ** 3;
  const parts = [
    4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s,
    -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
    -0.0041960863 * l - 0.7034186147 * m + 1.707614701 * s,
  ];
  // A blend can fall slightly outside what sRGB can show; clamping first keeps the byte within 0
  // to 255 and so within two hex digits.
  const byte = (part: number) => Math.round(255 * toGamma(Math.min(1, Math.max(0, part))));
  return `#${parts.map(part => byte(part).toString(16).padStart(2, '0')).join('')}`;
}

/** The colour that lies `share` of the way from one to the other, as the eye sees it (OKLab). */
export function mix(from: string, to: string, share: number): string {
  const [a, b] = [toLab(from), toLab(to)];
  // A share of 0 gives `from` and 1 gives `to`; values beyond that range extrapolate.
  return toHex(a.map((part, i) => part + ((b[i] as number) - part) * share) as Triple);
}

export const lighter = (color: string, share: number) => mix(color, '#ffffff', share);
/**
 * The target is a dark blue, not black, so shaded colours turn cooler as they darken.
 */
export const darker = (color: string, share: number) => mix(color, '#101828', share);
