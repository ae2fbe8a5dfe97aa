/**
 * Turns plain text into a complete PDF file without a library. Lines are wrapped by estimated
 * letter widths, then placed on A4 pages as drawing commands, and these are packed into numbered
 * objects with a table of their byte offsets. The numbers and offsets depend on the order in which
 * the objects are written.
 */
const [width, height, margin] = [595, 842, 56];

interface Line {
  text: string;
  size: number;
}

/** Chinese letters are as wide as high, others about half. */
const widthOf = (letter: string) => (letter > '\u2e7f' ? 1 : 0.5);

/** The text in lines that fit the page. */
function wrapped({ text, size }: Line): Line[] {
  const lines = [''];
  // Room is counted in letter heights: (595 - 112) / 11 is about 43.9, so a line of size 11 holds
  // 43 Chinese letters or 87 Latin ones.
  let room = (width - 2 * margin) / size;
  for (const letter of text) {
    room -= widthOf(letter);
    if (room < 0) {
      lines.push('');
      room = (width - 2 * margin) / size - widthOf(letter);
    }
    lines[lines.length - 1] += letter;
  }
  return lines.map(each => ({ text: each, size }));
}

/** The drawing commands of each page. */
function pagesOf(lines: Line[]): string[] {
  const pages: string[] = [];
  // Starting below the margin makes the first line open the first page.
  let y = 0;
  for (const { text, size } of lines.flatMap(wrapped)) {
    y -= size * 1.7;
    if (y < margin) {
      pages.push('');
      y = height - margin - size;
    }
    // The font's encoding, UniGB-UCS2-H, reads two bytes a letter, high byte first, while Node
    // writes the low byte first.
    const letters = Buffer.from(text, 'utf16le').swap16().toString('hex');
    pages[pages.length - 1] += `BT /F ${size} Tf ${margin} ${y.toFixed(1)} Td <${letters}> Tj ET\n`;
  }
  return pages;
}

/** A document of plain text. A line that begins with "# " is a heading. Its font is part of every PDF reader. */
export function makePdf(text: string): Buffer {
  const pages = pagesOf(
    text
      .split('\n')
      .map(line => (line.startsWith('# ') ? { text: line.slice(2), size: 18 } : { text: line, size: 11 })),
  );
  // Position sets the number: five fixed objects, then page i as 6 + 2i and its commands as 7 +
  // 2i. Another fixed object would shift these references.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${pages.length}/Kids[${pages.map((_, i) => `${i * 2 + 6} 0 R`).join(' ')}]>>`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[4 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 4>>/FontDescriptor 5 0 R/DW 1000/W[1 95 500]>>',
    '<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>',
    ...pages.flatMap((commands, i) => [
      `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${width} ${height}]/Resources<</Font<</F 3 0 R>>>>/Contents ${i * 2 + 7} 0 R>>`,
      `<</Length ${commands.length}>>stream\n${commands}endstream`,
    ]),
  ];
  let file = '%PDF-1.4\n';
  // String length serves as byte offset because everything written is ASCII, the text itself being
  // hex.
  const starts = objects.map((object, i) => {
    const start = file.length;
    file += `${i + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${starts.join('')}trailer<</Size ${size}/Root 1 0 R>>\n`;
  return Buffer.from(`${file}${table}startxref\n${file.length}\n%%EOF\n`, 'latin1');
}
