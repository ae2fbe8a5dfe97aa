import type { MediaFile } from './files';

const width = 750;
const photoHeight = 500;
const lineHeight = 48;
/** Characters of a line; Latin ones and digits are about half as wide as Chinese ones. */
const lineLength = 23;

/** No line begins with one of these. */
const closing = /[，。、；：！？）”]/;

function linesOf(text: string): string[] {
  const lines = [''];
  let length = 0;
  for (const character of text) {
    length += character > '\u2e80' ? 1 : 0.55;
    if (length > lineLength && !closing.test(character)) {
      lines.push('');
      length = 1;
    }
    lines[lines.length - 1] += character;
  }
  return lines;
}

/** A long picture like those that the operator's designers make for a tour. Several of them tell its story. */
export function drawPoster({ type, bytes }: MediaFile, title: string, text: string): string {
  const lines = linesOf(text);
  const height = photoHeight + 150 + lines.length * lineHeight;
  const row = (line: string, i: number) => `<text x="48" y="${photoHeight + 152 + i * lineHeight}">${line}</text>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="Noto Sans CJK SC, sans-serif">
<rect width="${width}" height="${height}" fill="#fff"/>
<image href="data:${type};base64,${bytes.toString('base64')}" width="${width}" height="${photoHeight}" preserveAspectRatio="xMidYMid slice"/>
<rect x="48" y="${photoHeight + 44}" width="8" height="38" rx="4" fill="#3c90ff"/>
<text x="74" y="${photoHeight + 78}" font-size="38" font-weight="700" fill="#222">${title}</text>
<g font-size="28" fill="#666">${lines.map(row).join('')}</g>
</svg>`;
}
