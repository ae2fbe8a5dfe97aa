import type { TripUidArgs } from '../../../../navigation/route_types';
import { PlaceAlbum } from '../../../../widgets/place_album';
import { LoginView } from '../../../auth/widgets/with_login';
import { itineraryImageProvider } from '../data/itinerary_images';

/** The album of a trip: pictures of its places. */
export default function ItineraryImagePage({ tripUid }: TripUidArgs) {
  const source = itineraryImageProvider(tripUid);
  return <PlaceAlbum title="行程相册" source={source} whenRefused={<LoginView onLogin={() => source.init()} />} />;
}
