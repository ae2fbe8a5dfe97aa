import type { CommonLocationArgs } from '../../../navigation/route_types';
import { type AppMapMarker, mapIcons } from '../../../widgets/map/app_map';
import { AppMapView } from '../../../widgets/map/app_map_view';
import { LocationCard } from '../widgets/location_card';
import { MapPage } from '../widgets/map_page';

/** A place on a map, with a button for navigation apps. */
export default function CommonLocationPage(place: CommonLocationArgs) {
  const position = { latitude: place.lat, longitude: place.lng };
  const marker: AppMapMarker = {
    id: 'common_location_marker',
    position,
    iconAsset: mapIcons.circle,
    title: place.cnName,
    anchorX: 0.5,
    anchorY: 1,
  };
  return (
    <MapPage title={place.cnName} hint="为确保导航准确，请核对自定义地点的位置是否正确。">
      <AppMapView
        options={{
          center: position,
          zoom: 15,
          mapType: 'standard',
          rotateEnabled: false,
          overlookEnabled: false,
        }}
        markers={[marker]}
        onMapCreated={map => map.setCenter(position, false)}
      />
      <LocationCard place={place} />
    </MapPage>
  );
}
