/*
 * Runs the offline store against the test device's storage, with only the network replaced by the
 * mock `server`. Most tests store something through the public methods, then damage a file, a
 * stored text or the next write, and check what later reads answer. Storage, address map and mock
 * are shared by the whole file, so `beforeEach` has to renew the device and reset the mock before
 * each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { isCancellation } from '../../network/api_exception';
import { files } from '../../platform/files';
import { freshDevice } from '../../testing/device';
import { parseJson } from '../../utils/json';
import { StorageUtil } from '../../utils/storage_util';
import { offlineDirectory } from './file_names';
import { mediaUrlMap } from './media_url_map';
import { RoutebookOfflineDownloadTask, RoutebookOfflineManifest } from './offline_records';
import { RoutebookOfflineCacheStore } from './routebook_offline_cache_store';

const store = new RoutebookOfflineCacheStore();
const server = vi.fn<typeof fetch>();
const picture = { scope: 'A1', url: 'https://a.cn/1.jpg', downloadUrl: 'https://b.cn/1.jpg' };
/**
 * The name comes from `url`, the address in the record, and not from `downloadUrl`; the ending is
 * taken from `downloadUrl` first.
 */
const picturePath = `${offlineDirectory}/article_images/A1/aHR0cHM6Ly9hLmNuLzEuanBn.jpg`;
/**
 * Builds a new Response for each call, because a body can be read only once.
 */
const answer = (body: string, init?: ResponseInit) => server.mockImplementation(async () => new Response(body, init));
const contentOf = async (path: string) => (await files.read(path))?.text();

/** The next write stores its data and then fails, as on a full device or when the process ends. */
function breakNextWrite() {
  // Taken before the spy is set, so that the mock can still call the real method.
  const put = IDBObjectStore.prototype.put;
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(function (this: IDBObjectStore, value, key) {
    const request = put.call(this, value, key);
    // Aborting after the real put rolls the data back, so the earlier value must survive. The mock
    // applies once; the write after it succeeds again.
    this.transaction.abort();
    return request;
  });
}

beforeEach(async () => {
  vi.stubGlobal('fetch', server);
  server.mockReset();
  await freshDevice();
});
afterEach(() => {
  vi.restoreAllMocks();
});

test('stored contents keep all digits; missing or broken ones read as nothing', async () => {
  // The uid is above 2^53, so an ordinary JavaScript number would round its last digits.
  const payload = parseJson('{"data":{"uid":1798234567890123456,"price":1200.0}}');
  await store.writeJson('poi_detail_1', payload);
  expect(await store.readJson('poi_detail_1')).toEqual(payload);
  for (const broken of ['', '{"data":']) {
    // Written past the store, because `writeJson` could not produce such a file. The empty one is
    // dropped by `readFile` for its size, the cut one by `tryParseJson`.
    await files.write(`${offlineDirectory}/json/cG9pX2RldGFpbF8x.json`, new Blob([broken]));
    expect(await store.readJson('poi_detail_1')).toBeUndefined();
  }
  expect(await store.readJson('poi_detail_2')).toBeUndefined();
});

test('a broken write is reported and leaves the good copy', async () => {
  await store.writeJson('poi_detail_1', 'old');
  breakNextWrite();
  await expect(store.writeJson('poi_detail_1', 'new')).rejects.toBeDefined();
  breakNextWrite();
  // The same failure becomes false here, as the caller's request must not fail over a by-product.
  expect(await store.tryWriteJson('poi_detail_1', 'new')).toBe(false);
  expect(await store.readJson('poi_detail_1')).toBe('old');
});

test('deleting the contents of a roadbook leaves those of others', async () => {
  const keys = ['roadbook_detail_1', 'roadbook_map_overview_1', 'roadbook_detail_2', 'poi_detail_1'];
  for (const key of keys) await store.writeJson(key, key);
  await store.deleteRootTempData('roadbook', '1');
  expect(await Promise.all(keys.map(key => store.readJson(key)))).toEqual([undefined, undefined, ...keys.slice(2)]);
});

test('documents are written under the folder of the store only', async () => {
  const bytes = new TextEncoder().encode('路书');
  // The leading slash is stripped, so the reads below find the file without it.
  const path = await store.writeBinaryFile(bytes, '/downloads/roadbook/1/book_pdf.pdf');
  expect(path).toBe(`${offlineDirectory}/downloads/roadbook/1/book_pdf.pdf`);
  expect(await store.readBinaryFilePath('downloads/roadbook/1/book_pdf.pdf')).toBe(path);
  expect(await store.readBinaryFileBytes('downloads/roadbook/1/book_pdf.pdf')).toEqual(bytes);
  // Only slashes and blanks count as empty; a ".." segment is reported as not allowed. Reading
  // such a path answers undefined instead of throwing.
  await expect(store.writeBinaryFile(bytes, '/')).rejects.toThrow('relativePath is empty');
  await expect(store.writeBinaryFile(bytes, 'downloads/roadbook/../x')).rejects.toThrow('relativePath is not allowed');
  expect(await store.readBinaryFilePath('../x')).toBeUndefined();
});

