import type { RoadbookArgs } from '../../../navigation/route_types';
import { PlaceAlbum } from '../../../widgets/place_album';
import { roadbookImageProvider } from '../data/roadbook_images';

/** The album of a roadbook: pictures of its places. */
export default function RoadbookImagePage({ bookUid }: RoadbookArgs) {
  return <PlaceAlbum title="路书相册" source={roadbookImageProvider(bookUid)} hasFixedTabs />;
}
