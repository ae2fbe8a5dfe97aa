/*
 * Checks which spellings of a picture's address lead downloadedFile to the stored file, and that
 * saving the address map merges it with what is stored.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshDevice } from '../../testing/device';
import { StorageUtil } from '../../utils/storage_util';
import { downloadedFile } from './downloaded_media';
import { offlineDirectory } from './file_names';
import { mediaUrlMap, mediaUrlMapKey } from './media_url_map';

const path = `${offlineDirectory}/article_images/7/a.jpg`;
beforeEach(async () => {
  await freshDevice();
  // One file stands under two addresses. The second has a query of its own, which must be kept
  // apart from added size parameters.
  mediaUrlMap.record(path, 'https://p.cn/a.jpg', 'https://p.cn/b.jpg?v=2&size=1');
});

test.each([
  ['https://p.cn/a.jpg'],
  [' //p.cn/a.jpg'],
  ['https://p.cn/a.jpg?/webp/thumbnail/600x'],
  ['https://p.cn/a.jpg?imageMogr2/thumbnail/90x&watermark/1'],
  ['https://p.cn/b.jpg?v=2&amp;size=1'],
  ['https://p.cn/b.jpg?v=2&size=1&/webp/thumbnail/600x'],
])('%j was downloaded', url => {
  expect(downloadedFile(url)).toBe(`file://${path}`);
});

// A different value in the picture's own query, v=3 and not v=2, means another picture.
test.each(['https://p.cn/c.jpg', 'https://p.cn/b.jpg?v=3', ''])('%j was not', url => {
  expect(downloadedFile(url)).toBeUndefined();
});

test('saving addresses keeps those that another tab has stored meanwhile', async () => {
  // Writes past the map in memory, as another tab would. The address a.jpg is only in memory at
  // this point, so save has to join both.
  await StorageUtil.setString(mediaUrlMapKey, JSON.stringify({ 'https://p.cn/other.jpg': path }));
  await mediaUrlMap.save();
  for (const url of ['https://p.cn/a.jpg', 'https://p.cn/other.jpg'])
    expect(downloadedFile(url)).toBe(`file://${path}`);
});
