import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Feature, Position } from 'geojson';
import type { MediaFile } from '../media/files';
import { type Place, placeOf } from '../world/geometry';
import { roads, sideRoad } from '../world/roads';
import type { Poi, Point } from '../world/types';
import { createWorld } from '../world/world';
import { baseFeatures, baseZoom, spotOf } from './base_map';
import { lakes } from './lakes';
import { hash, noise } from './noise';
import { blocksOn, spotOnStreet, type Town, townsNear } from './towns';

/** Twice the size at which maps show it, for the dense screens of phones. */
const side = 512;

const colors = {
  water: '#a9d4f2',
  town: '#ebe7de',
  houses: '#dcd6ca',
  park: '#cfe6bd',
  street: '#ffffff',
  streetEdge: '#d5cfc3',
  road: '#ffe08a',
  roadEdge: '#dfae4f',
  name: '#4a4a52',
  waterName: '#3f7fb0',
  halo: '#ffffffd0',
};

/** One tile: where it lies, and how to draw on it. */
class Sheet {
  readonly canvas = createCanvas(side, side);
  readonly context: SKRSContext2D = this.canvas.getContext('2d');
  /** Pixels of a kilometre. */
  readonly km: number;
  readonly middle: Place;

  constructor(
    readonly zoom: number,
    readonly x: number,
    readonly y: number,
  ) {
    const lat = (Math.atan(Math.sinh(Math.PI * (1 - (2 * (y + 0.5)) / 2 ** zoom))) * 180) / Math.PI;
    this.middle = { lng: ((x + 0.5) / 2 ** zoom) * 360 - 180, lat };
    this.km = (side * 2 ** zoom) / (40_075 * Math.cos((lat * Math.PI) / 180));
    this.context.lineCap = this.context.lineJoin = 'round';
  }

  at(point: Position): [x: number, y: number] {
    const [x, y] = spotOf(placeOf(point as Point));
    return [(x * 2 ** this.zoom - this.x) * side, (y * 2 ** this.zoom - this.y) * side];
  }
  /** Whether a thing of that many kilometres around a place reaches the tile. */
  reaches(place: Place, km: number): boolean {
    const [x, y] = this.at([place.lng, place.lat]);
    const room = km * this.km;
    return x > -room && y > -room && x < side + room && y < side + room;
  }
  trace(lines: Position[][]) {
    this.context.beginPath();
    for (const line of lines)
      line.forEach((point, index) => {
        const [x, y] = this.at(point);
        if (index) this.context.lineTo(x, y);
        else this.context.moveTo(x, y);
      });
  }
  stroke(color: string, width: number) {
    this.context.strokeStyle = color;
    this.context.lineWidth = width;
    this.context.stroke();
  }
  fill(color: string) {
    this.context.fillStyle = color;
    this.context.fill();
  }
}

/** The rings or lines of a feature. */
function linesOf({ geometry }: Feature): Position[][] {
  if (geometry.type === 'Polygon' || geometry.type === 'MultiLineString') return geometry.coordinates;
  if (geometry.type === 'MultiPolygon') return geometry.coordinates.flat();
  return geometry.type === 'LineString' ? [geometry.coordinates] : [];
}

/** Hills, meadows and woods, drawn small and then enlarged with soft edges. */
function ground({ zoom, x, y }: Sheet) {
  const cells = 32;
  const canvas = createCanvas(cells + 2, cells + 2); // the rim lets neighbouring tiles fit together
  const context = canvas.getContext('2d');
  const image = context.createImageData(cells + 2, cells + 2);
  const heightAt = (column: number, row: number) => {
    const [east, north] = [(x + column / cells) / 2 ** zoom, (y + row / cells) / 2 ** zoom];
    let [sum, share] = [0, 0.5];
    for (let detail = 10; detail < zoom + 4; detail++, share *= 0.62)
      sum += share * noise(east * 2 ** detail + detail * 7, north * 2 ** detail);
    return sum;
  };
  for (let row = 0; row < cells + 2; row++)
    for (let column = 0; column < cells + 2; column++) {
      const height = heightAt(column - 0.5, row - 0.5);
      const light = (height - heightAt(column + 0.5, row + 0.5)) * 90 * Math.sqrt(Math.max(1, zoom - 7));
      const wood = Math.min(1, Math.max(0, (height - 0.68) * 9));
      const tones = [243 - wood * 32, 240 - wood * 8, 228 - wood * 34].map(
        tone => tone + Math.max(-14, Math.min(8, light)),
      );
      image.data.set([...tones, 255], (row * (cells + 2) + column) * 4);
    }
  context.putImageData(image, 0, 0);
  return { canvas, rim: side / cells };
}

