/*
 * Checks that media addresses lead to files: pictures of each listed kind, the addresses found
 * inside the sample world, and the images of the guide. Lookups go through fileAt, which wants a
 * path starting with one slash, so the scheme is cut off first. The last test turns to paths that
 * must give nothing.
 */
import { expect, test } from 'vitest';
import { guideContentProvider } from '../../src/features/guide/data/guide_content';
import { createWorld } from '../world/world';
import { picture, pictureKinds } from './addresses';
import { fileAt } from './files';

const typeAt = (address: string) => fileAt(address.replace('sandbox:/', ''))?.type;

test('has pictures of every kind, and two asked for in a row differ', () => {
  for (const kind of pictureKinds) {
    const [first, next] = [picture(kind, 'a'), picture(kind, 'b')].map(each => fileAt(each.replace('sandbox:/', '')));
    // A missing first file gives undefined here, which fails toBe(false) as well.
    expect(first?.bytes.equals(next?.bytes ?? Buffer.alloc(0)), kind).toBe(false);
    expect(picture(kind, 'a')).toBe(picture(kind, 'a'));
    expect(typeAt(`/media/${kind}/any name.jpg`)).toBe('image/webp');
  }
});

test('has every file that the sample world and the guide name', () => {
  const addresses = JSON.stringify([...Object.values(createWorld())].map(part => [...part.values()])).match(
    /sandbox:\/\/[^"]+/g,
  );
  const steps = ['appletInfo', 'teamInfo', 'bookInfo', 'diyInfo', 'poiInfo'] as const;
  const guide = steps.flatMap(step =>
    guideContentProvider()
      .getByCategory(step)
      .flatMap(item => item.images),
  );
  expect(guide).toHaveLength(57);
  const missing = [...new Set([...(addresses ?? []), ...guide.map(url => new URL(url).pathname)])].filter(
    address => !typeAt(address),
  );
  expect(missing).toEqual([]);
});

test('gives nothing else of its folders', () => {
  expect(typeAt('/mp/wea/100.svg')).toBe('image/svg+xml');
  // Plain objects inherit the name "constructor", so a lookup by bare property would wrongly find
  // something there.
  for (const path of ['/mp/wea/../x.svg', '/zdv/static/other.png', '/media/secret/1.jpg', '/constructor'])
    expect(fileAt(path), path).toBeUndefined();
});
