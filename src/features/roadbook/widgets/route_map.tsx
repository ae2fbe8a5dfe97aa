/*
 * Shows a small route map inside the reader and opens the same route on a full-screen page. Both
 * maps start from the plain view at the given index, but differ in their look and in that only the
 * large one gets the sights. The small map hands a chosen day to the reader's openTab.
 */
import { Maximize2 } from 'lucide-react';
import { useMemo } from 'react';
import { nav } from '../../../navigation/navigator';
import { WhenNear } from '../../../widgets/when_near';
import { hasAnyRoute, type ItineraryMapData, withSights } from '../../itinerary/trip/data/trip_map';
import { plainView } from '../../itinerary/trip/map/map_controls';
import { TripMap } from '../../itinerary/trip/map/trip_map';
import { TripMapPage } from '../../itinerary/trip/map/trip_map_page';
import { blue } from '../../itinerary/trip/map/trip_markers';
import { useReader } from './reader/reader';
import styles from './route_map.module.css';

/** The small map shows only names. The large one also shows numbers. */
const look = { loopColor: blue, mostNumbered: 0 };
/**
 * The limit of 80 takes the place of the small map's 0, which leaves every name there without a
 * number.
 */
const fullLook = { loopColor: blue, loopMark: '起终', mostNumbered: 80 };

/** The route of the whole journey or of a day. A tap opens the full-screen map. */
export function RouteMap({ index }: { index: number }) {
  const { state, openTab } = useReader();
  const { map, detail } = state;
  const { status, value: mapData } = map;
  // The memo hands the map the same view object until the index changes, so a mere re-render does
  // not look like a new view.
  const view = useMemo(() => ({ ...plainView, index, fits: 0 }), [index]);
  // Data without any route reads as "no route" even during a reload; the loading text is for the
  // time before there is any data.
  if (!mapData || !hasAnyRoute(mapData))
    return <p className={styles.none}>{!mapData && status === 'loading' ? '路线图加载中' : '暂无路线'}</p>;
  return (
    <div className={styles.map}>
      <WhenNear className={styles.canvas}>
        <TripMap {...{ view, look }} data={mapData} onOpenDay={openTab} />
      </WhenNear>
      <button
        type="button"
        aria-label="展开地图"
        className={styles.open}
        onClick={() => openRouteMap(detail.name, mapData, index)}
      >
        <Maximize2 size={17} data-over-map="column" />
      </button>
    </div>
  );
}

function openRouteMap(name: string, mapData: ItineraryMapData, index: number) {
  // The number of days comes from this same data, so the page's days and points agree.
  const data = withSights(mapData);
  nav.pushPage<void>(close => (
    <TripMapPage
      title={name || '路线地图'}
      data={data}
      days={data.dayPoints.length}
      start={{ ...plainView, index, fits: 0 }}
      look={fullLook}
      onClose={close}
    />
  ));
}
