import { expect, test } from 'vitest';
import { createWorld } from '../world/world';
import { picture, pictureKinds } from './addresses';
import { fileAt } from './files';
import { drawPicture } from './pictures';

const drawing = (address: string) => fileAt(address.replace('sandbox:/', ''))?.bytes.toString() ?? '';

test('draws every kind for both regions, the same again for the same seed', () => {
  for (const kind of pictureKinds) {
    for (const region of ['east', 'west'] as const) {
      for (const seed of ['雷克雅未克-1', '7']) {
        const text = drawPicture(kind, seed, region);
        expect(text, `${kind} ${seed}`).toMatch(/^<svg .*<\/svg>$/);
        expect(text, `${kind} ${seed}`).not.toMatch(/NaN|undefined|Infinity/);
        expect(drawPicture(kind, seed, region)).toBe(text);
      }
    }
    expect(drawing(picture(kind, 'a/b?c'))).not.toBe(drawing(picture(kind, 'a/b?d')));
  }
});

test('shows places outside Asia as they look there', () => {
  const { destinations } = createWorld();
  const cover = (name: string) => [...destinations.values()].find(({ cnName }) => cnName === name)?.coverImage ?? '';
  expect(drawing(cover('意大利'))).toBe(drawPicture('oldtown', '意大利', 'west'));
  expect(drawing(cover('西藏'))).toBe(drawPicture('temple', '西藏', 'east'));
});

test('knows the fixed paths, and only those', () => {
  expect(drawing('/mp/wea/305.svg')).toContain('<svg');
  expect(drawing('/zdv/static/trip_top_img.png')).toContain('<svg');
  for (const path of ['/mp/wea/../x.svg', '/zdv/static/other.png', '/media/secret/1.jpg', '/constructor']) {
    expect(fileAt(path), path).toBeUndefined();
  }
});
