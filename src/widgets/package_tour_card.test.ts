import { expect, test } from 'vitest';
import { coverAddress, nightsText } from './package_tour_card';

test.each([
  [undefined, ''],
  [4, '4晚'],
  [4.5, '4晚'],
  ['四天三晚', '四天三晚'],
])('nights %s read %s', (nights, text) => expect(nightsText(nights)).toBe(text));

test.each([
  [undefined, ''],
  ['/storage/imageMogr2.jpg', '/storage/imageMogr2.jpg'],
  ['a.jpg?imageMogr2/thumbnail/90x', 'a.jpg?imageMogr2/thumbnail/90x'],
  ['a.jpg?imageMogr2', 'a.jpg?imageMogr2/thumbnail/400x'],
  ['thumbnail.jpg?x/webp', 'thumbnail.jpg?x/webp/thumbnail/400x'],
  ['thumbnail.jpg', 'thumbnail.jpg'],
  ['a.jpg?v=2', 'a.jpg?v=2&/webp/thumbnail/400x'],
])('a cover at %s is asked for as %s', (url, address) => expect(coverAddress(url)).toBe(address));
