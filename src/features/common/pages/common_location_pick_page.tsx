import { useState } from 'react';
import { useClose } from '../../../navigation/page_hooks';
import type { CommonLocationPickArgs } from '../../../navigation/route_types';
import { Button } from '../../../widgets/button';
import { type AppMapCoordinate, type AppMapMarker, mapIcons } from '../../../widgets/map/app_map';
import { AppMapView } from '../../../widgets/map/app_map_view';
import { MapPage } from '../widgets/map_page';
import styles from './common_location_pick_page.module.css';

const beijing = { latitude: 39.913818, longitude: 116.363625 };

/** Lets the user tap a point on the map, and closes with it. */
export default function CommonLocationPickPage(args: CommonLocationPickArgs) {
  const { initialLatitude: latitude, initialLongitude: longitude, near = beijing, title } = args;
  const close = useClose<'/common-location-pick'>();
  const [start] = useState(latitude === undefined || longitude === undefined ? undefined : { latitude, longitude });
  const [{ picked, before }, setPick] = useState({ picked: start, before: start });
  return (
    <MapPage title={title} hint="在地图上点击选择位置，系统会自动拾取坐标。">
      <AppMapView
        options={{ center: start ?? near, zoom: start ? 15 : 11, mapType: 'standard' }}
        markers={picked ? [pinAt(picked)] : []}
        onMapTap={point => setPick({ picked: point, before: picked })}
        onMapTapUndone={() => setPick({ picked: before, before })}
      />
      <Button size="l" className={styles.confirm} disabled={!picked} onClick={() => close(picked)}>
        确定
      </Button>
    </MapPage>
  );
}

const pinAt = (position: AppMapCoordinate): AppMapMarker => ({
  id: 'pick_location_marker',
  position,
  iconAsset: mapIcons.location,
  anchorX: 0.5,
  anchorY: 1,
  scaleX: 0.67,
  scaleY: 0.67,
});
