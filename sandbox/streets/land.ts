/*
 * Paints land and rivers, using the canvas as its own stencil. drawLand fills the land, cuts out
 * the lakes, puts strips back along roads and then swaps all that is opaque for the texture from
 * ground. Each step works on the pixels the last one left, so the order matters and the sheet must
 * start clear.
 */
import { createCanvas } from '@napi-rs/canvas';
import type { Feature, Position } from 'geojson';
import type { Point } from '../world/types';
import { baseFeatures, baseZoom } from './base_map';
import { sideRoadsOn } from './guide_places';
import { lakes } from './lakes';
import { noise } from './noise';
import { colors, type Sheet, side } from './sheet';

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
    // Measured as a share of the whole map, so the hills run on across the edges of tiles.
    const [east, north] = [(x + column / cells) / 2 ** zoom, (y + row / cells) / 2 ** zoom];
    let [sum, share] = [0, 0.5];
    // Each round is twice as fine and counts 0.72 as much. Zoom 8 adds rounds 10 and 11; up to
    // zoom 6 the ground is flat.
    for (let detail = 10; detail < zoom + 4; detail++, share *= 0.72)
      sum += share * (noise(east * 2 ** detail + detail * 7, north * 2 ** detail) - 0.5);
    return sum;
  };
  for (let row = 0; row < cells + 2; row++)
    for (let column = 0; column < cells + 2; column++) {
      // Cell 0 is the rim, so its centre lies half a cell outside the tile.
      const height = heightAt(column - 0.5, row - 0.5);
      const light = (height - heightAt(column + 0.5, row + 0.5)) * 90 * Math.sqrt(Math.max(1, zoom - 7));
      // Woods begin above height 0.13 and are full at 0.13 + 1 / 8 = 0.255.
      const wood = Math.min(1, Math.max(0, (height - 0.13) * 8));
      const tones = [243 - wood * 32, 240 - wood * 8, 228 - wood * 34].map(
        tone => tone + Math.max(-10, Math.min(10, light)),
      );
      image.data.set([...tones, 255], (row * (cells + 2) + column) * 4);
    }
  context.putImageData(image, 0, 0);
  return { canvas, rim: side / cells };
}

/** The dry land with its rivers; where there is water, the sheet stays clear. */
export function drawLand(sheet: Sheet, greatRoads: Point[][]) {
  const { context, km, zoom, x, y } = sheet;
  // At zoom 8 a base tile spans 2 ** 2 = 4 tiles, so x = 13 lies in column 3.
  const [column, row] = [x, y].map(each => Math.floor(each / 2 ** (zoom - baseZoom))) as [number, number];
  const features = (layer: string) => baseFeatures(layer, column, row);
  sheet.trace(features('land').flatMap(linesOf));
  // Even-odd leaves islands and holes open, whichever way their rings turn.
  context.fill('evenodd');
  context.globalCompositeOperation = 'destination-out';
  sheet.trace(features('lake').flatMap(linesOf));
  context.fill('evenodd');
  for (const { width, line } of lakes) {
    sheet.trace([line]);
    // Only the opacity counts here, not the colour.
    sheet.stroke('#000', width * km);
  }
  // Lakes and coasts are drawn roughly and could cover roads and places. So these get dry land around them.
  context.globalCompositeOperation = 'source-over';
  sheet.trace([...greatRoads, ...sideRoadsOn(sheet)]);
  sheet.stroke('#000', 0.5 * km);
  // Keeps the texture only where the sheet is opaque.
  context.globalCompositeOperation = 'source-in';
  const { canvas, rim } = ground(sheet);
  context.drawImage(canvas, -rim, -rim, side + 2 * rim, side + 2 * rim);
  // Rivers colour only existing land and do not spill into clear water.
  context.globalCompositeOperation = 'source-atop';
  sheet.trace(features('river').flatMap(linesOf));
  sheet.stroke(colors.water, Math.min(3 + (zoom - 8) * 1.5, 0.2 * km + 2));
}
