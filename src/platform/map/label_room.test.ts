import { expect, test } from 'vitest';
import { distanceTo, labelsWithRoom, type Mark, slideIntoView } from './label_room';

/** A round icon with possible labels of those widths above it. */
const mark = (x: number, y: number, widths = [60], zIndex = 100): Mark => ({
  icon: { left: x - 10, top: y - 10, right: x + 10, bottom: y + 10 },
  labels: widths.map(width => ({ left: x - width / 2, top: y - 40, right: x + width / 2, bottom: y - 14 })),
  zIndex,
});

const view = { left: 4, top: -100, right: 371, bottom: 100 };

test.each<[string, Mark[], number[]]>([
  ['with room for all', [mark(0, 0), mark(100, 0)], [0, 0]],
  ['side by side', [mark(0, 0), mark(40, 0)], [0, -1]],
  ['side by side, with a shorter one', [mark(0, 0), mark(40, 0, [60, 18])], [0, 1]],
  ['where a hidden one leaves room for the next', [mark(0, 0), mark(40, 0), mark(80, 0)], [0, -1, 0]],
  ['that would cover an icon', [mark(0, 0), mark(0, -30)], [-1, 0]],
  ['above the view', [mark(0, -70)], [-1]],
  ['that may cover an icon, which lies lower', [mark(0, 0, [60], 101), mark(0, -30, [])], [0, -1]],
])('labels %s', (_, marks, shown) => {
  expect(labelsWithRoom(marks, view)).toEqual(shown);
});

test.each([
  ['in the middle', 200, 0],
  ['at the left edge', 20, 34],
  ['at the right edge', 350, -29],
  ['beyond it', 500, -40],
])('the label of a mark %s', (_, x, slide) => {
  const { icon, labels } = mark(x, 50, [100]);
  expect(slideIntoView(labels[0] as never, icon, view)).toBe(slide);
});

test('a point within a box has no distance, one beside it that to its edge', () => {
  const box = { left: 0, top: 0, right: 10, bottom: 10 };
  expect([5, 13, -4].map(x => distanceTo(box, { x, y: 14 }))).toEqual([4, 5, Math.hypot(4, 4)]);
  expect(distanceTo(box, { x: 10, y: 0 })).toBe(0);
});
