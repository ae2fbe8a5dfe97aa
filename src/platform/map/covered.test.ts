import { expect, test } from 'vitest';
import { edgesUnder } from './covered';

const box = (left: number, top: number, right: number, bottom: number) => ({ left, top, right, bottom });
const map = box(0, 100, 400, 500);
const none = { left: 0, top: 0, right: 0, bottom: 0 };

test.each([
  ['a column at the right', 'column', box(340, 120, 390, 400), { ...none, right: 60 }],
  ['a column at the left', 'column', box(10, 120, 50, 400), { ...none, left: 50 }],
  [
    'a button in a corner, which takes less of the map with the lower edge',
    'column',
    box(300, 460, 390, 490),
    { ...none, bottom: 40 },
  ],
  ['a bar at the top, which begins above the map', 'bar', box(0, 80, 400, 130), { ...none, top: 30 }],
  ['a sheet that goes on below the map', 'bar', box(0, 460, 400, 2000), { ...none, bottom: 40 }],
  ['a bar beside the map: nothing', 'bar', box(0, 500, 400, 600), none],
  ['a column that is not laid out: nothing', 'column', box(0, 0, 0, 0), none],
])('what the edges of the map lose to %s', (_, kind, cover, edges) => {
  expect(edgesUnder(map, [{ box: cover, isColumn: kind === 'column' }])).toEqual(edges);
});

test('of several covers at an edge the deepest counts', () => {
  const bars = [box(0, 440, 400, 480), box(0, 485, 400, 500)].map(bar => ({ box: bar, isColumn: false }));
  expect(edgesUnder(map, bars)).toEqual({ ...none, bottom: 60 });
});

test('a button just above a bar makes the bar higher, in place of a whole side', () => {
  const button = { box: box(340, 420, 390, 450), isColumn: true };
  const bar = { box: box(0, 440, 400, 500), isColumn: false };
  expect(edgesUnder(map, [button, bar])).toEqual({ ...none, bottom: 80 });
});
