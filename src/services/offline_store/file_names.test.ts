/*
 * Fixes the names and paths of stored files: how a text becomes a file name, which extension a
 * download gets, and which paths lie inside the offline store.
 */
import { expect, test } from 'vitest';
import { isInOfflineStore, mediaExtension, offlinePath, safeName } from './file_names';

// Short texts become Base64 in the URL alphabet without padding. The limit counts UTF-8 bytes, not
// characters: 90 letters are still encoded, but 31 Chinese characters make 93 bytes and get a
// hash, with that length at the end.
test.each([
  ['poi_detail_1', 'cG9pX2RldGFpbF8x'],
  ['~~>?', 'fn4-Pw'],
  ['冰岛', '5Yaw5bKb'],
  ['a'.repeat(90), 'YWFh'.repeat(30)],
  // Longer ones carry a signed hash: leading zeros stand before its minus sign.
  [`poi_detail_1009${'0'.repeat(80)}`, 'h0626b75cb4c30f1c_95'],
  [`poi_detail_1000${'0'.repeat(80)}`, 'h-4b357f4bde21c0d9_95'],
  [`poi_detail_1044${'0'.repeat(80)}`, 'h0-9ca378555324b1_95'],
  ['海'.repeat(31), 'h-1cbbfa00a7f3601f_93'],
])('%s is stored as %s', (text, name) => {
  expect(safeName(text)).toBe(name);
});

// The extension in the path of the download address wins, then that of the original one, then
// ".img". Queries and fragments do not count, and an address that is no valid URL can still give
// one.
test.each([
  ['https://a.cn/x/Photo.JPEG?v=1#top', '', '.jpg'],
  ['https://a.cn/photo', 'https://a.cn/photo.webp?imageView2', '.webp'],
  ['https://a.cn/film.jpg', 'https://a.cn/film.MP4', '.mp4'],
  ['/zdv/cover.png', 'https://a.cn/download?id=3', '.png'],
  ['https://a.cn/?file=x.png', 'https://a.cn', '.img'],
  ['x.png', 'https://[broken/sound.mp3', '.mp3'],
])('%s fetched from %s ends in %s', (url, downloadUrl, extension) => {
  expect(mediaExtension(url, downloadUrl)).toBe(extension);
});

// Leading blanks and slashes are dropped. A part that is "." or ".." is refused, also before a
// backslash, while dots inside a name such as "a..b" are allowed.
test.each([
  ['downloads/itinerary/7/pdf.pdf', '/documents/routebook_offline_cache/downloads/itinerary/7/pdf.pdf'],
  [' //downloads/a..b/.c', '/documents/routebook_offline_cache/downloads/a..b/.c'],
  ['/', undefined],
  ['../outside', undefined],
  ['downloads/./x', undefined],
  ['downloads/..', undefined],
  ['downloads/..\\x', undefined],
  ['downloads/x\0.pdf', undefined],
])('%j lies at %s', (relativePath, path) => {
  expect(offlinePath(relativePath)).toBe(path);
});

// The folder itself is not in the store, and a longer folder name that merely starts the same is
// not either.
test.each([
  ['/documents/routebook_offline_cache/json/a.json', true],
  ['/documents/routebook_offline_cache', false],
  ['/documents/routebook_offline_cache/../login', false],
  ['/documents/routebook_offline_cache2/a', false],
  ['/documents/other', false],
])('%s belongs to the store: %s', (path, expected) => {
  expect(isInOfflineStore(path)).toBe(expected);
});
