/*
 * Checks how a request for a smaller picture is added to an address, and which addresses stay as
 * they are.
 */
import { expect, test } from 'vitest';
import { thumbnailUrl, tourThumbnail } from './thumbnail_url';

// An address that already asks for a thumbnail keeps its width, here 400 despite the 300 asked
// for. One that ends in "/webp" before its query is extended there, so the query stays last.
test.each([
  [undefined, ''],
  ['https://a.cn/1.jpg', 'https://a.cn/1.jpg?/webp/thumbnail/300x'],
  ['https://a.cn/1.jpg?v=2', 'https://a.cn/1.jpg?v=2&/webp/thumbnail/300x'],
  ['https://a.cn/1.jpg?/webp', 'https://a.cn/1.jpg?/webp/thumbnail/300x'],
  ['https://a.cn/1/webp?v=2', 'https://a.cn/1/webp/thumbnail/300x?v=2'],
  ['https://a.cn/1.jpg?/webp/thumbnail/400x', 'https://a.cn/1.jpg?/webp/thumbnail/400x'],
  ['file:///documents/1.jpg', 'file:///documents/1.jpg'],
  ['/storage/1.jpg', '/storage/1.jpg'],
])('the picture %s is shown small from %s', (url, thumbnail) => {
  expect(thumbnailUrl(url, 300)).toBe(thumbnail);
});

// The word "thumbnail" counts as an existing request only beside "imageMogr2"; in a mere folder
// name it does not stop the change. Device paths are left alone even if they contain "imageMogr2".
test.each([
  ['', ''],
  ['https://a/b.jpg', 'https://a/b.jpg?/webp/thumbnail/400x'],
  ['https://a/b.jpg?x=1', 'https://a/b.jpg?x=1&/webp/thumbnail/400x'],
  ['https://a/b.jpg?imageMogr2/quality/80', 'https://a/b.jpg?imageMogr2/quality/80/thumbnail/400x'],
  ['https://a/b.jpg?imageMogr2/thumbnail/90x', 'https://a/b.jpg?imageMogr2/thumbnail/90x'],
  ['https://a/thumbnail/b.jpg', 'https://a/thumbnail/b.jpg?/webp/thumbnail/400x'],
  ['/data/imageMogr2/b.jpg', '/data/imageMogr2/b.jpg'],
])('the picture %s of a tour is shown small from %s', (url, small) => {
  expect(tourThumbnail(url)).toBe(small);
});
