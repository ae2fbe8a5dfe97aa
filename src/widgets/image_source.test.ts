import { expect, test } from 'vitest';
import { displayedImages } from './image_source';

test('the last 500 pictures shown are remembered', () => {
  for (let i = 0; i <= 500; i++) displayedImages.remember(`${i}`);
  expect([0, 1, 500].map(i => displayedImages.has(`${i}`))).toEqual([false, true, true]);
});