interface GuidePlace extends Poi {
  /** Leads there from the next great road. */
  road: Point[];
}
let guide: GuidePlace[] | undefined;
const guidePlaces = () => {
  guide ??= [...createWorld().pois.values()].map(poi => ({ ...poi, road: sideRoad(poi) ?? [] }));
  return guide;
};

function drawLand(sheet: Sheet, features: (layer: string) => Feature[]) {
  const { context, km, zoom } = sheet;
  sheet.trace(features('land').flatMap(linesOf));
  context.fill('evenodd');
  context.globalCompositeOperation = 'destination-out';
  sheet.trace(features('lake').flatMap(linesOf));
  context.fill('evenodd');
  for (const [, width, line] of lakes) {
    sheet.trace([line]);
    sheet.stroke('#000', width * km);
  }
  // Waters are drawn roughly, so roads and places bring their own dry land.
  context.globalCompositeOperation = 'source-over';
  const near = roads.filter(({ line, length }) => sheet.reaches(placeOf(line[0] as Point), length + 1));
  const lines = [
    ...near.map(road => road.line),
    ...guidePlaces()
      .filter(place => sheet.reaches(place, 25))
      .map(({ road }) => road),
  ];
  sheet.trace(lines);
  sheet.stroke('#000', 0.5 * km);
  context.globalCompositeOperation = 'source-in';
  const { canvas, rim } = ground(sheet);
  context.drawImage(canvas, -rim, -rim, side + 2 * rim, side + 2 * rim);
  context.globalCompositeOperation = 'source-atop';
  sheet.trace(features('river').flatMap(linesOf));
  sheet.stroke(colors.water, Math.min(3 + (zoom - 8) * 1.5, 0.2 * km + 2));
  return near.map(road => road.line);
}

function drawTown(sheet: Sheet, town: Town) {
  const { zoom, km } = sheet;
  const [x, y] = sheet.at([town.lng, town.lat]);
  sheet.context.beginPath();
  sheet.context.arc(x, y, town.radius * km, 0, 2 * Math.PI);
  sheet.fill(colors.town);
  const blocks = blocksOn(town, sheet.middle, side / km);
  if (zoom >= 15) for (const [column, row] of blocks) drawBlock(sheet, town, column, row);
  /** Every street, or only the great ones. */
  const streets = (step: number) =>
    blocks.flatMap(([column, row]) => [
      ...(column % step ? [] : [[spotOnStreet(town, column, row), spotOnStreet(town, column, row + 1)]]),
      ...(row % step ? [] : [[spotOnStreet(town, column, row), spotOnStreet(town, column + 1, row)]]),
    ]);
  const kinds = zoom < 12 ? [] : zoom === 12 ? [4] : zoom === 13 ? [2, 4] : [1, 4];
  for (const [color, extra] of [
    [colors.streetEdge, 3],
    [colors.street, 0],
  ] as const)
    for (const step of kinds) {
      sheet.trace(streets(step));
      sheet.stroke(color, Math.max(zoom - 11, (step === 1 ? 0.009 : 0.016) * km) + extra);
    }
}

/** Houses between the streets, or a park. */
function drawBlock(sheet: Sheet, town: Town, column: number, row: number) {
  const corners = [
    spotOnStreet(town, column, row),
    spotOnStreet(town, column + 1, row),
    spotOnStreet(town, column + 1, row + 1),
    spotOnStreet(town, column, row + 1),
  ] as const;
  if (hash(column, row + 77) > 0.93) {
    sheet.trace([[...corners]]);
    return sheet.fill(colors.park);
  }
  const [first, second, , last] = corners;
  const spot = (a: number, b: number): Point => [
    first[0] + (second[0] - first[0]) * a + (last[0] - first[0]) * b,
    first[1] + (second[1] - first[1]) * a + (last[1] - first[1]) * b,
  ];
  const house = (index: number) => {
    const [a, b] = [0.12 + (index % 4) * 0.2, 0.12 + Math.floor(index / 4) * 0.26];
    const [wide, deep] = [0.1 + hash(column * 16 + index, row) * 0.08, 0.1 + hash(column, row * 16 + index) * 0.1];
    return [spot(a, b), spot(a + wide, b), spot(a + wide, b + deep), spot(a, b + deep)];
  };
  sheet.trace(Array.from({ length: 12 }, (_, index) => house(index)));
  sheet.fill(colors.houses);
}

const streetNames = [
  '人民路',
  '翠湖路',
  '学府街',
  '中山路',
  '文庙街',
  '滨河路',
  '老桥街',
  '花园巷',
  '钟楼街',
  '新港路',
  '教堂街',
  '广场路',
];

/** Names keep apart from each other; the first ones go first. */
class Names {
  private readonly taken: [x: number, y: number, width: number, height: number][] = [];

  constructor(private readonly sheet: Sheet) {}

