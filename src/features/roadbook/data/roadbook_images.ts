/*
 * Loads the pictures of a roadbook's places in three groups and offers them as a gallery state,
 * with one notifier for each bookUid.
 */
import { allPhotos, PlaceGalleryNotifier, type PlacePhoto } from '../../../services/place_gallery';
import { family } from '../../../utils/notifier';
import { roadbookDetailApiProvider } from './roadbook_detail_api';
import { type RoadbookGalleryImage, RoadbookImageGallery } from './roadbook_models';

const photosOf = (images: readonly RoadbookGalleryImage[]): PlacePhoto[] =>
  images.map(({ poiUid, poiName, poiImage }) => ({ poiUid, name: poiName, image: poiImage }));

async function load(bookUid: string) {
  const none = RoadbookImageGallery.fromJson({});
  // An empty bookUid sends no request and gives three empty groups.
  const gallery = bookUid ? (await roadbookDetailApiProvider().getBookImage(bookUid)).data : none;
  return {
    scenicImage: photosOf(gallery.scenicImage),
    foodImage: photosOf(gallery.foodImage),
    hotelImage: photosOf(gallery.hotelImage),
  };
}

/** The pictures of a roadbook's places. Kept until the app ends. If there are none yet, they are requested again. */
class RoadbookImageNotifier extends PlaceGalleryNotifier {
  override async init() {
    // A single photo in any group is enough to skip the request. An empty gallery is loaded again
    // at each init, so pictures added later can still appear.
    if (!allPhotos(this.state.gallery).length) await super.init();
  }
}

export const roadbookImageProvider = family((bookUid: string) => new RoadbookImageNotifier(() => load(bookUid)));
