import { expect, test } from 'vitest';
import { paddingWithin } from './padding';

const padding = { left: 10, top: 100, right: 30, bottom: 300 };

test.each([
  ['a large map', 400, 800, padding],
  ['a low map', 400, 280, { left: 10, top: 50, right: 30, bottom: 150 }],
  ['a map without any room', 60, 50, { left: 0, top: 0, right: 0, bottom: 0 }],
])('the padding of %s', (_, width, height, used) => {
  expect(paddingWithin(padding, width, height)).toEqual(used);
});
