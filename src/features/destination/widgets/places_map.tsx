import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { coordinateOf, isOnEarth, type MapPoint } from '../../../utils/map_point';
import { type AppMapController, type AppMapMarker, mapIcons } from '../../../widgets/map/app_map';
import { AppMapView } from '../../../widgets/map/app_map_view';
import { boundsOf } from '../../../widgets/map/bounds';
import { MapButtonColumn } from '../../../widgets/map/map_button_column';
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

/** Places on a map. It starts at the first place, and shows all of them whenever the places change. */
function PlacesMap<T extends MappedPlace>({ places, onOpen }: Props<T>) {
  const map = useRef<AppMapController>(undefined);
  const [center, setCenter] = useState<MapPoint>();
  const first = places.find(isOnEarth);
  if (!center && first) setCenter(first);
  const fit = useEffectEvent(() => {
    const bounds = boundsOf(places, []);
    if (bounds) map.current?.setVisibleBounds(bounds);
  });
  const view = places.map(({ lat, lng }) => `${lat},${lng}`).join(';');
  useEffect(() => {
    if (view) fit();
  }, [view]);
  if (!center) return null;
  return (
    <AppMapView
      options={{ center: coordinateOf(center), zoom: 11, mapType: 'standard' }}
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

/** Earlier places lie above later ones, and keep their names where there is no room for all. */
const markersOf = (places: readonly MappedPlace[]): AppMapMarker[] =>
  places
    .flatMap((place, i) => {
      if (!isOnEarth(place)) return [];
      const icon = { iconAsset: mapIcons.circle, anchorX: 0.5, anchorY: 0.5 };
      return { id: `${i}`, position: coordinateOf(place), title: place.cnName, ...icon };
    })
    .reverse();

interface SectionProps<T> extends Props<T> {
  /** The title of the full-screen map. */
  title: string;
  /** Further content over the map. */
  children?: ReactNode;
}

/** The map at the top of a page. A sheet of the page lies over its lower edge. */
export const PlacesMapSection = <T extends MappedPlace>({ title, children, ...shown }: SectionProps<T>) => (
  <div className={styles.section}>
    <PlacesMap {...shown} />
    {children}
    {shown.places.some(isOnEarth) && (
      <MapButtonColumn className={styles.expand}>
        <MapSizeButton
          onTap={() => nav.pushPage(close => <PlacesMapPage title={title} {...shown} onClose={close} />)}
        />
      </MapButtonColumn>
    )}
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
      <MapButtonColumn className={styles.collapse}>
        <MapSizeButton isExpanded onTap={onClose} />
      </MapButtonColumn>
    </div>
  </>
);
