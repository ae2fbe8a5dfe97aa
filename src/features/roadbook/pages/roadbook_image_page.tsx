import type { RoadbookArgs } from '../../../navigation/route_types';
import { PlaceAlbum } from '../../../widgets/place_album';
import { LoginView } from '../../auth/widgets/with_login';
import { roadbookImageProvider } from '../data/roadbook_images';

/** The album of a roadbook: pictures of its places. */
export default function RoadbookImagePage({ bookUid }: RoadbookArgs) {
  const source = roadbookImageProvider(bookUid);
  const whenRefused = <LoginView onLogin={() => source.init()} />;
  return <PlaceAlbum title="路书相册" source={source} whenRefused={whenRefused} hasFixedTabs />;
}