test('a picture is downloaded only once, and found by its address', async () => {
  answer('JPEG');
  expect(await store.cacheArticleBinary(picture)).toBe(picturePath);
  const other = new RoutebookOfflineCacheStore();
  // Another scope and record address, but the same `downloadUrl`: the address map belongs to the
  // module, not to a store instance, so the first file is reused and c.cn is recorded for it too.
  expect(await other.cacheArticleBinary({ ...picture, scope: 'A2', url: 'https://c.cn/1.jpg' })).toBe(picturePath);
  expect(await other.getCachedArticleBinaryPath(picture)).toBe(picturePath);
  for (const url of [picture.url, ' https://c.cn/1.jpg ']) expect(mediaUrlMap.pathOf(url)).toBe(picturePath);
  expect(server).toHaveBeenCalledTimes(1);

  // Deleted behind the store's back, so the map still names the file. The store must notice that
  // it is gone, forget its addresses and fetch it again.
  await files.delete(picturePath);
  answer('JPEG again');
  await store.cacheArticleBinary(picture);
  expect(await contentOf(picturePath)).toBe('JPEG again');
});

test('pictures come from the web only, and an address leads to no file outside of the store', async () => {
  answer('JPEG');
  for (const downloadUrl of ['', '/1.jpg', 'data:,1'])
    await expect(store.cacheArticleBinary({ ...picture, downloadUrl })).rejects.toThrow('no web address');
  await files.write('/documents/poster.png', new Blob(['PNG']));
  const paths = { [picture.downloadUrl]: '/documents/poster.png' };
  // An entry that points outside the store's folder is dropped when the stored text is parsed, so
  // the picture is downloaded as if it were unknown.
  await StorageUtil.setString('routebook_offline_image_url_path_map', JSON.stringify(paths));
  expect(await store.cacheArticleBinary(picture)).toBe(picturePath);
});

// `fetchMedia` itself refuses only empty and JSON answers; the status and HTML pages are left to
// `download`.
test.each([
  ['an error page', 'not found', { status: 404 }],
  ['an empty answer', '', {}],
  ['the sign-in page of a network', '<title>', { headers: { 'content-type': 'text/html; charset=utf-8' } }],
  ['a sign-in page without a type', '\n<!DOCTYPE html>\n<title>Hotel</title>', { headers: { 'content-type': '' } }],
])('%s is never stored as a picture', async (_, body, init) => {
  answer(body, init);
  await expect(store.cacheArticleBinary(picture)).rejects.toThrow();
  expect(await files.read(picturePath)).toBeUndefined();
  // File and address are both written after the fetch has succeeded, so a failure leaves neither.
  expect(mediaUrlMap.isEmpty()).toBe(true);
});

/** A file that comes in the pieces which the test sends. */
function answerInPieces() {
  const { readable, writable } = new TransformStream<Uint8Array>();
  const body = writable.getWriter();
  server.mockImplementation(async (_, init) => {
    // The mock has to pass the abort on to the body itself, otherwise the reader would wait
    // forever.
    init?.signal?.addEventListener('abort', () => body.abort());
    return new Response(readable);
  });
  return () => body.write(new Uint8Array(1));
}

test('a download that brings no byte for 30 s is given up, a slow one is not', async () => {
  // Only these two timer functions are faked; everything else that the store waits for runs on.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const sendPiece = answerInPieces();
  const ended = vi.fn();
  const failure = store.cacheArticleBinary(picture).catch(ended);
  // Four pieces arrive 29 s apart, 116 s in all, and each restarts the limit. After 29 s more the
  // download still runs; one further second completes 30 s of silence.
  for (let i = 0; i < 4; i++) {
    await vi.advanceTimersByTimeAsync(29_000);
    sendPiece();
  }
  await vi.advanceTimersByTimeAsync(29_000);
  expect(ended).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  await failure;
  expect(ended).toHaveBeenCalledWith(expect.objectContaining({ kind: 'receiveTimeout' }));
  vi.useRealTimers();
});

