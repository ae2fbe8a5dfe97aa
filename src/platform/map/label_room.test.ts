import { expect, test } from 'vitest';
import { labelsWithRoom, type Mark, markAt, type Seen } from './label_room';

/** A round icon with possible labels of those widths above it. */
const mark = (x: number, y: number, widths = [60], zIndex = 100): Mark => ({
  icon: { left: x - 10, top: y - 10, right: x + 10, bottom: y + 10 },
  labels: widths.map(width => ({ left: x - width / 2, top: y - 40, right: x + width / 2, bottom: y - 14 })),
  isPointed: false,
  zIndex,
});

const view = { left: -100, top: -100, right: 300, bottom: 100 };
const button = { left: 200, top: -40, right: 240, bottom: 0 };

test.each<[string, Mark[], number[]]>([
  ['with room for all are shown', [mark(0, 0), mark(100, 0)], [0, 0]],
  ['side by side: only the first is shown', [mark(0, 0), mark(40, 0)], [0, -1]],
  ['side by side: the second is shown in its shorter form', [mark(0, 0), mark(40, 0, [60, 18])], [0, 1]],
  ['in a row: a hidden one leaves room for the next', [mark(0, 0), mark(40, 0), mark(80, 0)], [0, -1, 0]],
  ['that would cover an icon are hidden', [mark(0, 0), mark(0, -30)], [-1, 0]],
  [
    'right above, below or beside another icon are hidden',
    [mark(0, 0), mark(20, -52, []), mark(100, 60), mark(120, 0, []), mark(0, 90), mark(42, 63, [])],
    [-1, -1, -1, -1, -1, -1],
  ],
  ['with a tip are shown there, too', [{ ...mark(0, 0), isPointed: true }, mark(20, -52, [])], [0, -1]],
  ['of icons at the same place: the upper one is shown', [mark(0, 0), mark(1, 0)], [0, -1]],
  ['above the view are hidden', [mark(0, -70)], [-1]],
  ['beyond the side of the view are hidden', [mark(290, 0)], [-1]],
  ['under a button are hidden, but not above or below it', [mark(180, 0), mark(220, -32), mark(220, 50)], [-1, 0, 0]],
  ['that cover an icon below their own are shown', [mark(0, 0, [60], 101), mark(0, -30, [])], [0, -1]],
])('labels %s', (_, marks, shown) => {
  expect(labelsWithRoom(marks, view, [button])).toEqual(shown);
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
