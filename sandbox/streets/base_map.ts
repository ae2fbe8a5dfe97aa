import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { inflateSync } from 'node:zlib';
import { VectorTile } from '@mapbox/vector-tile';
import type { Feature } from 'geojson';
import { PbfReader } from 'pbf';
import type { Place } from '../world/geometry';

/** The finest zoom of the app's offline map, which knows coasts, great waters and towns. */
export const baseZoom = 6;
const side = 2 ** baseZoom;

const file = readFileSync(join(import.meta.dirname, '../../public/map/base', `${baseZoom}.bin`));
const endOf = (index: number) => (index < 0 ? 0 : file.readUInt32LE(index * 4));
const packed = file.subarray(4 * side ** 2);
const tiles = new Map<number, Map<string, Feature[]>>();

function readTile(index: number, x: number, y: number): Map<string, Feature[]> {
  const bytes = packed.subarray(endOf(index - 1), endOf(index));
  const layers = bytes.length ? new VectorTile(new PbfReader(inflateSync(bytes))).layers : {};
  return new Map(
    Object.entries(layers).map(([name, layer]) => [
      name,
      Array.from({ length: layer.length }, (_, i) => layer.feature(i).toGeoJSON(x, y, baseZoom)),
    ]),
  );
}

/** What a layer of the offline map shows on one of its finest tiles. */
export function baseFeatures(layer: string, x: number, y: number): Feature[] {
  if (y < 0 || y >= side) return [];
  const column = (x + side) % side;
  const index = column * side + y;
  const tile = tiles.get(index) ?? readTile(index, column, y);
  tiles.set(index, tile);
  return tile.get(layer) ?? [];
}

/** A spot of the flat map, whose sides run from 0 to 1. */
export type Spot = [x: number, y: number];

export function spotOf({ lng, lat }: Place): Spot {
  const sine = Math.sin((lat * Math.PI) / 180);
  return [(lng + 180) / 360, 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)];
}
