import { streetWay, townAt } from '../streets/towns';
import { curved, distanceOf, lengthOf, type Place, placeOf, pointOf } from './geometry';
import { hokkaidoRoads } from './hokkaido/roads';
import { icelandRoads } from './iceland/roads';
import { newZealandRoads } from './newzealand/roads';
import { norwayRoads } from './norway/roads';
import { qingganRoads } from './qinggan/roads';
import { sichuanRoads } from './sichuan/roads';
import type { Point } from './types';
import { xinjiangRoads } from './xinjiang/roads';
import { yunnanRoads } from './yunnan/roads';

export interface Leg {
  /** Kilometres. */
  distance: number;
  /** Minutes. */
  duration: number;
  path: Point[];
}

/** A piece of road between two points of the sources, with the bends that they leave out. */
interface Road {
  ends: [string, string];
  line: Point[];
  length: number;
}

/** The point of a road where a way enters the network. */
interface Access {
  road: Road;
  index: number;
  gap: number;
}

export const roads: Road[] = [];
const roadsAt = new Map<string, Road[]>();

for (const source of [
  xinjiangRoads,
  sichuanRoads,
  yunnanRoads,
  qingganRoads,
  icelandRoads,
  norwayRoads,
  newZealandRoads,
  hokkaidoRoads,
].flat()) {
  const points = source.split(', ').map(text => text.split(' ').map(Number) as Point);
  points.slice(1).forEach((to, index) => {
    const from = points[index] as Point;
    const line = curved(points[index - 1] ?? from, from, to, points[index + 2] ?? to);
    const road: Road = { ends: [from.join(), to.join()], line, length: lengthOf(line) };
    roads.push(road);
    for (const end of road.ends) roadsAt.set(end, [...(roadsAt.get(end) ?? []), road]);
  });
}

function accessFrom(place: Place): Access | undefined {
  let nearest: Access | undefined;
  for (const road of roads)
    road.line.forEach((point, index) => {
      const [lng, lat] = point;
      // A cheap test first: far-off roads are most of them.
      if (Math.abs(lat - place.lat) > 0.6 || Math.abs(lng - place.lng) > 1.5) return;
      const gap = distanceOf(place, placeOf(point));
      if (!nearest || gap < nearest.gap) nearest = { road, index, gap };
    });
  return nearest;
}

/** The piece of a road's line between two of its points, in that order. */
const piece = ({ line }: Road, from: number, to: number) =>
  from <= to ? line.slice(from, to + 1) : line.slice(to, from + 1).reverse();

/** The way between two points of the network. Undefined if no roads connect them. */
function wayBetween(start: Access, end: Access): Point[] | undefined {
  if (start.road === end.road) return piece(start.road, start.index, end.index);
  const last = end.road.line.length - 1;
  const open = new Map<string, { km: number; line: Point[] }>();
  const done = new Set<string>();
  const reach = (key: string, line: Point[], km: number) => {
    const known = open.get(key);
    if (!done.has(key) && (!known || km < known.km)) open.set(key, { km, line });
  };
  const toEnds = (road: Road, index: number) =>
    [piece(road, index, 0), piece(road, index, road.line.length - 1)] as const;
  toEnds(start.road, start.index).forEach((line, side) => {
    reach(start.road.ends[side] as string, line, lengthOf(line));
  });
  const goal = 'goal';
  while (open.size > 0) {
    const [key, { km, line }] = [...open].reduce((best, each) => (each[1].km < best[1].km ? each : best));
    if (key === goal) return line;
    open.delete(key);
    done.add(key);
    for (const road of roadsAt.get(key) ?? []) {
      const isForward = road.ends[0] === key;
      const onward = isForward ? road.line : road.line.toReversed();
      reach(isForward ? road.ends[1] : road.ends[0], [...line, ...onward.slice(1)], km + road.length);
      if (road === end.road) {
        const rest = piece(road, isForward ? 0 : last, end.index).slice(1);
        reach(goal, [...line, ...rest], km + lengthOf([...line.slice(-1), ...rest]));
      }
    }
  }
  return undefined;
}

/** The way between two places without a main road: through the streets of their town, or along a line with bends. */
function byWay(from: Place, to: Place): Point[] {
  const town = townAt(from);
  if (town && town === townAt(to)) return streetWay(town, from, to);
  const [start, end] = [pointOf(from), pointOf(to)];
  return curved(start, start, end, end);
}

/** The last stretch from a great road to a place, as maps show it too. */
export function sideRoad(place: Place): Point[] | undefined {
  const access = accessFrom(place);
  return access && byWay(placeOf(access.road.line[access.index] as Point), place);
}

function roadLine(from: Place, to: Place): Point[] {
  const direct = distanceOf(from, to);
  const [start, end] = [accessFrom(from), accessFrom(to)];
  const isFar = start && end && start.gap + end.gap < Math.max(60, direct) && direct > 2 && townAt(from) !== townAt(to);
  const way = isFar && wayBetween(start, end);
  if (!way) return byWay(from, to);
  const line = [...(sideRoad(from)?.toReversed() ?? []), ...way.slice(1, -1), ...(sideRoad(to) ?? [])];
  return lengthOf(line) < direct * 4 + 10 ? line : byWay(from, to);
}

/** Minutes for a way by travel mode: 1 car, 2 public transport, 3 walk, 4 cycling, 5 plane, 6 ship, 7 train, 8 cable car. */
function minutesFor(km: number, travelMode: number): number {
  const speed = [0, 25 + Math.min(km, 75) * 0.6, 30, 4.5, 15, 700, 28, 80, 18][travelMode] ?? 50;
  const waiting = [0, 1, 8, 0, 0, 75, 20, 10, 5][travelMode] ?? 0;
  return Math.max(1, Math.round((km / speed) * 60 + waiting));
}

const known = new Map<string, Leg>();

/** The way between two places, along the sample's roads if possible, else along a line with bends. */
export function legBetween(from: Place, to: Place, travelMode = 1): Leg {
  const key = [from.lng, from.lat, to.lng, to.lat, travelMode].join();
  const leg = known.get(key) ?? newLeg(from, to, travelMode);
  if (known.size > 5000) known.clear();
  known.set(key, leg);
  return structuredClone(leg);
}

function newLeg(from: Place, to: Place, travelMode: number): Leg {
  const [start, end] = [pointOf(from), pointOf(to)];
  const path = travelMode <= 4 ? roadLine(from, to) : curved(start, start, end, end);
  const distance = Math.round(lengthOf(path) * 10) / 10;
  return { distance, duration: minutesFor(distance, travelMode), path };
}
