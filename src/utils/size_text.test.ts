/*
 * Checks the change of unit at 1024, the single decimal below 100 and that the last unit takes
 * whatever is larger.
 */
import { expect, test } from 'vitest';
import { sizeText } from './size_text';

test.each([
  [0, '0K'],
  [512, '512B'],
  [1536, '1.5K'],
  [150 * 1024, '150K'],
  [1024 ** 2, '1.0M'],
  [5 * 1024 ** 3, '5120M'],
])('%d bytes are %s', (bytes, text) => {
  expect(sizeText(bytes, ['K', 'M'])).toBe(text);
});
