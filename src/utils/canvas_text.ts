import { charactersOf } from './text_length';

type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** A canvas does not inherit the fonts of the page. */
export const canvasFont = (size: number, weight = 400) =>
  `${weight} ${size}px "Noto Sans CJK SC", "Noto Sans SC", system-ui, sans-serif`;

/** Where a line may break: after blanks, between words, and between characters but not before closing marks. */
const unbreakable = /[\p{Script=Latin}\p{N}'’.,:-]+\s*|.[\p{Pe}\p{Pf}，。、；：！？…]*\s*/gu;

/** The text on one line, cut with "…" where it is wider than allowed. */
export function fitText(context: Context, text: string, width: number): string {
  if (context.measureText(text).width <= width) return text;
  const parts = charactersOf(text);
  // Half of the letters at a time, since measuring is slow.
  let [fits, tooMany] = [0, parts.length];
  const cut = (count: number) => `${parts.slice(0, count).join('').trimEnd()}…`;
  while (tooMany - fits > 1) {
    const middle = (fits + tooMany) >> 1;
    if (context.measureText(cut(middle)).width <= width) fits = middle;
    else tooMany = middle;
  }
  return cut(fits);
}

/** The lines of a text that may be as wide as allowed. */
export function wrapText(context: Context, text: string, width: number): string[] {
  return text.split('\n').flatMap(paragraph => {
    const lines = [''];
    const isTooWide = (line: string) => context.measureText(line.trimEnd()).width > width;
    for (const part of paragraph.match(unbreakable) ?? []) {
      // A word longer than a line is broken between its letters.
      const pieces = isTooWide(part) ? charactersOf(part) : [part];
      for (const piece of pieces) {
        const line = lines.at(-1) + piece;
        if (lines.at(-1) && isTooWide(line)) lines.push(piece);
        else lines[lines.length - 1] = line;
      }
    }
    return lines.map(line => line.trimEnd());
  });
}

/** Writes one line whose letters stand in the middle of the line's height. */
export function writeLine(context: Context, text: string, left: number, top: number, lineHeight: number) {
  const { fontBoundingBoxAscent: above, fontBoundingBoxDescent: below } = context.measureText(text);
  context.textBaseline = 'alphabetic';
  context.fillText(text, left, top + (lineHeight + above - below) / 2);
}
