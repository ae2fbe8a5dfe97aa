import type { Point as GeoPoint } from 'geojson';
import { contents } from '../world/contents';
import { distanceOf, type Place, pointOf } from '../world/geometry';
import type { Point } from '../world/types';
import { baseFeatures, baseZoom, spotOf } from './base_map';
import { hash } from './noise';

/** A town with its streets: two sets of parallel lines that cross, a block apart and a little uneven. */
export interface Town extends Place {
  name: string;
  /** Kilometres from its middle to the last houses. */
  radius: number;
  /** How its streets are turned. */
  angle: number;
  /** Lower for greater towns; the greatest have about 30. */
  rank: number;
}

/** Kilometres from street to street. */
const block = 0.17;
const degrees = block / 111.2;

const towns = new Map<string, Town[]>();

/** The guide's towns. The offline map does not have the small ones. */
const guideTowns = contents.flatMap(({ destination }) =>
  destination.cities.map(({ cnName, at: [lng, lat] }) => ({ name: cnName, rank: 60, lng, lat })),
);

/** The towns on a tile of the offline map and on the tiles around it. If two overlap, only the larger one stays. */
function townsOn(x: number, y: number): Town[] {
  const around = [-1, 0, 1].flatMap(dx => [-1, 0, 1].flatMap(dy => baseFeatures('town', x + dx, y + dy)));
  const known = around.map(({ geometry, properties }) => {
    const [lng, lat] = (geometry as GeoPoint).coordinates as Point;
    return { ...(properties as { name: string; rank: number }), lng, lat };
  });
  const found: Town[] = [];
  for (const town of [...known, ...guideTowns].sort((a, b) => a.rank - b.rank)) {
    const radius = Math.max(1.2, (63 - town.rank) * 0.3);
    const angle = (hash(Math.round(town.lng * 1000), Math.round(town.lat * 1000)) - 0.5) * 1.2;
    if (found.every(other => distanceOf(other, town) > other.radius + radius)) found.push({ ...town, radius, angle });
  }
  return found;
}

export function townsNear(place: Place): Town[] {
  const [x, y] = spotOf(place).map(part => Math.floor(part * 2 ** baseZoom)) as [number, number];
  const key = `${x}/${y}`;
  const found = towns.get(key) ?? townsOn(x, y);
  towns.set(key, found);
  return found;
}

export const townAt = (place: Place): Town | undefined =>
  townsNear(place).find(town => distanceOf(town, place) < town.radius);

/** Where two streets cross, in blocks from the town's middle. Each crossing is moved a little to look natural. */
const corner = (column: number, row: number): [number, number] => [
  column + (hash(column, row) - 0.5) * 0.3,
  row + (hash(row + 500, column) - 0.5) * 0.3,
];

/** A spot on a street: `row` may lie between two cross streets. */
export function spotOnStreet({ lng, lat, angle }: Town, column: number, row: number): Point {
  const [last, part] = [Math.floor(row), row - Math.floor(row)];
  const [start, end] = [corner(column, last), corner(column, last + 1)];
  const [x, y] = [start[0] + (end[0] - start[0]) * part, start[1] + (end[1] - start[1]) * part];
  const [east, north] = [x * Math.cos(angle) - y * Math.sin(angle), x * Math.sin(angle) + y * Math.cos(angle)];
  return [lng + (east * degrees) / Math.cos((lat * Math.PI) / 180), lat + north * degrees];
}

/** The column and the row of a place, with fractions. */
function positionIn({ lng, lat, angle }: Town, place: Place): [column: number, row: number] {
  const [east, north] = [((place.lng - lng) * Math.cos((lat * Math.PI) / 180)) / degrees, (place.lat - lat) / degrees];
  return [east * Math.cos(angle) + north * Math.sin(angle), north * Math.cos(angle) - east * Math.sin(angle)];
}

/** The whole numbers from one value up to the other, without the last, in the direction of the way. */
function between(from: number, to: number): number[] {
  const step = Math.sign(to - from);
  const first = step > 0 ? Math.floor(from) + 1 : Math.ceil(from) - 1;
  return Array.from({ length: Math.max(0, Math.ceil(Math.abs(to - first))) }, (_, i) => first + i * step);
}

/** The way through a town: along the street by the one place, a cross street, and the street by the other. */
export function streetWay(town: Town, from: Place, to: Place): Point[] {
  const [[startColumn, startRow], [endColumn, endRow]] = [positionIn(town, from), positionIn(town, to)];
  const [start, end, row] = [Math.round(startColumn), Math.round(endColumn), Math.round((startRow + endRow) / 2)];
  const spots: [number, number][] = [
    [start, startRow],
    ...between(startRow, row).map((each): [number, number] => [start, each]),
    [start, row],
    ...between(start, end).map((each): [number, number] => [each, row]),
    [end, row],
    ...between(row, endRow).map((each): [number, number] => [end, each]),
    [end, endRow],
  ];
  return [pointOf(from), ...spots.map(([column, line]) => spotOnStreet(town, column, line)), pointOf(to)];
}

/** The blocks of a town that lie within so many kilometres of a place, by their first corner. */
export function blocksOn(town: Town, place: Place, km: number): [column: number, row: number][] {
  const [middle, line] = positionIn(town, place).map(Math.round) as [number, number];
  const reach = Math.ceil(Math.min(km * 0.75, town.radius * 2) / block) + 1;
  const steps = Array.from({ length: 2 * reach + 1 }, (_, index) => index - reach);
  return steps
    .flatMap(column => steps.map((row): [number, number] => [middle + column, line + row]))
    .filter(([column, row]) => Math.hypot(column, row) * block < town.radius + 0.2);
}
