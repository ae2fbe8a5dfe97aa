/** Where the files of the offline map lie. The engine fetches pictures in a worker, which needs the whole address. */
export const mapFiles = `${location.origin}/map`;

const lastZoom = 6;
const tileCount = (4 ** (lastZoom + 1) - 1) / 3;

let file: Promise<ArrayBuffer> | undefined;

/** basemap.bin begins with the end of every tile, counted from the first one; the packed tiles follow. */
export function openBasemap(): Promise<ArrayBuffer> {
  file ??= download(`${mapFiles}/basemap.bin`).catch(error => {
    file = undefined; // the next tile tries again
    throw error;
  });
  return file;
}
async function download(address: string): Promise<ArrayBuffer> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`${address} answers ${response.status}`);
  return response.arrayBuffer();
}

/** The vector tile "zoom/column/row"; empty when there is only sea. */
export async function readTile(name: string): Promise<ArrayBuffer> {
  const bytes = await openBasemap();
  const [zoom = 0, x = 0, y = 0] = name.split('/').map(Number);
  const index = (4 ** zoom - 1) / 3 + x * 2 ** zoom + y;
  const ends = new Uint32Array(bytes, 0, tileCount);
  const tile = bytes.slice(ends.byteLength + (ends[index - 1] ?? 0), ends.byteLength + (ends[index] ?? 0));
  if (!tile.byteLength) return tile;
  return new Response(new Blob([tile]).stream().pipeThrough(new DecompressionStream('deflate'))).arrayBuffer();
}
