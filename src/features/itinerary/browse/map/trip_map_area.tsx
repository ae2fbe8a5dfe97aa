/*
 * Shows a trip's map above the tabs and opens it as a full page on demand. The page's context
 * supplies the trip and the open tab, from which the map's data and its view are derived. The view
 * is local state that follows the tab but can also be changed by taps on the map and its buttons.
 * The full page starts from a copy of that view and hands nothing back; when it closes, the small
 * map is reset.
 */
import { useDeferredValue, useMemo, useState } from 'react';
import { nav } from '../../../../navigation/navigator';
import { useValue } from '../../../../utils/notifier';
import { overview } from '../../../../widgets/journey_tabs';
import { MapSizeButton } from '../../../../widgets/map/map_size_button';
import { itineraryFeedProvider } from '../../feed/data/itinerary_feed';
import { ItineraryFeedOverlay } from '../../feed/widgets/itinerary_feed_overlay';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { buildItineraryMapData } from '../../trip/data/trip_map';
import type { TripDetail } from '../../trip/data/trip_models';
import { MapButtons, PrecisionPromptBar, plainView } from '../../trip/map/map_controls';
import { TripMap, type TripMapView } from '../../trip/map/trip_map';
import { TripMapPage } from '../../trip/map/trip_map_page';
import { blue, red } from '../../trip/map/trip_markers';
import { openMessages } from '../widgets/trip_links';
import { useTripPage } from '../widgets/trip_page';
import styles from './trip_map_area.module.css';

const look = { loopColor: red, mostNumbered: 80 };
const fullLook = { loopColor: blue, mostNumbered: Number.POSITIVE_INFINITY };

/** The map above the content of each tab. It stays while the tabs change. */
export function TripMapArea() {
  const page = useTripPage();
  const { trip, tab, isMapSuspended } = page;
  const { tripUid, dayList } = trip;
  // Only the number of messages is selected, and it is 0 until the feed has a value.
  const messages = useValue(itineraryFeedProvider(tripUid), ({ value }) => value?.feedList.length ?? 0);
  // The data is rebuilt only when the list of days changes, not on each change of tab or view.
  const data = useMemo(() => buildItineraryMapData({ dayList }), [dayList]);
  // The view remembers the tab it was last matched to. After the update during rendering both are
  // equal, so the next pass does not set the state again.
  const [view, setView] = useState({ ...plainView, index: tab, fits: 0, tab });
  // The map follows the tabs. A tap on a day's label changes only the map, not the tab.
  if (view.tab !== tab) setView({ ...view, index: tab, tab });
  // The tab's content is drawn before the map changes.
  const mapView = useDeferredValue(view);

  const expand = async () => {
    // The full map opens at the current tab, even if a tap on a day's label has moved the small
    // map to another day.
    const start = { ...view, index: tab };
    await nav.pushPage<void>(close => <FullTripMap trip={trip} start={start} onClose={close} />, 'none');
    // The tab may have changed while the page was open, so the reset starts from the latest state
    // and not from the `view` of the tap. Raising `fits` makes the new view differ from the old
    // one even if nothing else changed.
    setView(last => ({ ...last, ...plainView, index: last.tab, fits: last.fits + 1 }));
  };
  // While the map is suspended, only its elements are removed. The view is held by this component
  // and is still there when the map returns.
  return (
    <div className={styles.area} data-day={tab === overview ? undefined : tab}>
      {!isMapSuspended && (
        <>
          <div className={styles.map}>
            <TripMap
              {...{ tripUid, data, look }}
              view={mapView}
              covers={`${mapView.tab}`}
              lateCovers={`${messages}`}
              onOpenDay={index => setView({ ...view, index })}
            />
          </div>
          {tab === overview && (
            <>
              <PrecisionPromptBar className={styles.prompt} />
              <div className={styles.messages} data-over-map="bar">
                <ItineraryFeedOverlay tripUid={tripUid} onTap={() => openMessages(page)} />
              </div>
            </>
          )}
          <MapButtons view={view} onChange={change => setView({ ...view, ...change })}>
            <MapSizeButton onTap={expand} />
          </MapButtons>
        </>
      )}
    </div>
  );
}

interface FullMapProps {
  trip: TripDetail;
  start: TripMapView;
  onClose: () => void;
}
function FullTripMap({ trip, start, onClose }: FullMapProps) {
  // The provider may hold a different trip, so its detail is used only if the uid matches;
  // otherwise the trip passed at opening stays.
  const { detail } = useValue(itineraryDetailProvider());
  // The routes between the stops may arrive after this page has opened.
  const { tripUid, name, dayList } = detail.tripUid === trip.tripUid ? detail : trip;
  const data = useMemo(() => buildItineraryMapData({ dayList }), [dayList]);
  const title = name || '行程详情';
  return <TripMapPage {...{ title, tripUid, data, start, onClose }} days={dayList.length} look={fullLook} />;
}
