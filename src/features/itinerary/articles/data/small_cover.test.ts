import { expect, test } from 'vitest';
import { smallCover } from './small_cover';

test.each([
  ['https://p.cn/a.jpg', 'https://p.cn/a.jpg?/webp/thumbnail/200x'],
  [' https://p.cn/a.jpg?v=2 ', 'https://p.cn/a.jpg?v=2&/webp/thumbnail/200x'],
  ['https://p.cn/a/webp?v=2', 'https://p.cn/a/webp/thumbnail/200x?v=2'],
  ['https://p.cn/a.jpg?/webp/thumbnail/400x', 'https://p.cn/a.jpg?/webp/thumbnail/400x'],
  ['/data/routebook_offline_cache/a', '/data/routebook_offline_cache/a'],
  ['file:///a.jpg', 'file:///a.jpg'],
  ['', ''],
  [undefined, ''],
])('the cover %j is asked for as %j', (url, small) => {
  expect(smallCover(url)).toBe(small);
});
