/*
 * Builds an xlsx workbook in memory by writing a few XML parts as text and packing them into a
 * zip. Rows become the cells of one sheet, and zipped lays the parts end to end with a directory
 * behind them. Nothing is compressed, so the packed and unpacked sizes are the same number.
 */
import { crc32 } from 'node:zlib';

/** A zip archive of uncompressed files. */
function zipped(files: Record<string, string>): Buffer {
  const parts: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [name, text] of Object.entries(files)) {
    const [path, bytes] = [Buffer.from(name), Buffer.from(text)];
    const facts = Buffer.alloc(26); // from the version needed to the length of the extra field
    facts.writeUInt16LE(20, 0);
    facts.writeUInt16LE(0x21, 8); // 1 January 1980
    facts.writeUInt32LE(crc32(bytes), 10);
    facts.writeUInt32LE(bytes.length, 14);
    facts.writeUInt32LE(bytes.length, 18);
    facts.writeUInt16LE(path.length, 22);
    const place = Buffer.alloc(14);
    place.writeUInt32LE(offset, 10);
    parts.push(Buffer.from('PK\x03\x04'), facts, path, bytes);
    // The directory entry repeats the same 26 bytes after its own signature and a version field,
    // then adds the offset at which the file's local header begins.
    directory.push(Buffer.from('PK\x01\x02\x14\0'), facts, place, path);
    // A local header is 4 bytes of signature and 26 of facts, so a name of 11 bytes with 300 bytes
    // of text moves the offset on by 341.
    offset += 30 + path.length + bytes.length;
  }
  const index = Buffer.concat(directory);
  const end = Buffer.alloc(18);
  // Each file pushed four buffers into parts, hence the division; a fifth push would break the
  // count.
  end.writeUInt16LE(parts.length / 4, 4);
  end.writeUInt16LE(parts.length / 4, 6);
  end.writeUInt32LE(index.length, 8);
  end.writeUInt32LE(offset, 12);
  return Buffer.concat([...parts, index, Buffer.from('PK\x05\x06'), end]);
}

const escaped = (text: string) => text.replace(/[<&]/g, letter => (letter === '<' ? '&lt;' : '&amp;'));
/**
 * An undefined value still gives an empty text cell, since cells carry no reference and take their
 * column from their order.
 */
const cell = (value: string | number | undefined) =>
  typeof value === 'number'
    ? `<c><v>${value}</v></c>`
    : `<c t="inlineStr"><is><t xml:space="preserve">${escaped(value ?? '')}</t></is></c>`;

const schema = 'http://schemas.openxmlformats.org';
const head = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>';
/**
 * The id r1 has to match the r:id in the workbook, and the target is relative to the folder of the
 * part it belongs to.
 */
const relation = (type: string, target: string) =>
  `${head}<Relationships xmlns="${schema}/package/2006/relationships"><Relationship Id="r1" Type="${schema}/officeDocument/2006/relationships/${type}" Target="${target}"/></Relationships>`;

/** A workbook with one sheet. */
export function makeSpreadsheet(rows: (string | number | undefined)[][]): Buffer {
  const kind = 'application/vnd.openxmlformats-officedocument.spreadsheetml';
  const main = `xmlns="${schema}/spreadsheetml/2006/main"`;
  return zipped({
    '[Content_Types].xml': `${head}<Types xmlns="${schema}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/xl/workbook.xml" ContentType="${kind}.sheet.main+xml"/><Override PartName="/xl/sheet.xml" ContentType="${kind}.worksheet+xml"/></Types>`,
    '_rels/.rels': relation('officeDocument', 'xl/workbook.xml'),
    'xl/workbook.xml': `${head}<workbook ${main} xmlns:r="${schema}/officeDocument/2006/relationships"><sheets><sheet name="行程" sheetId="1" r:id="r1"/></sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': relation('worksheet', 'sheet.xml'),
    'xl/sheet.xml': `${head}<worksheet ${main}><sheetData>${rows.map(row => `<row>${row.map(cell).join('')}</row>`).join('')}</sheetData></worksheet>`,
  });
}