  write(name: string, [lng, lat]: Position, { size = 22, color = colors.name, turn = 0, dot = '' }) {
    const { context } = this.sheet;
    const [x, y] = this.sheet.at([lng as number, lat as number]);
    context.font = `${size}px sans-serif`;
    const width = context.measureText(name).width + 12;
    const middle = dot ? y + size * 0.7 : y;
    const isFree = this.taken.every(
      ([left, top, wide, high]) =>
        Math.abs(left - x) > (wide + width) / 2 || Math.abs(top - middle) > (high + size * 1.7) / 2,
    );
    if (!isFree) return;
    this.taken.push([x, middle, width, size * 1.7]);
    context.save();
    context.translate(x, y);
    context.rotate(turn);
    context.textAlign = 'center';
    context.textBaseline = dot ? 'top' : 'middle';
    context.strokeStyle = colors.halo;
    context.lineWidth = 5;
    context.strokeText(name, 0, dot ? 10 : 0);
    context.fillStyle = color;
    context.fillText(name, 0, dot ? 10 : 0);
    if (dot) {
      context.beginPath();
      context.arc(0, 0, 6, 0, 2 * Math.PI);
      context.fillStyle = dot;
      context.fill();
      context.stroke();
    }
    context.restore();
  }
}

/** Sights, stays, food, activities, others. */
const dots = ['', '#3f9c5f', '#6b7fd0', '#e0803a', '#b85fa8', '#8a8a92'];

function drawNames(sheet: Sheet, towns: Town[]) {
  const { zoom } = sheet;
  const names = new Names(sheet);
  for (const town of towns.toSorted((a, b) => a.rank - b.rank))
    if (zoom < 15 && town.rank < 36 + (zoom - 7) * 8 && sheet.reaches(town, 200 / sheet.km))
      names.write(town.name, [town.lng, town.lat], { size: Math.max(22, 40 - (town.rank - 29) * 0.5) });
  for (const [name, , line] of lakes)
    if (zoom > 8 && zoom < 14)
      names.write(name, line[Math.floor(line.length / 2)] as Point, { color: colors.waterName });
  for (const { cnName, type, lng, lat, hotValue } of guidePlaces())
    if (zoom > (hotValue > 700 ? 10 : 12) && sheet.reaches({ lng, lat }, 250 / sheet.km))
      names.write(cnName, [lng, lat], { color: dots[type], dot: dots[type] });
  if (zoom < 15) return;
  for (const town of towns.filter(each => sheet.reaches(each, each.radius)))
    for (const [column, row] of blocksOn(town, sheet.middle, side / sheet.km)) {
      if (row % 2 || (column + row) % 4) continue;
      const name = streetNames[Math.floor(hash(row, Math.round(town.lng * 100)) * streetNames.length)] as string;
      const [from, to] = [spotOnStreet(town, column, row), spotOnStreet(town, column + 1, row)];
      const [[x, y], [toX, toY]] = [sheet.at(from), sheet.at(to)];
      const middle = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2];
      names.write(name, middle, { size: 20, turn: Math.atan2(toY - y, toX - x) });
    }
}

const drawn = new Map<string, Buffer>();

/** The picture at "/tiles/zoom/x/y", as tile servers give it. */
export function tileAt(path: string): MediaFile {
  const bytes = drawn.get(path) ?? drawTile(...(path.split('/').slice(2).map(Number) as [number, number, number]));
  if (drawn.size > 2000) drawn.clear();
  drawn.set(path, bytes);
  return { type: 'image/webp', bytes };
}

function drawTile(zoom: number, x: number, y: number): Buffer {
  const sheet = new Sheet(zoom, x, y);
  const { context } = sheet;
  const [column, row] = [x, y].map(each => Math.floor(each / 2 ** (zoom - baseZoom))) as [number, number];
  const lines = drawLand(sheet, layer => baseFeatures(layer, column, row));
  const towns = townsNear(sheet.middle);
  for (const town of towns) if (zoom > 8 && sheet.reaches(town, town.radius)) drawTown(sheet, town);
  if (zoom > 10) {
    sheet.trace(
      guidePlaces()
        .filter(place => sheet.reaches(place, 25))
        .map(({ road }) => road),
    );
    sheet.stroke(colors.streetEdge, Math.max(4, 0.012 * sheet.km + 3));
    sheet.stroke(colors.street, Math.max(2, 0.012 * sheet.km));
  }
  const width = Math.max(zoom - 5, 0.018 * sheet.km);
  sheet.trace(lines);
  sheet.stroke(colors.roadEdge, width + 3);
  sheet.stroke(colors.road, width);
  context.globalCompositeOperation = 'destination-over';
  context.fillStyle = colors.water;
  context.fillRect(0, 0, side, side);
  context.globalCompositeOperation = 'source-over';
  drawNames(sheet, towns);
  return sheet.canvas.encodeSync('webp', 80);
}
