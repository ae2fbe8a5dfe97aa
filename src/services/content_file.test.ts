/*
 * Checks which paths contentFile reads from the device; both files hold the same content, so only
 * the path decides.
 */
import { beforeEach, expect, test } from 'vitest';
import { files } from '../platform/files';
import { freshDevice } from '../testing/device';
import { contentFile } from './content_file';
import { offlineDirectory } from './offline_store/file_names';

beforeEach(() => freshDevice());

test('of the files on the device, only downloads can be opened or shared', async () => {
  const ticket = new Blob(['ticket']);
  await files.write(`${offlineDirectory}/article_images/b/ticket.pdf`, ticket);
  await files.write('/documents/other.pdf', ticket);
  const stored = await contentFile(`file://${offlineDirectory}/article_images/b/ticket.pdf`);
  expect(await stored.text()).toBe('ticket');
  // The first file exists outside the store, the second path leaves the store's folder through
  // "..", and the third names nothing. None is a web address, so no download is tried either.
  for (const path of [
    '/documents/other.pdf',
    `file://${offlineDirectory}/../other.pdf`,
    `${offlineDirectory}/none.pdf`,
  ])
    await expect(contentFile(path), path).rejects.toThrow('no such file');
});
