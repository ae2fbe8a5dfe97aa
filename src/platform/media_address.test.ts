/*
 * Checks which texts become blob addresses, which pass through trimmed and which give '', with
 * files kept in an in-memory IndexedDB.
 */
import 'fake-indexeddb/auto';
import { expect, test } from 'vitest';
import { files } from './files';
import { mediaAddress } from './media_address';

test('players get web addresses, and files below the app’s own folders only', async () => {
  // The file elsewhere exists too, so its '' comes from the folder check.
  for (const path of ['/documents/a.mp3', '/elsewhere/a.mp3']) await files.write(path, new Blob(['sound']));
  for (const text of ['file:///documents/a.mp3', ' /documents/x/../a.mp3 '])
    expect(await mediaAddress(text), text).toMatch(/^blob:/);
  for (const text of ['/elsewhere/a.mp3', 'file:///documents/../elsewhere/a.mp3', '/documents/missing.mp3', ' '])
    expect(await mediaAddress(text), text).toBe('');
  expect(await mediaAddress(' https://a.com/a.mp3 ')).toBe('https://a.com/a.mp3');
});
