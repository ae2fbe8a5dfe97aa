import { allPhotos, PlaceGalleryNotifier, type PlacePhoto } from '../../../services/place_gallery';
import { family } from '../../../utils/notifier';
import { roadbookDetailApiProvider } from './roadbook_detail_api';
import { type RoadbookGalleryImage, RoadbookImageGallery } from './roadbook_models';

const photosOf = (images: readonly RoadbookGalleryImage[]): PlacePhoto[] =>
  images.map(({ poiUid, poiName, poiImage }) => ({ poiUid, name: poiName, image: poiImage }));

async function load(bookUid: string) {
  const none = RoadbookImageGallery.fromJson({});
  const gallery = bookUid ? (await roadbookDetailApiProvider().getBookImage(bookUid)).data : none;
  return {
    scenicImage: photosOf(gallery.scenicImage),
    foodImage: photosOf(gallery.foodImage),
    hotelImage: photosOf(gallery.hotelImage),
  };
}

/** The pictures of a roadbook's places. They stay for the run of the app, and are asked for until there are some. */
class RoadbookImageNotifier extends PlaceGalleryNotifier {
  override async init() {
    if (!allPhotos(this.state.gallery).length) await super.init();
  }
}

export const roadbookImageProvider = family((bookUid: string) => new RoadbookImageNotifier(() => load(bookUid)));
