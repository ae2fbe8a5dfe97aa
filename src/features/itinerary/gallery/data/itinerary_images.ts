import { PlaceGalleryNotifier } from '../../../../services/place_gallery';
import { family } from '../../../../utils/notifier';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import { TripImageGallery } from '../../trip/data/trip_gallery';

/** The pictures of a trip's places. Kept until the app ends. */
export const itineraryImageProvider = family((tripUid: string) => {
  const uid = tripUid.trim();
  const load = async () => (await itineraryApiProvider().getTripImage(uid)).data;
  return new PlaceGalleryNotifier(uid ? load : async () => TripImageGallery.fromJson({}));
});
