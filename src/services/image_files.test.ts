/*
 * Checks how the text for a picture becomes a local path, and when buildAppImageProvider gives a
 * blob address, the web address or nothing. The tests write real files, so a refusal can be told
 * from a missing file.
 */
import { expect, test } from 'vitest';
import { files } from '../platform/files';
import { freshDevice } from '../testing/device';
import { buildAppImageProvider, toLocalImagePath } from './image_files';
import { offlineDirectory } from './offline_store/file_names';
import { mediaUrlMap } from './offline_store/media_url_map';

// The folder name of the offline store makes even a relative path local, but the check for web
// addresses comes first: the HTTPS case contains that folder too and still gives undefined.
test.each([
  [' /documents/a.jpg ', '/documents/a.jpg'],
  ['file:///documents/a.jpg', '/documents/a.jpg'],
  ['documents/routebook_offline_cache/a.jpg', 'documents/routebook_offline_cache/a.jpg'],
  ['HTTPS://a.com/routebook_offline_cache/a.jpg', undefined],
  ['//a.com/a.jpg', undefined],
  ['assets/images/a.png', undefined],
  ['pictures/a.jpg', undefined],
  ['', undefined],
])('%j names the file %j', (text, path) => expect(toLocalImagePath(text)).toBe(path));

test('only files below the app’s own folders are read', async () => {
  // A file is also written at "/documents" itself and at "/elsewhere/a", so the refusals below
  // come from the path and not from a missing file.
  for (const path of ['/documents/a', '/elsewhere/a', '/documents']) await files.write(path, new Blob(['picture']));
  expect(await buildAppImageProvider('file:///documents/x/.././a')).toMatch(/^blob:/);
  for (const path of ['/elsewhere/a', '/documents/../elsewhere/a', '/documents/x/..', '/documents/missing'])
    expect(await buildAppImageProvider(path)).toBeUndefined();
  expect(await buildAppImageProvider('https://a.com/a.jpg')).toBe('https://a.com/a.jpg');
});

test('a picture of the web that was downloaded comes from the device, as long as its file is there', async () => {
  await freshDevice();
  const path = `${offlineDirectory}/article_images/7/a.jpg`;
  mediaUrlMap.record(path, 'https://a.com/a.jpg');
  // The address is recorded but its file is not written yet, so the web address is the fallback.
  expect(await buildAppImageProvider('https://a.com/a.jpg')).toBe('https://a.com/a.jpg');
  await files.write(path, new Blob(['picture']));
  expect(await buildAppImageProvider('https://a.com/a.jpg?/webp/thumbnail/400x')).toMatch(/^blob:/);
});
