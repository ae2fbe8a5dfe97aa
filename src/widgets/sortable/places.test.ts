/*
 * Checks the geometry of a drag with plain numbers: the positions for each drop place, the choice
 * of the nearest place, and the new order of the items.
 */
import { expect, test } from 'vitest';
import { arrangements, type Box, dropNear, movedTo } from './places';

/** Boxes one below the other, 10 apart. */
const column = (...heights: number[]): Box[] =>
  heights.map((height, i) => ({
    x: 12,
    y: heights.slice(0, i).reduce((sum, above) => sum + above + 10, 0),
    width: 300,
    height,
  }));
const turned = (boxes: Box[]): Box[] =>
  boxes.map(({ x, y, width, height }) => ({ x: y, y: x, width: height, height: width }));
const tiles: Box[] = [0, 1, 2, 3, 4].map(i => ({
  x: (i % 3) * 110,
  y: Math.floor(i / 3) * 120,
  width: 100,
  height: 100,
}));

// Each case holds its name, the held index, the y of the dragged corner, the expected place and
// the tops of all boxes then. Before the drag the tops are 0, 60, 170 and 210.
test.each([
  // A tall one passes when half of it is behind: then it stands 60 higher.
  ['a row moved by less than half of the next', 0, 54, 0, [0, 60, 170, 210]],
  ['a row moved by more than half of the next', 0, 56, 2, [110, 0, 170, 210]],
  ['the first one at the end', 0, 900, 4, [210, 0, 110, 150]],
  ['the last one at the top', 3, -50, 0, [60, 120, 230, 0]],
  ['a row that came back to its place', 2, 172, 2, [0, 60, 170, 210]],
])('%s', (_, held, y, to, tops) => {
  const boxes = column(50, 100, 30, 50);
  const places = arrangements(boxes, held);
  const drop = dropNear(places, held, { x: 40, y });
  // Box 0 can stand at 0, 110, 150 or 210, so the choice flips at 55: 54 gives place 0 and 56
  // gives place 2. Places 0 and 1 both put it at 0, and the first wins.
  expect(drop.to).toBe(to);
  expect(drop.corner.x).toBe(12);
  // Positions are listed by a box's old index, not by its new slot.
  expect(places[to]?.map(place => place.y)).toEqual(tops);

  const lying = arrangements(turned(boxes), held);
  expect(dropNear(lying, held, { x: y, y: 40 }).to).toBe(to);
  expect(lying[to]?.map(place => place.x)).toEqual(tops);
});

test('in a grid, each item moves to the place of its neighbour', () => {
  const places = arrangements(tiles, 0);
  // The last tile's place is (110, 120), only 20 away on each axis, so the drop is after the last
  // item, at 5.
  const { to } = dropNear(places, 0, { x: 90, y: 100 });
  expect(to).toBe(5);
  expect(movedTo(['a', 'b', 'c', 'd', 'e'], 0, to)).toEqual(['b', 'c', 'd', 'e', 'a']);
  expect(places[to]?.[3]).toEqual({ x: 220, y: 0 });
});
