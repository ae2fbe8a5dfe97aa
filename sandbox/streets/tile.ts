/*
 * Turns a tile path into a WebP picture and keeps it in a map shared by all calls. On a miss,
 * `tileAt` has `drawTile` paint a new sheet, where the order of the steps decides what covers
 * what: land, towns, side roads, great roads, then names on top.
 */
import type { MediaFile } from '../media/files';
import { placeOf } from '../world/geometry';
import { roads } from '../world/roads';
import type { Point } from '../world/types';
import { sideRoadsOn } from './guide_places';
import { drawTown } from './houses';
import { drawLand } from './land';
import { drawNames } from './names';
import { colors, Sheet, side } from './sheet';
import { townsNear } from './towns';

const drawn = new Map<string, Buffer>();

const finest = 20;

/** The picture at "/tiles/zoom/x/y", as tile servers give it, where there is one. */
export function tileAt(path: string): MediaFile | undefined {
  // A path that does not match gets zoom 21, which the next check refuses.
  const [, zoom = finest + 1, x = 0, y = 0] = /^\/tiles\/(\d+)\/(\d+)\/(\d+)$/.exec(path)?.map(Number) ?? [];
  // At zoom 2, x and y may be 0 to 3.
  if (zoom > finest || Math.max(x, y) >= 2 ** zoom) return undefined;
  const bytes = drawn.get(path) ?? drawTile(zoom, x, y);
  // The bytes are already in hand, so clearing the map cannot lose this tile.
  if (drawn.size > 2000) drawn.clear();
  drawn.set(path, bytes);
  return { type: 'image/webp', bytes };
}

/** Draws the land first, then what stands on it, and the water behind it all. */
function drawTile(zoom: number, x: number, y: number): Buffer {
  const sheet = new Sheet(zoom, x, y);
  const { context, km } = sheet;
  // No point of a road is farther from its start than the road is long.
  const greatRoads = roads
    .filter(({ line, length }) => sheet.reaches(placeOf(line[0] as Point), length + 1))
    .map(({ line }) => line);
  drawLand(sheet, greatRoads);
  const towns = townsNear(sheet.middle);
  for (const town of towns) if (zoom > 8 && sheet.reaches(town, town.radius)) drawTown(sheet, town);
  if (zoom > 10) {
    sheet.trace(sideRoadsOn(sheet));
    // The wider edge goes first, so that the street leaves a rim of it on both sides.
    sheet.stroke(colors.streetEdge, Math.max(4, 0.012 * km + 3));
    sheet.stroke(colors.street, Math.max(2, 0.012 * km));
  }
  const width = Math.max(zoom - 5, 0.018 * km);
  sheet.trace(greatRoads);
  sheet.stroke(colors.roadEdge, width + 3);
  sheet.stroke(colors.road, width);
  // Paints only behind what is there, so water fills the gaps. The mode must be set back before
  // the names, or they would land underneath.
  context.globalCompositeOperation = 'destination-over';
  context.fillStyle = colors.water;
  context.fillRect(0, 0, side, side);
  context.globalCompositeOperation = 'source-over';
  drawNames(sheet, towns);
  return sheet.canvas.encodeSync('webp', 80);
}
