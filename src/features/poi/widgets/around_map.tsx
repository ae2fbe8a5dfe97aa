import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import type { PoiAroundPoint } from '../../../navigation/route_types';
import { coordinateOf, isOnEarth } from '../../../utils/map_point';
import { useValue } from '../../../utils/notifier';
import type { PathPoint } from '../../../utils/route_line';
import { type AppMapController, type AppMapMarker, mapIcons } from '../../../widgets/map/app_map';
import { AppMapView } from '../../../widgets/map/app_map_view';
import { boundsOf } from '../../../widgets/map/bounds';
import type { PoiAroundNotifier } from '../data/around';
import type { DestinationPoiAroundItem } from '../data/poi_around_models';
import { openAroundItem } from './poi_links';

interface Props {
  around: PoiAroundNotifier;
  /** The place in the middle of the search, or the two ends of a leg. */
  ends: readonly PoiAroundPoint[];
  tripUid?: string;
  onOpenEnd?: (end: PoiAroundPoint) => void;
}

const blue = '#3c90ff';
const endLook = { labelBackgroundColor: blue, labelBorderColor: blue, labelTextColor: '#fff' };

/** Facilities, and the places that they were searched around. Each new result brings all of them into view. */
export function AroundMap({ around, ends, tripUid, onOpenEnd }: Props) {
  const { list, path } = useValue(around);
  const map = useRef<AppMapController>(undefined);
  const fit = useEffectEvent(() => {
    const bounds = boundsOf([...ends, ...list], []);
    if (bounds) map.current?.setVisibleBounds(bounds);
  });
  useEffect(() => fit(), [list, path]);

  const lines = useMemo(() => linesOf(path), [path]);
  const [start] = ends;
  return (
    <AppMapView
      options={{
        center: { latitude: start?.lat ?? 0, longitude: start?.lng ?? 0 },
        zoom: 15,
        mapType: 'standard',
      }}
      markers={markersOf(ends, list)}
      polylines={lines}
      onMarkerTap={({ id }) => {
        const item = list.find((_, i) => id === `item:${i}`);
        const end = ends.find((_, i) => id === `end:${i}`);
        if (item) openAroundItem(item, tripUid);
        if (end) onOpenEnd?.(end);
      }}
      onMapCreated={created => {
        map.current = created;
        fit();
      }}
    />
  );
}

/** Later markers lie above earlier ones and keep their names: the ends, and the nearest facilities. */
function markersOf(ends: Props['ends'], list: readonly DestinationPoiAroundItem[]): AppMapMarker[] {
  const circle = { iconAsset: mapIcons.circle, anchorX: 0.5, anchorY: 0.5 };
  const items = list.flatMap((place, i) =>
    isOnEarth(place) ? { id: `item:${i}`, position: coordinateOf(place), title: place.displayName, ...circle } : [],
  );
  const marks = ends.map(({ cnName, enName, lat, lng }, i) => {
    const position = { latitude: lat, longitude: lng };
    return { id: `end:${i}`, position, title: cnName || enName, ...circle, ...endLook, zIndex: 200 };
  });
  return [...items.reverse(), ...marks.reverse()];
}

const linesOf = (path: readonly PathPoint[]) =>
  path.length > 1 ? [{ points: path.map(([longitude, latitude]) => ({ latitude, longitude })), color: '#83b7fd' }] : [];
