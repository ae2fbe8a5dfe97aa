import { ChevronDown, Maximize } from 'lucide-react';
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { useRouteAware } from '../../../../navigation/page_hooks';
import type { PoiPlaceResult } from '../../../../navigation/route_types';
import type { MapView } from '../../../../platform/map/types';
import { isOnEarth } from '../../../../utils/map_point';
import { useValue } from '../../../../utils/notifier';
import { Button } from '../../../../widgets/button';
import { type AppMapController, type AppMapMarker, mapIcons } from '../../../../widgets/map/app_map';
import { AppMapView } from '../../../../widgets/map/app_map_view';
import { boundsOf } from '../../../../widgets/map/bounds';
import { MapToggleButton } from '../../../../widgets/map/map_toggle_button';
import { RoundCheck } from '../../../../widgets/round_check';
import { Spinner } from '../../../../widgets/spinner';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { pendingDay } from '../../edit/data/stop_changes';
import type { ItineraryPoiSearchItem } from '../../trip/data/editor_lists';
import { buildItineraryMapData } from '../../trip/data/trip_map';
import { blue, tripLines, tripMarkers } from '../../trip/map/trip_markers';
import { destinationCatalogueProvider } from '../data/destination_catalogue';
import type { ItineraryPoiSelectNotifier } from '../data/itinerary_poi_select';
import { type MapItem, mapItems, mapModeOf } from '../data/map_items';
import { dayLabel } from '../data/place_texts';
import { changeDay } from './pick_footer';
import { PlaceCard } from './place_card';
import { openCity } from './place_links';
import { nothingFound } from './place_list';
import styles from './place_map.module.css';
import { isFiltered, TypeFilter } from './type_filter';

interface Props {
  picker: ItineraryPoiSelectNotifier;
  onDone: (place: PoiPlaceResult) => void;
}

const beijing = { lat: 39.913818, lng: 116.363625 };
const markerId = (i: number) => `place:${i}`;

/** What was found on a map, maybe beside the route of a day. */
export function PlaceMap({ picker, onDone }: Props) {
  const state = useValue(picker);
  const catalogue = useValue(destinationCatalogueProvider());
  const items = useMemo(() => mapItems(state, catalogue), [state, catalogue]);
  const [center] = useState(() => {
    const { destSecondary = {}, destPrimary = {} } = state;
    return items[0] ?? [destSecondary, destPrimary].find(isOnEarth) ?? beijing;
  });
  const [fits, setFits] = useState(0);
  const [tapped, setTapped] = useState<ItineraryPoiSearchItem>();
  const shown = items.find(({ row }) => row && row === tapped)?.row;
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
    const padding = { left: 18, top: 64, right: 66, bottom: shown ? 130 : 30 }; // clear of what lies on the map
    if (bounds) map.current?.setVisibleBounds(bounds, padding);
  });
  // Once for each search, and for the destinations or cities to choose from. Otherwise the map is the user's.
  const mode = mapModeOf(state);
  const view = mode === 'search' ? state.arrivals : [mode, state.destPrimary?.uid, items.length].join();
  useEffect(() => fit(), [view, fits]);
  useEffect(() => {
    if (state.mapRouteVisible) fit();
  }, [state.mapRouteVisible]);

  const open = ({ dest, city, row }: MapItem) => {
    if (row?.isCity) openCity(picker, row);
    else if (row) setTapped(row);
    else if (dest) picker.selectDest(dest, city);
  };
  // The later ones lie above the earlier ones and keep their names: those that were found first.
  const markers = items.map(({ name, lat, lng, row }, i): AppMapMarker => {
    const position = { latitude: lat, longitude: lng };
    const marker = { id: markerId(i), position, iconAsset: mapIcons.circle, title: name, anchorX: 0.5, anchorY: 0.5 };
    return row && row === shown ? { ...marker, ...chosenLook } : marker;
  });
  return (
    <div className={styles.map}>
      <AppMapView
        options={{ center: { latitude: center.lat, longitude: center.lng }, zoom: 11, mapType: 'standard' }}
        markers={[...markers.toReversed(), ...route.markers]}
        polylines={route.lines}
        onMarkerTap={({ id }) => {
          const item = items.find((_, i) => markerId(i) === id);
          if (item) open(item);
        }}
        onMapCreated={created => {
          map.current = created;
          fit();
          if (left.current) created.setView(left.current); // back from the page of a place
        }}
      />
      <RouteSwitch picker={picker} />
      <div className={styles.side}>
        {isFiltered(state) && mode === 'search' && <TypeFilter picker={picker} className={styles.types} />}
        {items.length > 0 && (
          <MapToggleButton icon={Maximize} onTap={() => setFits(fits + 1)}>
            全览
          </MapToggleButton>
        )}
      </div>
      {shown ? (
        <PlaceCard
          row={shown}
          isReplacing={picker.replaced !== undefined}
          onApply={() => {
            const place = picker.applySelection([shown]);
            if (place) onDone(place);
          }}
          onClose={() => setTapped(undefined)}
        />
      ) : (
        <MapNotice picker={picker} />
      )}
    </div>
  );
}

const chosenLook = {
  labelBackgroundColor: blue,
  labelBorderColor: blue,
  labelTextColor: '#fff',
  zIndex: 200,
};
const routeLook = { loopColor: blue, mostNumbered: 80 };

/** The day beside whose stops the user looks for others. */
function useRoute(picker: ItineraryPoiSelectNotifier) {
  const { dayIndex, mapRouteVisible } = useValue(picker);
  const { dayList } = useValue(itineraryEditProvider()).detail;
  return useMemo(() => {
    if (!mapRouteVisible || dayIndex === pendingDay) return { lines: [], markers: [] };
    const data = buildItineraryMapData({ dayList });
    const choice = { index: dayIndex, showsSights: false, hidesNames: false };
    return { lines: tripLines(data, dayIndex), markers: tripMarkers(data, choice, routeLook) };
  }, [dayList, dayIndex, mapRouteVisible]);
}

function RouteSwitch({ picker }: Pick<Props, 'picker'>) {
  const { dayIndex, mapRouteVisible } = useValue(picker);
  return (
    <AppTextScaleScope>
      <div className={styles.route}>
        <button
          type="button"
          aria-pressed={mapRouteVisible}
          disabled={dayIndex === pendingDay}
          onClick={() => picker.toggleMapRouteVisible()}
        >
          <RoundCheck isChecked={mapRouteVisible} />
          显示路线
        </button>
        <button type="button" onClick={() => changeDay(picker)}>
          {dayLabel(dayIndex)}
          <ChevronDown size={16} />
        </button>
      </div>
    </AppTextScaleScope>
  );
}

/** Tells what the list would tell: a map without anything on it says nothing. */
function MapNotice({ picker }: Pick<Props, 'picker'>) {
  const state = useValue(picker);
  if (state.loading)
    return (
      <div className={styles.notice}>
        <Spinner size={20} />
      </div>
    );
  if (state.hasFailed)
    return (
      <div className={styles.notice}>
        加载失败，请稍候重试
        <Button look="plain" size="s" onClick={() => picker.retry()}>
          重新加载
        </Button>
      </div>
    );
  return !state.poiList.length && state.searched ? <div className={styles.notice}>{nothingFound(state)}</div> : null;
}
