import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import { nav, queryOf } from '../../../navigation/navigator';
import { useIsOnTop } from '../../../navigation/page_hooks';
import { animateScroll } from '../../../utils/animated_scroll';
import { useValue } from '../../../utils/notifier';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { NetworkPoorHintBar, OfflineNoCacheView } from '../../../widgets/network_state';
import { ScrollArea } from '../../../widgets/scroll_area';
import { destinationProvider } from '../data/destination_notifier';
import { AiAssistant } from '../widgets/ai_assistant';
import { DestinationBar, DestinationBarSkeleton } from '../widgets/destination_bar';
import { HotCities } from '../widgets/hot_cities';
import { JoinGroupPrompt } from '../widgets/join_group_prompt';
import { Overview, OverviewSkeleton } from '../widgets/overview';
import { StrategyEntrance } from '../widgets/strategy_entrance';
import { TripFilter } from '../widgets/trip_filter';
import { TripList } from '../widgets/trip_list';
import { TripsHeader } from '../widgets/trips_header';
import styles from './destination_page.module.css';

/** The second tab: the home of the current destination. */
export default function DestinationPage() {
  useCurrentDestination();
  const { countryUid, requiresSelection, isNetworkPoor, status, error } = useValue(
    destinationProvider(),
    ({ countryUid, requiresSelection, isNetworkPoor, status, error, dest }) => ({
      countryUid,
      requiresSelection,
      isNetworkPoor,
      error,
      status: dest.cnName ? 'loaded' : status, // the destination shows before its trips are loaded
    }),
  );
  if (requiresSelection) return null;
  return (
    <div className={styles.page}>
      {status === 'loading' ? <DestinationBarSkeleton /> : <DestinationBar />}
      <div key={countryUid} className={styles.content}>
        {status === 'loading' && <DestinationSkeleton />}
        {status === 'failed' && (
          <OfflineNoCacheView error={error} onRefresh={() => destinationProvider().refreshCurrent()} />
        )}
        {status === 'loaded' && <Destination />}
      </div>
      {isNetworkPoor && status !== 'failed' && <NetworkPoorHintBar />}
    </div>
  );
}

/** Opens the destination of a link or notification, else the last chosen one, else lets the user choose. */
function useCurrentDestination() {
  const destination = destinationProvider();
  const isOnTop = useIsOnTop();
  const location = useSyncExternalStore(nav.subscribe, () => nav.tabLocations['/destination']);
  useEffect(() => {
    if (!isOnTop) return;
    const linked = queryOf(location ?? '')
      .get('destUid')
      ?.trim();
    if (linked) {
      destination.switchDestination(linked);
      nav.go('/destination'); // otherwise a reload would open the link's destination again
    } else if (!destination.state.countryUid) destination.init('');
  }, [isOnTop, location, destination]);

  const requiresSelection = useValue(destination, state => state.requiresSelection);
  const isAsking = useRef(false);
  useEffect(() => {
    if (!isOnTop || !requiresSelection || isAsking.current) return;
    isAsking.current = true;
    nav.push('/destination/select', { countryClass: 0 }).then(isChosen => {
      const isStillHere = nav.location === '/destination'; // a link may have closed the question
      if (!isChosen && isStillHere && destination.state.requiresSelection) nav.go('/home');
      isAsking.current = false;
    });
  }, [isOnTop, requiresSelection, destination]);
}

function Destination() {
  const scroller = useRef<HTMLDivElement>(null);
  const trips = useRef<HTMLDivElement>(null);
  const [isAtTrips, setAtTrips] = useState(false);

  const scrollToTrips = (above = 0) => {
    const [area, start] = [scroller.current, trips.current];
    if (area && start) animateScroll(area, { top: start.offsetTop - above * area.clientHeight }, { milliseconds: 300 });
  };
  useRequestedTrips(() => scrollToTrips(0.1));

  return (
    <>
      <ScrollArea
        ref={scroller}
        className={styles.scroller}
        nearEnd={200}
        onNearEnd={() => destinationProvider().getMoreItinerary()}
        onScroll={event => setAtTrips(event.currentTarget.scrollTop >= (trips.current?.offsetTop ?? 0) - 1)}
      >
        <Overview />
        <StrategyEntrance />
        <HotCities />
        <div ref={trips} className={styles.trips}>
          <TripsHeader isPinned={isAtTrips} />
          <TripList />
        </div>
      </ScrollArea>
      <AiAssistant />
      <TripFilter onConfirm={() => isAtTrips && scrollToTrips()} />
      <JoinGroupPrompt />
    </>
  );
}

/** Scrolls to the trips when this was requested and the page is on top. */
function useRequestedTrips(scroll: () => void) {
  const isOnTop = useIsOnTop();
  const isRequested = useValue(destinationProvider(), state => state.scrollToItinerary);
  const act = useEffectEvent(scroll);
  useEffect(() => {
    if (!isOnTop || !isRequested) return;
    const timer = setTimeout(() => {
      act();
      destinationProvider().clearScrollToItinerary();
    }, 50);
    return () => clearTimeout(timer);
  }, [isOnTop, isRequested]);
}

const DestinationSkeleton = () => (
  <div className={styles.skeleton}>
    <OverviewSkeleton />
    <CardSkeletons />
  </div>
);
