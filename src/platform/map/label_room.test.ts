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
  ['with room for all are shown', [mark(0, 0), mark(100, 0)], [0, 0]],
  ['side by side: only the first is shown', [mark(0, 0), mark(40, 0)], [0, -1]],
  ['side by side: the second is shown in its shorter form', [mark(0, 0), mark(40, 0, [60, 18])], [0, 1]],
  ['in a row: a hidden one leaves room for the next', [mark(0, 0), mark(40, 0), mark(80, 0)], [0, -1, 0]],
  ['that would cover an icon are hidden', [mark(0, 0), mark(0, -30)], [-1, 0]],
  ['above the view are hidden', [mark(0, -70)], [-1]],
  ['that cover an icon below their own are shown', [mark(0, 0, [60], 101), mark(0, -30, [])], [0, -1]],
])('labels %s', (_, marks, shown) => {
  expect(labelsWithRoom(marks, view)).toEqual(shown);
});

test.each([
  ['in the middle of the map stays above it', 200, 0],
  ['at the left edge moves to the right', 20, 34],
  ['at the right edge moves to the left', 350, -29],
  ['outside the map moves only as far as its mark', 500, -40],
])('the label of a mark %s', (_, x, slide) => {
  const { icon, labels } = mark(x, 50, [100]);
  expect(slideIntoView(labels[0] as never, icon, view)).toBe(slide);
});

const box = (left: number, top: number, right: number, bottom: number) => ({ left, top, right, bottom });
const [icon, besideIcon] = [box(0, 0, 20, 20), box(12, 0, 32, 20)];
const callout = box(-20, -10, 40, 10);

test.each<[string, Seen[], [x: number, y: number], number]>([
  [
    'the label that covers an icon',
    [
      { icon: box(0, 60, 20, 80), label: callout },
      { icon, label: undefined },
    ],
    [10, 5],
    0,
  ],
  [
    'the icon that lies on a label',
    [
      { icon, label: undefined },
      { icon: box(0, 60, 20, 80), label: callout },
    ],
    [10, 5],
    0,
  ],
  [
    'the icon whose middle is nearest, of two touched ones',
    [
      { icon, label: undefined },
      { icon: besideIcon, label: undefined },
    ],
    [18, 10],
    1,
  ],
  [
    'the nearest mark if it touches none',
    [
      { icon, label: undefined },
      { icon: besideIcon, label: undefined },
    ],
    [48, 10],
    1,
  ],
  ['no mark if all are far away', [{ icon, label: undefined }], [43, 10], -1],
])('a tap opens %s', (_, marks, [x, y], meant) => {
  expect(markAt(marks, { x, y })).toBe(meant);
});
