import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { isOnEarth } from '../../../utils/map_point';
import { rpx } from '../../../utils/rpx';
import { type AppMapController, type AppMapMarker, mapIcons } from '../../../widgets/map/app_map';
import { AppMapView } from '../../../widgets/map/app_map_view';
import { boundsOf } from '../../../widgets/map/bounds';
import { MapSizeButton } from '../../../widgets/map/map_size_button';
import { PageNav } from '../../../widgets/page_nav';
import styles from './places_map.module.css';

interface MappedPlace {
  cnName: string;
  lat?: number;
  lng?: number;
}
interface Props<T> {
  places: readonly T[];
  onOpen: (place: T) => void;
}

const beijing = { lat: 39.913818, lng: 116.363625 };

/** Places on a map. All of them come into view whenever there are others. */
function PlacesMap<T extends MappedPlace>({ places, onOpen, isRightCovered }: Props<T> & { isRightCovered?: boolean }) {
  const map = useRef<AppMapController>(undefined);
  const [center] = useState(() => places.find(isOnEarth) ?? beijing);
  const fit = useEffectEvent(() => {
    const bounds = boundsOf(places, []);
    const padding = { left: rpx(20), top: rpx(120), right: rpx(isRightCovered ? 150 : 20), bottom: rpx(120) };
    if (bounds) map.current?.setVisibleBounds(bounds, padding);
  });
  const view = places.map(({ lat, lng }) => `${lat},${lng}`).join(';');
  useEffect(() => {
    if (view) fit();
  }, [view]);
  return (
    <AppMapView
      options={{ center: { latitude: center.lat ?? 0, longitude: center.lng ?? 0 }, zoom: 11, mapType: 'standard' }}
      markers={markersOf(places)}
      onMarkerTap={({ id }) => {
        const place = places[Number(id)];
        if (place) onOpen(place);
      }}
      onMapCreated={created => {
        map.current = created;
        fit();
      }}
    />
  );
}

/** The earlier ones lie above the later ones, and keep their names where there is no room for all. */
const markersOf = (places: readonly MappedPlace[]): AppMapMarker[] =>
  places
    .flatMap((place, i) => {
      if (!isOnEarth(place)) return [];
      const position = { latitude: place.lat, longitude: place.lng };
      return { id: `${i}`, position, iconAsset: mapIcons.circle, title: place.cnName, anchorX: 0.5, anchorY: 0.5 };
    })
    .reverse();

interface SectionProps<T> extends Props<T> {
  /** Of the map that fills the page. */
  title: string;
  /** What else lies on the map, at its right edge. */
  children?: ReactNode;
}

/** The map at the top of a page. A sheet of the page lies over its lower edge. */
export const PlacesMapSection = <T extends MappedPlace>({ title, children, ...shown }: SectionProps<T>) => (
  <div className={styles.section}>
    <PlacesMap {...shown} isRightCovered={Boolean(children)} />
    {children}
    <div className={styles.expand}>
      <MapSizeButton onTap={() => nav.pushPage(close => <PlacesMapPage title={title} {...shown} onClose={close} />)} />
    </div>
  </div>
);

const PlacesMapPage = <T extends MappedPlace>({
  title,
  onClose,
  ...shown
}: SectionProps<T> & { onClose: () => void }) => (
  <>
    <PageNav title={title} onBack={onClose} />
    <div className={styles.whole}>
      <PlacesMap {...shown} />
      <div className={styles.collapse}>
        <MapSizeButton isExpanded onTap={onClose} />
      </div>
    </div>
  </>
);
