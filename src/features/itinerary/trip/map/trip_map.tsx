import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { nav } from '../../../../navigation/navigator';
import { useRouteAware } from '../../../../navigation/page_hooks';
import type { MapView } from '../../../../platform/map/types';
import { coordinateOf } from '../../../../utils/map_point';
import { toast } from '../../../../utils/toast';
import type { AppMapBounds, AppMapController, AppMapMarker } from '../../../../widgets/map/app_map';
import { AppMapView } from '../../../../widgets/map/app_map_view';
import { boundsOf } from '../../../../widgets/map/bounds';
import type { ItineraryMapData, ItineraryMapPoi } from '../data/trip_map';
import { type MapChoice, type MapLook, markerId, shownPoints, tripLines, tripMarkers } from './trip_markers';

export interface TripMapView extends MapChoice {
  isSatellite: boolean;
  /** Each increase brings everything that is shown into view again. */
  fits: number;
}

interface Props {
  /** Missing for a roadbook. */
  tripUid?: string | undefined;
  /** Pass the same object until the trip changes. The same goes for `view` and `look`. */
  data: ItineraryMapData;
  view: TripMapView;
  look: MapLook;
  /** Names what covers the map. When this text changes, everything that is shown comes into view again. */
  covers?: string | undefined;
  /** Like `covers`, for what appears late: a map that the user has moved stays where it is. */
  lateCovers?: string | undefined;
  onOpenDay: (dayIndex: number) => void;
}

const beijing = { latitude: 39.90923, longitude: 116.397428 };

/** A trip, or a day of it, on a map. It keeps everything in view until the user moves the map. */
export function TripMap({ tripUid, data, view, look, covers, lateCovers, onOpenDay }: Props) {
  const points = shownPoints(data, view.index);
  const lines = useMemo(() => tripLines(data, view.index), [data, view.index]);
  const markers = useMemo(() => tripMarkers(data, view, look), [data, view, look]);
  const bounds = useMemo(() => boundsOf(points, lines), [points, lines]);

  const places = JSON.stringify(points.map(({ lat, lng }) => [lat, lng]));
  const asked = JSON.stringify([tripUid, view.index, view.isSatellite, view.fits, places, covers]);
  const { map, begin } = useFitting(bounds, asked, lateCovers);

  const openTapped = ({ id }: AppMapMarker) => {
    const point = points.find((_, i) => markerId(view.index, i) === id);
    if (point?.isDayLabel && view.index < 0) onOpenDay(point.dayIndex);
    else if (point?.poiUid) nav.push('/poi/detail', { poiUid: point.poiUid, tripUid });
    else if (point && tripUid !== undefined) openOnMap(point);
    else if (point) show(point);
  };
  const show = (point: ItineraryMapPoi) => {
    map.current?.setCenter(coordinateOf(point), true);
    if (point.name) toast.text(`已定位到${point.name}`);
  };
  const [first] = points;
  return (
    <AppMapView
      options={{
        center: first ? coordinateOf(first) : beijing,
        zoom: 12,
        mapType: view.isSatellite ? 'satellite' : 'standard',
      }}
      markers={markers}
      polylines={lines}
      onMarkerTap={openTapped}
      onMapCreated={begin}
    />
  );
}

/** Brings the bounds into view. A map that the user has moved stays where it is, unless `asked` changes. */
function useFitting(bounds: AppMapBounds | undefined, asked: string, lateCovers: string | undefined) {
  const map = useRef<AppMapController>(undefined);
  const fit = useEffectEvent((isAsked: boolean) => {
    if (bounds && (isAsked || !map.current?.isMovedByHand())) map.current?.setVisibleBounds(bounds);
  });
  // When the user comes back from another page, a map that was moved by hand is where the user left it.
  const left = useRef<MapView>(undefined);
  useRouteAware({
    didPushNext: () => {
      left.current = map.current?.isMovedByHand() ? map.current.getView() : undefined;
    },
  });
  useEffect(() => {
    left.current = undefined;
    fit(true);
  }, [asked]);
  // Routes that are found later may need more room.
  useEffect(() => fit(false), [JSON.stringify(bounds), lateCovers]);

  const begin = (created: AppMapController) => {
    map.current = created;
    if (bounds) created.setVisibleBounds(bounds);
    if (left.current) created.setView(left.current);
  };
  return { map, begin };
}

/** A place that a traveller has entered has no page of its own, so the map opens. */
const openOnMap = ({ name, address, lat, lng }: ItineraryMapPoi) =>
  nav.push('/common-location', { cnName: name.trim() || '地点', address: address.trim() || undefined, lat, lng });
