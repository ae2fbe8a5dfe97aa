import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { settings } from '../../config/settings';
import type { EngineMap, MapMarker, MapOptions } from '../../platform/map/types';
import type { AppMapController, AppMapCoordinate, AppMapMarker, AppMapOptions, AppMapPolylineSegment } from './app_map';
import styles from './app_map_view.module.css';
import { drawnMarkers, tappedMarker } from './drawn_markers';
import { drawnLines } from './map_lines';
import { type MapEngine, useIsPageHidden, useMapEngine } from './map_start';
import { MapSync } from './map_sync';

interface Callbacks {
  onMarkerTap?: (marker: AppMapMarker) => void;
  /** A blank spot was tapped, or the name of a place on the map. */
  onMapTap?: (coordinate: AppMapCoordinate) => void;
  /** The last tap on the map does not count: it became a double tap, which only zooms. */
  onMapTapUndone?: () => void;
  /** This and `onMapLoaded` are called again when the map comes back after another page has covered it. */
  onMapCreated?: (controller: AppMapController) => void;
  onMapLoaded?: (controller: AppMapController) => void;
}

export interface MapViewProps extends Callbacks {
  options: AppMapOptions;
  markers: readonly AppMapMarker[];
  /** Keep the same list until its data changes. */
  polylines?: readonly AppMapPolylineSegment[];
  /** Called for each failed start; the next one follows by itself. */
  onLoadFailed?: () => void;
}

const noLines: readonly AppMapPolylineSegment[] = [];

/** Every map of the app. It fills its place, and is transparent until the map SDK has started. */
export function AppMapView({ onLoadFailed, ...props }: MapViewProps) {
  const { engine, reportFailure } = useMapEngine(onLoadFailed);
  const isHidden = useIsPageHidden();
  return (
    <div className={styles.map}>
      {engine && !isHidden && <ShownMap engine={engine} onFailed={reportFailure} {...props} />}
    </div>
  );
}

interface ShownMapProps extends Omit<MapViewProps, 'onLoadFailed'> {
  engine: Pick<MapEngine, 'createMap'>;
  onFailed: () => void;
}

export function ShownMap(props: ShownMapProps) {
  const { engine, options, markers, polylines = noLines, onFailed, ...callbacks } = props;
  const lines = useMemo(() => drawnLines(polylines), [polylines]); // takes some milliseconds for long lines
  const content = { options: engineOptions(options), markers: drawnMarkers(markers), lines };
  const host = useRef<HTMLDivElement>(null);
  const sync = useRef<MapSync>(undefined);
  const controllerOf = (map: EngineMap): AppMapController => ({
    setCenter: (coordinate, animated) => map.setCenter(coordinate, animated),
    setVisibleBounds: ({ northeast, southwest }) => {
      sync.current?.hurry();
      return map.fit(northeast, southwest);
    },
    uncover: place => map.uncover(place),
    isMovedByHand: () => map.isMovedByHand,
    getView: () => map.view,
    setView: view => {
      map.view = view;
    },
    takePicture: () => map.takePicture(),
  });
  const tellCreated = useEffectEvent((map: EngineMap) => callbacks.onMapCreated?.(controllerOf(map)));
  const tellLoaded = useEffectEvent((map: EngineMap) => callbacks.onMapLoaded?.(controllerOf(map)));
  const tellMapTap = useEffectEvent((coordinate: AppMapCoordinate) => callbacks.onMapTap?.(coordinate));
  const tellMapTapUndone = useEffectEvent(() => callbacks.onMapTapUndone?.());
  const tellMarkerTap = useEffectEvent((tapped: MapMarker) => {
    const marker = tappedMarker(tapped, markers);
    if (marker) callbacks.onMarkerTap?.(marker);
  });
  const createMap = useEffectEvent((): EngineMap | undefined => {
    const loaded = () => map && tellLoaded(map);
    const markerTap = callbacks.onMarkerTap && tellMarkerTap;
    const taps = { markerTap, mapTap: tellMapTap, mapTapUndone: tellMapTapUndone };
    let map: EngineMap | undefined;
    try {
      map = engine.createMap(host.current as HTMLElement, content.options, { loaded, ...taps });
      sync.current = new MapSync(map, content);
    } catch (error) {
      console.debug(`Map creation failed: ${error}`);
      onFailed();
    }
    return map;
  });

  useEffect(() => {
    const map = createMap();
    if (map) tellCreated(map);
    return () => {
      sync.current?.dispose();
      map?.remove();
    };
  }, []);
  useEffect(() => sync.current?.update(content));

  return <div ref={host} className={styles.map} />;
}

function engineOptions({ center, zoom, mapType, gesturesEnabled = true, ...gestures }: AppMapOptions): MapOptions {
  const { zoomEnabled = true, scrollEnabled = true, rotateEnabled = true, overlookEnabled = true } = gestures;
  return {
    center,
    zoom: Math.round(zoom),
    isSatellite: mapType === 'satellite',
    canZoom: gesturesEnabled && zoomEnabled,
    canScroll: gesturesEnabled && scrollEnabled,
    canRotate: gesturesEnabled && rotateEnabled,
    canTilt: gesturesEnabled && overlookEnabled,
    streets: settings.streetTiles ? { address: settings.streetTiles, credit: settings.streetTilesCredit } : undefined,
  };
}
