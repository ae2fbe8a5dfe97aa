/*
 * Gives the pictures of a trip one common shape, with an image, a name and a place id each read
 * from several possible keys, and groups them into scenic, food and hotel lists.
 */
import { list, type RecordOf, record, text } from '../../../../utils/record';

/** A picture of a place on the trip. */
export const TripGalleryImage = record({
  image: text('').fromFilled('poiImage', 'image', 'coverImage'),
  name: text('').fromFilled('poiName', 'name', 'cnName'),
  poiUid: text('').fromFilled('poiUid', 'uid'),
});
export interface TripGalleryImage extends RecordOf<typeof TripGalleryImage> {}

export const TripImageGallery = record({
  scenicImage: list(TripGalleryImage),
  foodImage: list(TripGalleryImage),
  hotelImage: list(TripGalleryImage),
});
export interface TripImageGallery extends RecordOf<typeof TripImageGallery> {}
