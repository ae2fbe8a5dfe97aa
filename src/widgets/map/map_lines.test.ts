/*
 * Checks which points of a way survive for drawing, and how an outline and its line are stacked.
 */
import { expect, test } from 'vitest';
import { drawnLines, drawnPoints } from './map_lines';

const at = (latitude: number, longitude = 20) => ({ latitude, longitude });

// Only neighbours count as repeated, so a round trip keeps its return to the start.
test.each([
  ['broken and repeated points', [at(10), at(10), at(95), at(Number.NaN), at(0, 180.1), at(11, 21)], 2],
  ['the edges of the world', [at(90, 180), at(-90, -180)], 2],
  ['one point', [at(10)], 0],
  ['points less than ten centimetres apart', [at(10.0000001), at(10.0000002)], 0],
  ['a round trip', [at(10), at(11), at(10)], 3],
])('the points that are drawn of a line: %s', (_, points, count) => {
  expect(drawnPoints(points)).toHaveLength(count);
});

// Up to 1200 points all stay. The larger counts match taking every nth point and the last: every
// second of 2398 makes 1199, and the end makes 1200.
test.each([
  [1200, 1200],
  [1201, 601],
  [2398, 1200],
  [2399, 801],
  [10_000, 1112],
])('of %i points %i are drawn, with both ends', (count, drawn) => {
  const points = Array.from({ length: count }, (_, i) => at(i / 1000));
  const thinned = drawnPoints(points);
  expect(thinned).toHaveLength(drawn);
  expect([thinned[0], thinned.at(-1)]).toEqual([points[0], points.at(-1)]);
});

test('an outline lies under its line, and only when it is wider', () => {
  const segment = { points: [at(1), at(2)], color: 'blue' };
  const lines = drawnLines([
    { ...segment, borderColor: 'navy', borderWidth: 13 },
    { ...segment, borderColor: 'navy', borderWidth: 9 },
  ]);
  // Neither segment gives a width, so 9 is the default. The border of 9 is no wider and adds no
  // line.
  expect(lines.map(({ color, width }) => [color, width])).toEqual([
    ['navy', 13],
    ['blue', 9],
    ['blue', 9],
  ]);
});
