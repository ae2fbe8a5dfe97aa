import { expect, it } from 'vitest';
import { picture, pictureKinds } from './addresses';
import { fileAt } from './files';

const drawing = (address: string) => fileAt(address.replace('sandbox:/', ''))?.bytes.toString() ?? '';

it('draws every kind for both regions, the same again for the same seed', () => {
  for (const kind of pictureKinds) {
    for (const region of ['east', 'west'] as const) {
      for (const seed of ['雷克雅未克-1', 'a/b?c', 7]) {
        const text = drawing(picture(kind, seed, region));
        expect(text, `${kind} ${seed}`).toMatch(/^<svg .*<\/svg>$/);
        expect(text, `${kind} ${seed}`).not.toMatch(/NaN|undefined|Infinity/);
        expect(drawing(picture(kind, seed, region))).toBe(text);
      }
    }
    expect(drawing(picture(kind, 'one'))).not.toBe(drawing(picture(kind, 'two')));
  }
});

it('knows the fixed paths, and only those', () => {
  expect(drawing('/mp/wea/305.svg')).toContain('<svg');
  expect(drawing('/zdv/static/trip_top_img.png')).toContain('<svg');
  for (const path of ['/mp/wea/../x.svg', '/zdv/static/other.png', '/media/secret/1.jpg', '/constructor']) {
    expect(fileAt(path), path).toBeUndefined();
  }
});
