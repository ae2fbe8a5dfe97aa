import { expect, test, vi } from 'vitest';
import { answer } from '../../../../testing/answers';
import { TripImageGallery } from '../../trip/data/trip_gallery';
import { ItineraryImageNotifier, shuffled } from './itinerary_images';

const galleryOf = (...names: string[]) =>
  TripImageGallery.fromJson({ foodImage: names.map(name => ({ poiImage: `${name}.jpg`, poiName: name })) });

test('pictures stay as the user sees them until there are others', async () => {
  const getTripImage = vi.fn(async () => answer(galleryOf('羊肉汤')));
  const images = new ItineraryImageNotifier({ getTripImage }, 'T');
  await images.init();
  const { gallery } = images.state;
  for (const next of [answer(galleryOf('羊肉汤')), answer(galleryOf())]) {
    getTripImage.mockResolvedValueOnce(next);
    await images.init();
    expect(images.state).toEqual({ status: 'loaded', gallery });
    expect(images.state.gallery).toBe(gallery);
  }
  getTripImage.mockRejectedValueOnce(new Error('offline'));
  await images.init();
  expect(images.state).toEqual({ status: 'failed', gallery });
  getTripImage.mockResolvedValueOnce(answer(galleryOf('黑面包')));
  await images.init();
  expect(images.state.gallery.foodImage[0]?.name).toBe('黑面包');
});

test('a shuffled list has the same pictures in another order', () => {
  const items = Array.from({ length: 50 }, (_, i) => i);
  const other = shuffled(items);
  expect(other).not.toEqual(items);
  expect(other.toSorted((a, b) => a - b)).toEqual(items);
});
