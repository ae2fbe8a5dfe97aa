import { expect, test } from 'vitest';
import { sectionAt, tourThumbnail } from './tour_texts';

const tops = { 简介: 600, 行程: 1400, 费用: 2000, 须知: 2900 };
test.each([
  [0, '简介'],
  [1353, '简介'],
  [1354, '行程'],
  [1954, '费用'],
  [2309, '费用'],
  [2310, '须知'],
])('at %i the section %s is read', (offset, section) => {
  expect(sectionAt({ offset, end: 2500, barHeight: 45, tops })).toBe(section);
});

test.each([
  ['', ''],
  ['https://a/b.jpg', 'https://a/b.jpg?/webp/thumbnail/400x'],
  ['https://a/b.jpg?x=1', 'https://a/b.jpg?x=1&/webp/thumbnail/400x'],
  ['https://a/b.jpg?imageMogr2/quality/80', 'https://a/b.jpg?imageMogr2/quality/80/thumbnail/400x'],
  ['https://a/b.jpg?imageMogr2/thumbnail/90x', 'https://a/b.jpg?imageMogr2/thumbnail/90x'],
  ['https://a/thumbnail/b.jpg', 'https://a/thumbnail/b.jpg?/webp/thumbnail/400x'],
  ['/data/imageMogr2/b.jpg', '/data/imageMogr2/b.jpg'],
])('the small picture of %j is %j', (url, small) => {
  expect(tourThumbnail(url)).toBe(small);
});
