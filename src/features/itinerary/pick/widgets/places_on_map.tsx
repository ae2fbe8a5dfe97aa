import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { useRouteAware } from '../../../../navigation/page_hooks';
import { isSameCoordinate } from '../../../../platform/map/coordinate';
import type { MapView } from '../../../../platform/map/types';
import { coordinateOf, isOnEarth } from '../../../../utils/map_point';
import { useValue } from '../../../../utils/notifier';
import { type AppMapController, type AppMapMarker, mapIcons } from '../../../../widgets/map/app_map';
import { AppMapView } from '../../../../widgets/map/app_map_view';
import { boundsOf } from '../../../../widgets/map/bounds';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { unplannedDay } from '../../edit/data/stop_changes';
import { buildItineraryMapData } from '../../trip/data/trip_map';
import { blue, tripLines, tripMarkers } from '../../trip/map/trip_markers';
import type { ItineraryPoiSelectNotifier } from '../data/itinerary_poi_select';
import { type MapItem, mapModeOf } from '../data/map_items';

interface Props {
  picker: ItineraryPoiSelectNotifier;
  items: readonly MapItem[];
  /** The place whose card lies over the map. */
  open: MapItem | undefined;
  /** Each increase brings all places into view again. */
  fits: number;
  onTap: (item: MapItem) => void;
}

const beijing = { lat: 39.913818, lng: 116.363625 };
const markerId = (i: number) => `place:${i}`;
const openLook = { labelBackgroundColor: blue, labelBorderColor: blue, labelTextColor: '#fff', zIndex: 200 };

/** Places to pick. The route of the day can be shown with them. */
export function PlacesOnMap({ picker, items, open, fits, onTap }: Props) {
  const state = useValue(picker);
  const [center] = useState(() => {
    const { destSecondary = {}, destPrimary = {} } = state;
    return coordinateOf(items[0] ?? [destSecondary, destPrimary].find(isOnEarth) ?? beijing);
  });
  const route = useRoute(picker);
  const map = useRef<AppMapController>(undefined);
  const left = useRef<MapView>(undefined);
  useRouteAware({
    didPushNext: () => {
      left.current = map.current?.getView();
    },
  });

  const fit = useEffectEvent(() => {
    const bounds = boundsOf(items, route.lines);
    if (bounds) map.current?.setVisibleBounds(bounds);
  });
  // Fits the map to each new search and each new list of destinations or cities, but not in between.
  const mode = mapModeOf(state);
  const shown = mode === 'search' ? state.arrivals : [mode, state.destPrimary?.uid, items.length].join();
  useEffect(() => fit(), [shown, fits]);
  useEffect(() => {
    if (state.mapRouteVisible) fit();
  }, [state.mapRouteVisible]);
  useEffect(() => {
    if (open) map.current?.uncover(coordinateOf(open)); // the card may cover the place
  }, [open?.row]);

  const markers = items.map((item, i): AppMapMarker => {
    const place = { id: markerId(i), position: coordinateOf(item), title: item.name };
    const marker = { ...place, iconAsset: mapIcons.circle, anchorX: 0.5, anchorY: 0.5 };
    return item === open ? { ...marker, ...openLook } : marker;
  });
  return (
    <AppMapView
      options={{ center, zoom: 11, mapType: 'standard' }}
      // Later markers lie above earlier ones and keep their names, so those that were found first come last.
      markers={[...markers.toReversed(), ...route.markers]}
      polylines={route.lines}
      onMarkerTap={({ id, position }) => {
        // A stop of the route may lie above a found place and catch the tap.
        const isThere = (item: MapItem) => isSameCoordinate(coordinateOf(item), position);
        const tapped = items.find((_, i) => markerId(i) === id) ?? items.find(isThere);
        if (tapped) onTap(tapped);
      }}
      onMapCreated={created => {
        map.current = created;
        fit();
        if (left.current) created.setView(left.current); // the user comes back from the page of a place
      }}
    />
  );
}

const routeLook = { loopColor: blue, mostNumbered: 80 };

/** The stops and the way of the day, which are shown together with the places to pick. */
function useRoute(picker: ItineraryPoiSelectNotifier) {
  const { dayIndex, mapRouteVisible } = useValue(picker);
  const { dayList } = useValue(itineraryEditProvider()).detail;
  return useMemo(() => {
    if (!mapRouteVisible || dayIndex === unplannedDay) return { lines: [], markers: [] };
    const data = buildItineraryMapData({ dayList });
    const choice = { index: dayIndex, showsSights: false, hidesNames: false };
    return { lines: tripLines(data, dayIndex), markers: tripMarkers(data, choice, routeLook) };
  }, [dayList, dayIndex, mapRouteVisible]);
}
