import { useState } from 'react';
import { useClose } from '../../../navigation/page_hooks';
import type { CommonLocationPickArgs } from '../../../navigation/route_types';
import { Button } from '../../../widgets/button';
import { type AppMapMarker, mapIcons } from '../../../widgets/map/app_map';
import { AppMapView } from '../../../widgets/map/app_map_view';
import { MapPage } from '../widgets/map_page';
import styles from './common_location_pick_page.module.css';

const anywhere = { latitude: 39.913818, longitude: 116.363625 };

/** The user taps a point on the map; the page closes with it. */
export default function CommonLocationPickPage({ initialLatitude, initialLongitude, title }: CommonLocationPickArgs) {
  const close = useClose<'/common-location-pick'>();
  const [center] = useState(() =>
    initialLatitude === undefined || initialLongitude === undefined
      ? anywhere
      : { latitude: initialLatitude, longitude: initialLongitude },
  );
  const [picked, setPicked] = useState(center);
  const marker: AppMapMarker = {
    id: 'pick_location_marker',
    position: picked,
    iconAsset: mapIcons.location,
    anchorX: 0.5,
    anchorY: 1,
    scaleX: 0.67,
    scaleY: 0.67,
  };
  return (
    <MapPage title={title} hint="在地图上点击选择位置，系统会自动拾取坐标。">
      <AppMapView options={{ center, zoom: 15, mapType: 'standard' }} markers={[marker]} onMapTap={setPicked} />
      <Button size="l" className={styles.confirm} onClick={() => close(picked)}>
        确定
      </Button>
    </MapPage>
  );
}
