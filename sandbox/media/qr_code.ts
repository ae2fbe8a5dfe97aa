import { createCanvas } from '@napi-rs/canvas';

/** Side of the code in modules: its version 4 holds up to 78 bytes. */
const side = 33;
const dataLength = 80;
const checkLength = 20;

/** Error correction level L with mask 0, as the standard writes it. */
const format = 0b111011111000100;

/** The product of two numbers of the field that the check bytes are reckoned in. */
function times(a: number, b: number): number {
  let product = 0;
  for (let bit = 7; bit >= 0; bit--) {
    product = (product << 1) ^ ((product >>> 7) * 0x11d);
    product ^= ((b >>> bit) & 1) * a;
  }
  return product;
}

function checkBytes(data: number[]): number[] {
  const divisor = Array<number>(checkLength).fill(0);
  divisor[checkLength - 1] = 1;
  let root = 1;
  for (let i = 0; i < checkLength; i++) {
    for (let j = 0; j < checkLength; j++) divisor[j] = times(divisor[j] as number, root) ^ (divisor[j + 1] ?? 0);
    root = times(root, 2);
  }
  const rest = Array<number>(checkLength).fill(0);
  for (const byte of data) {
    const factor = byte ^ (rest.shift() as number);
    rest.push(0);
    divisor.forEach((part, i) => {
      rest[i] = (rest[i] as number) ^ times(part, factor);
    });
  }
  return rest;
}

function codewords(text: string): number[] {
  const bytes = [...new TextEncoder().encode(text)].slice(0, dataLength - 2);
  // The mode (4 bits: bytes), the length (8 bits), the bytes and an end mark (4 bits) fill whole bytes.
  const nibbles = [4, bytes.length >> 4, bytes.length & 15, ...bytes.flatMap(byte => [byte >> 4, byte & 15]), 0];
  const data = Array.from(
    { length: nibbles.length / 2 },
    (_, i) => ((nibbles[2 * i] as number) << 4) | (nibbles[2 * i + 1] as number),
  );
  while (data.length < dataLength) data.push((data.length - bytes.length) % 2 === 0 ? 0xec : 0x11);
  return [...data, ...checkBytes(data)];
}

/** The dark modules of the QR code of a text, row by row. */
function qrCode(text: string): boolean[][] {
  const cells: (boolean | undefined)[][] = Array.from({ length: side }, () => Array(side).fill(undefined));
  const set = (row: number, column: number, isDark: boolean) => {
    if (row >= 0 && row < side && column >= 0 && column < side) (cells[row] as boolean[])[column] = isDark;
  };
  const squares = (row: number, column: number, reach: number, isDark: (ring: number) => boolean) => {
    for (let dy = -reach; dy <= reach; dy++)
      for (let dx = -reach; dx <= reach; dx++) set(row + dy, column + dx, isDark(Math.max(Math.abs(dx), Math.abs(dy))));
  };
  for (let i = 0; i < side; i++) {
    set(6, i, i % 2 === 0);
    set(i, 6, i % 2 === 0);
  }
  for (const [row, column] of [
    [3, 3],
    [3, side - 4],
    [side - 4, 3],
  ] as const)
    squares(row, column, 4, ring => ring !== 2 && ring !== 4);
  squares(side - 7, side - 7, 2, ring => ring !== 1);
  for (let i = 0; i < 15; i++) {
    const isDark = ((format >> i) & 1) === 1;
    set(i < 6 ? i : i < 8 ? i + 1 : side - 15 + i, 8, isDark);
    set(8, i < 8 ? side - 1 - i : i < 9 ? 7 : 14 - i, isDark);
  }
  set(side - 8, 8, true);

  const bits = codewords(text).flatMap(byte => [7, 6, 5, 4, 3, 2, 1, 0].map(bit => ((byte >> bit) & 1) === 1));
  let next = 0;
  let isRising = true;
  for (let right = side - 1; right > 0; right -= 2) {
    if (right === 6) right = 5;
    for (let step = 0; step < side; step++) {
      const row = isRising ? side - 1 - step : step;
      for (const column of [right, right - 1]) {
        if (cells[row]?.[column] !== undefined) continue;
        set(row, column, (bits[next] ?? false) !== ((row + column) % 2 === 0));
        next += 1;
      }
    }
    isRising = !isRising;
  }
  return cells as boolean[][];
}

/** A square picture of the QR code of a text. */
export function drawQrCode(text: string): Buffer {
  const [border, module] = [4, 12];
  const canvas = createCanvas((side + 2 * border) * module, (side + 2 * border) * module);
  const context = canvas.getContext('2d');
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.fillStyle = '#1d2530';
  qrCode(text).forEach((cells, row) => {
    cells.forEach((isDark, column) => {
      if (isDark) context.fillRect((border + column) * module, (border + row) * module, module, module);
    });
  });
  return canvas.toBuffer('image/png');
}
