import { expect, test } from 'vitest';
import { thumbnailUrl } from './thumbnail_url';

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
