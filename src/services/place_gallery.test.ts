import { expect, test, vi } from 'vitest';
import { PlaceGalleryNotifier, shuffled } from './place_gallery';

const galleryOf = (...names: string[]) => ({
  scenicImage: [],
  foodImage: names.map(name => ({ image: `${name}.jpg`, name, poiUid: '' })),
  hotelImage: [],
});

test('pictures stay as the user sees them until there are others', async () => {
  const ask = vi.fn(async () => galleryOf('羊肉汤'));
  const images = new PlaceGalleryNotifier(ask);
  await images.init();
  const { gallery } = images.state;
  for (const next of [galleryOf('羊肉汤'), galleryOf()]) {
    ask.mockResolvedValueOnce(next);
    await images.init();
    expect(images.state).toEqual({ status: 'loaded', gallery });
    expect(images.state.gallery).toBe(gallery);
  }
  const error = new Error('offline');
  ask.mockRejectedValueOnce(error);
  await images.init();
  expect(images.state).toEqual({ status: 'failed', error, gallery });
  ask.mockResolvedValueOnce(galleryOf('黑面包'));
  await images.init();
  expect(images.state.gallery.foodImage[0]?.name).toBe('黑面包');
});

test('a shuffled list has the same pictures in another order', () => {
  const items = Array.from({ length: 50 }, (_, i) => i);
  const other = shuffled(items);
  expect(other).not.toEqual(items);
  expect(other.toSorted((a, b) => a - b)).toEqual(items);
});
