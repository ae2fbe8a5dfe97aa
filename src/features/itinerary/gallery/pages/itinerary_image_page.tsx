import type { TripUidArgs } from '../../../../navigation/route_types';
import { PlaceAlbum } from '../../../../widgets/place_album';
import { itineraryImageProvider } from '../data/itinerary_images';

/** The album of a trip: pictures of its places. */
export default function ItineraryImagePage({ tripUid }: TripUidArgs) {
  return <PlaceAlbum title="行程相册" source={itineraryImageProvider(tripUid)} />;
}
