/*
 * Paints a town with more detail the closer the zoom: a round area, streets from zoom 12, houses
 * and parks from zoom 15. Blocks go down before the streets, which then cover their edges. Chance
 * comes from the hash of a block's column and row, so a block looks the same on each sheet it
 * touches.
 */
import type { Point } from '../world/types';
import { hash } from './noise';
import { colors, type Sheet, side } from './sheet';
import { blocksOn, spotOnStreet, type Town } from './towns';

export function drawTown(sheet: Sheet, town: Town) {
  const { zoom, km } = sheet;
  const [x, y] = sheet.at([town.lng, town.lat]);
  sheet.context.beginPath();
  sheet.context.arc(x, y, town.radius * km, 0, 2 * Math.PI);
  sheet.fill(colors.town);
  if (zoom < 12) return;
  const blocks = blocksOn(town, sheet.middle, side / km);
  if (zoom >= 15) for (const [column, row] of blocks) drawBlock(sheet, town, column, row);
  /** Every street, or only the great ones. */
  const streets = (step: number) =>
    blocks.flatMap(([column, row]) => [
      ...(column % step ? [] : [[spotOnStreet(town, column, row), spotOnStreet(town, column, row + 1)]]),
      ...(row % step ? [] : [[spotOnStreet(town, column, row), spotOnStreet(town, column + 1, row)]]),
    ]);
  // Step 4 keeps streets whose column or row divides by 4. From zoom 14 these are drawn again,
  // wider, over the narrow ones.
  const kinds = zoom === 12 ? [4] : zoom === 13 ? [2, 4] : [1, 4];
  // All edges are drawn before any street, so no edge line cuts through a crossing.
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
    // Four houses to a row: index 5 starts at 0.12 + 0.2 = 0.32 along and 0.12 + 0.26 = 0.38 into
    // the block.
    const [a, b] = [0.12 + (index % 4) * 0.2, 0.12 + Math.floor(index / 4) * 0.26];
    const [wide, deep] = [0.1 + hash(column * 16 + index, row) * 0.08, 0.1 + hash(column, row * 16 + index) * 0.1];
    return [spot(a, b), spot(a + wide, b), spot(a + wide, b + deep), spot(a, b + deep)];
  };
  sheet.trace(Array.from({ length: 12 }, (_, index) => house(index)));
  sheet.fill(colors.houses);
}
