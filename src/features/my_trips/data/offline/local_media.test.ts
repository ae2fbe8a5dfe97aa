import { expect, test } from 'vitest';
import type { Json } from '../../../../utils/json';
import { addressesIn, articleListMedia, articleMedia, type MediaChange, poiMedia, tripMedia } from './local_media';

const block = (item: Json) => ({ contentList: [item] });

test.each<[string, MediaChange, Json, string[]]>([
  [
    'the first picture of a place',
    poiMedia,
    { imageList: ['a', 'b'], poiParkList: [{ imageList: ['c', 'd'] }, 5] },
    ['a', 'c', 'd'],
  ],
  [
    'pictures as texts or objects',
    tripMedia,
    { dayList: [{ clientImageList: [{ url: ' a ' }, 'b', '', null] }] },
    ['a', 'b'],
  ],
  [
    'covers of a trip',
    tripMedia,
    { coverImage: 'a', topImage: 'b', tripImageList: [{ src: 'a' }, 'x'], dayList: 7 },
    ['a', 'b'],
  ],
  [
    'a picture that is a local file: not needed',
    articleListMedia,
    [{ coverImage: 'file:///documents/a' }, { coverImage: '/data/a' }],
    [],
  ],
  [
    'a video, if the user wants no videos: only its cover',
    articleMedia(false),
    block({ type: 'video', url: 'a', coverImage: 'b' }),
    ['b'],
  ],
  [
    'a video, if the user wants videos',
    articleMedia(true),
    block({ type: 'video', url: 'a', coverImage: 'b' }),
    ['a', 'b'],
  ],
  [
    'the address of a website: not needed, even if it ends like a picture',
    articleMedia(true),
    block({ type: 'website', url: 'a.jpg' }),
    [],
  ],
  ['an unknown block with a picture', articleMedia(true), block({ type: 'banner', url: 'a.JPG' }), ['a.JPG']],
  ['a sound', articleMedia(true), block({ type: 'audio', url: 'a.mp3' }), []],
  [
    'pictures within a text',
    articleMedia(true),
    block({ type: 'text', content: `<IMG alt="1" src = ' a b ' data-src=c><p src="d"><img srcset="e" src="">` }),
    ['a b', 'c'],
  ],
])('%s', (_, change, payload, addresses) => expect(addressesIn(payload, change)).toEqual(addresses));

test('a picture within a text keeps its quotes, and its address when there is no file', () => {
  const payload = block({ type: 'text', content: `<p>5 > 3<img src=' a ' data-src=b>` });
  const changed = articleMedia(true)(payload, address => (address === 'a' ? 'file:///a' : undefined));
  expect(changed).toEqual(block({ type: 'text', content: `<p>5 > 3<img src='file:///a' data-src=b>` }));
});
