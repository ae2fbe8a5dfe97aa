/** Where the files of the offline map lie. The engine fetches pictures in a worker, which needs the whole address. */
export const mapFiles = `${location.origin}/map`;

const files = new Map<number, Promise<ArrayBuffer>>();

/** A file has all tiles of one zoom: first the end of each tile, counted from the first one, then the packed tiles. */
function open(zoom: number): Promise<ArrayBuffer> {
  const file =
    files.get(zoom) ??
    download(`${mapFiles}/base/${zoom}.bin`).catch(error => {
      files.delete(zoom); // the next tile tries again
      throw error;
    });
  files.set(zoom, file);
  return file;
}
async function download(address: string): Promise<ArrayBuffer> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`${address} answers ${response.status}`);
  return response.arrayBuffer();
}

/**
 * The layer "sea": one square that fills a tile, in the format of the tiles. Drawn only together with the land: a blue
 * background would show land as sea while tiles load.
 */
const sea = new Uint8Array([
  ...[0x1a, 30, 0x78, 2, 0x0a, 3, 0x73, 0x65, 0x61, 0x28, 0x80, 0x20, 0x12, 18, 0x18, 3, 0x22, 14],
  ...[9, 127, 127, 26, 0x80, 0x42, 0, 0, 0x80, 0x42, 0xff, 0x41, 0, 15],
]);

/** The vector tile "zoom/column/row". */
export async function readTile(name: string): Promise<ArrayBuffer> {
  const [zoom = 0, x = 0, y = 0] = name.split('/').map(Number);
  const bytes = await open(zoom);
  const index = x * 2 ** zoom + y;
  const ends = new Uint32Array(bytes, 0, 4 ** zoom);
  const tile = bytes.slice(ends.byteLength + (ends[index - 1] ?? 0), ends.byteLength + (ends[index] ?? 0));
  if (!tile.byteLength) return sea.buffer.slice();
  const unpacked = new Blob([tile]).stream().pipeThrough(new DecompressionStream('deflate'));
  return new Blob([sea, await new Response(unpacked).blob()]).arrayBuffer();
}
