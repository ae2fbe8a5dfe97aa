import { expect, test } from 'vitest';
import { labelsWithRoom, type Mark, markAt, type Seen, slideIntoView } from './label_room';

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

const box = (left: number, top: number, right: number, bottom: number) => ({ left, top, right, bottom });
const [icon, besideIcon] = [box(0, 0, 20, 20), box(12, 0, 32, 20)];
const callout = box(-20, -10, 40, 10);

test.each<[string, Seen[], [x: number, y: number], number]>([
  [
    'the callout that covers an icon',
    [
      { icon: box(0, 60, 20, 80), label: callout },
      { icon, label: undefined },
    ],
    [10, 5],
    0,
  ],
  [
    'the icon above a callout',
    [
      { icon, label: undefined },
      { icon: box(0, 60, 20, 80), label: callout },
    ],
    [10, 5],
    0,
  ],
  [
    'the more central of two icons',
    [
      { icon, label: undefined },
      { icon: besideIcon, label: undefined },
    ],
    [18, 10],
    1,
  ],
  [
    'the nearest mark',
    [
      { icon, label: undefined },
      { icon: besideIcon, label: undefined },
    ],
    [48, 10],
    1,
  ],
  ['none, far from all', [{ icon, label: undefined }], [43, 10], -1],
])('a finger means %s', (_, marks, [x, y], meant) => {
  expect(markAt(marks, { x, y })).toBe(meant);
});