test('a cancelled download ends as a cancellation', async () => {
  answerInPieces();
  const cancel = new AbortController();
  // Turns the failure into true or false; a download that succeeded would give its path and fail
  // the check too.
  const failure = store.cacheArticleBinary(picture, cancel.signal).catch(isCancellation);
  // The store looks for a local copy before it fetches, so an immediate cancel would come before
  // the request.
  await vi.waitFor(() => expect(server).toHaveBeenCalled());
  cancel.abort();
  expect(await failure).toBe(true);
});

test('an address is recorded only once its file is stored', async () => {
  answer('JPEG');
  breakNextWrite();
  await expect(store.cacheArticleBinary(picture)).rejects.toBeDefined();
  expect(mediaUrlMap.isEmpty()).toBe(true);
  // This scope would lead into the folder of the payloads; it is refused before anything is
  // fetched.
  await expect(store.cacheArticleBinary({ ...picture, scope: '../json' })).rejects.toThrow('scope is not allowed');
});

test('a deleted file is forgotten under all its addresses; files of others stay', async () => {
  answer('JPEG');
  await store.cacheArticleBinary(picture);
  // The new address is unknown, but the record's own file exists, so it is only recorded as a
  // third address of that file.
  await store.cacheArticleBinary({ ...picture, downloadUrl: 'https://c.cn/1.jpg' });
  await store.deleteFilePath(picturePath);
  expect(await files.read(picturePath)).toBeUndefined();
  for (const url of [picture.url, picture.downloadUrl, 'https://c.cn/1.jpg'])
    expect(mediaUrlMap.pathOf(url)).toBeUndefined();

  await files.write('/documents/poster.png', new Blob(['PNG']));
  // `deleteFiles` skips paths outside the store's folder.
  await store.deleteFilePath('/documents/poster.png');
  expect(await contentOf('/documents/poster.png')).toBe('PNG');
});

test('stored lists of downloads come back; broken entries are ignored', async () => {
  const manifest = RoutebookOfflineManifest.fromJson({
    rootType: 'poi',
    rootUid: 7,
    cacheArticleVideos: 'true',
    poiUidList: [7, 'x'],
  });
  // An unknown type falls back to "itinerary" and an unknown status to "downloading". The root key
  // is built from the corrected type, hence "itinerary:8".
  const task = RoutebookOfflineDownloadTask.fromJson({
    rootType: 'trip',
    rootUid: '8',
    status: 'cancelled',
    progress: '0.5',
  });
  expect(manifest).toMatchObject({ rootType: 'poi', rootUid: '7', cacheArticleVideos: false, poiUidList: ['7', 'x'] });
  expect(task).toMatchObject({ rootKey: 'itinerary:8', status: 'downloading', progress: 0.5 });
  await store.saveManifest(manifest);
  expect(await store.loadManifestMap()).toEqual(new Map([['poi:7', manifest]]));
  await store.saveTask(task);
  expect(await store.loadDownloadTaskMap()).toEqual(new Map([['itinerary:8', task]]));

  const stored = StorageUtil.getString('routebook_offline_manifest_map') ?? '';
  // Only the first brace is replaced, which puts two broken entries before the good one: an empty
  // uid and a bare number.
  await StorageUtil.setString('routebook_offline_manifest_map', stored.replace('{', '{"poi:8":{"rootUid":""},"x":3,'));
  expect([...(await store.loadManifestMap()).keys()]).toEqual(['poi:7']);
  // Cutting the end makes the whole text unreadable, which gives an empty map instead of an error.
  await StorageUtil.setString('routebook_offline_manifest_map', stored.slice(0, -5));
  expect(await store.loadManifestMap()).toEqual(new Map());
});

test('the size of a download counts payloads, media and documents that are there', async () => {
  await store.writeJson('itinerary_detail_1', 'abc');
  await store.writeJson('itinerary_article_list_1', []);
  await store.writeJson('poi_detail_5', 12);
  const document = await store.writeBinaryFile(new Uint8Array(100), 'downloads/itinerary/1/pdf.pdf');
  // Without a `rootType` it is an itinerary, so its article list counts although the manifest does
  // not name it.
  const manifest = RoutebookOfflineManifest.fromJson({
    rootUid: '1',
    detailCacheKey: 'itinerary_detail_1',
    poiUidList: ['5', '6'],
    articleImagePathList: [picturePath, ''],
    downloadFilePathList: [document],
  });
  // As JSON, "abc" takes 5 bytes with its quotes, [] and 12 take 2 each, and the document 100.
  // Place 6, the picture and the empty path have no file and add 0.
  expect(await store.calculateManifestBytes(manifest)).toBe(5 + 2 + 2 + 100);
});
