/*
 * Checks how texts of the server become web addresses, which hosts count as the operator's, and
 * which device files a payload names. The address functions read `settings` at each call, so tests
 * change that shared object in place, and the copy in `own` is put back after each test.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { AppConfig } from '../../config/app_config';
import { settings } from '../../config/settings';
import { offlineDirectory } from './file_names';
import { downloadAddresses, isOperatorFile, localPathsIn } from './media_addresses';

beforeAll(() => AppConfig.init());
const own = { ...settings };
afterEach(() => {
  Object.assign(settings, own);
});

test.each([
  [' //p.cn/a.jpg ', ['https://p.cn/a.jpg']],
  ['/media/a.jpg', [`${settings.apiHost}/media/a.jpg`]],
  ['https://p.cn/a.jpg?v=1&amp;w=2', ['https://p.cn/a.jpg?v=1&amp;w=2', 'https://p.cn/a.jpg?v=1&w=2']],
  [
    'https://p.cn/a.jpg?v=1&imageMogr2/thumbnail/90x',
    ['https://p.cn/a.jpg?v=1&imageMogr2/thumbnail/90x', 'https://p.cn/a.jpg?v=1'],
  ],
  ['', []],
  ['file:///documents/a.jpg', []],
  ['/data/a.jpg', []],
  ['javascript:alert(1)', []],
  ['data:image/png;base64,AA', []],
  ['https://', []],
])('%j is fetched from %j', (reference, addresses) => expect(downloadAddresses(reference)).toEqual(addresses));

// The host is matched in lower case because `URL` has already normalised it. The only query part
// is a picture rule, so the plain address loses its "?" as well.
test('the faster twin of the host comes second, then the picture as it was uploaded', () => {
  Object.assign(settings, { pictureDomain: '.pictures.cn', fastPictureDomain: '.fast.cn' });
  expect(downloadAddresses('https://a.Pictures.cn/a.jpg?imageView2/1')).toEqual([
    'https://a.pictures.cn/a.jpg?imageView2/1',
    'https://a.fast.cn/a.jpg?imageView2/1',
    'https://a.pictures.cn/a.jpg',
    'https://a.fast.cn/a.jpg',
  ]);
});

test.each([
  ['https://api.a.cn', 'https://pictures.a.cn/1.jpg', true],
  ['https://api.a.cn', 'https://b.cn/1.jpg', false],
  ['https://api.a.com.cn', 'https://pictures.a.com.cn/1.jpg', true],
  ['https://api.a.com.cn', 'https://b.com.cn/1.jpg', false],
  ['https://a.com.cn', 'https://pictures.a.com.cn/1.jpg', true],
])('where the API is at %s, %s is a file of the operator: %s', (apiHost, url, isOwn) => {
  // All three origins are set, since a match with any one of them is enough and a leftover default
  // could decide the result.
  Object.assign(settings, { apiHost, overseasApiHost: apiHost, storageHost: apiHost });
  expect(isOperatorFile(url)).toBe(isOwn);
});

test('files that a payload names are found, also within its HTML', () => {
  const b = `${offlineDirectory}/b`;
  const html = `<img src='file://${b}'><img src=file:///c data-src="https://d">`;
  expect(localPathsIn({ a: ['file:///a', 'https://a', { b: 'file:///a' }], c: 3, html })).toEqual(['/a', b, '/c']);
});
