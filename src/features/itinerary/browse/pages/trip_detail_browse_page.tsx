import { useEffect, useMemo, useRef, useState } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { useIsOnTop } from '../../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../../navigation/route_error';
import type { TripDetailBrowseArgs } from '../../../../navigation/route_types';
import { dayLabel, JourneyTabBar, overview } from '../../../../widgets/journey_tabs';
import { NetworkPoorTopHintBar, OfflineNoCacheView } from '../../../../widgets/network_state';
import { PageNav } from '../../../../widgets/page_nav';
import { SwipeBetween } from '../../../../widgets/swipe_between';
import { TabScroller } from '../../../../widgets/tab_scroller';
import { useJourneyTab } from '../../../../widgets/use_journey_tab';
import { itineraryFeedProvider } from '../../feed/data/itinerary_feed';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { tripArticleListProvider } from '../../trip/data/trip_articles';
import { isNetworkMessage, longWeekday, monthAndDay, shownTrip } from '../data/shown_trip';
import { TripMapArea } from '../map/trip_map_area';
import { DayTab } from '../widgets/day/day_tab';
import { showMoreSheet } from '../widgets/more_sheet';
import { OverviewTab } from '../widgets/overview/overview_tab';
import { TripFooter } from '../widgets/trip_footer';
import { type TripPage, TripPageContext } from '../widgets/trip_page';
import { TripSkeleton } from '../widgets/trip_skeleton';
import { useOwnTrip } from '../widgets/use_own_trip';
import styles from './trip_detail_browse_page.module.css';

/** A trip to be read, and to be followed on the way. */
export default function TripDetailBrowsePage(args: TripDetailBrowseArgs) {
  return args.tripUid ? <TripReader {...args} /> : <RouteErrorPage />;
}

function TripReader({ tripUid, isCollaborativeTrip = false }: TripDetailBrowseArgs) {
  const notifier = itineraryDetailProvider();
  const state = useOwnTrip(tripUid);
  const isOnTop = useIsOnTop();
  const [visits, setVisits] = useState(0);
  const scroller = useRef<HTMLDivElement>(null);
  useErrorToasts(notifier, ({ errorMessage = '', showOfflineNoCache }) =>
    showOfflineNoCache || isNetworkMessage(errorMessage) ? undefined : errorMessage,
  );

  const detail = state?.detail;
  const trip = useMemo(() => detail && shownTrip(detail, isCollaborativeTrip), [detail, isCollaborativeTrip]);

  const { tab, jump, openTab } = useJourneyTab(state?.autoJumpDayIndex);

  const isFresh = state !== undefined && !state.loading && !state.useOfflineCache;
  const articles = tripArticleListProvider(state?.tripUid ?? tripUid);
  const messages = itineraryFeedProvider(state?.tripUid ?? tripUid);
  useEffect(() => {
    articles.init();
  }, [articles]);
  // What the network did not give before comes with the trip.
  useEffect(() => {
    if (isFresh && articles.state.errorMessage) articles.init();
    if (isFresh && messages.state.errorMessage) messages.refresh();
  }, [articles, messages, isFresh]);

  // Each load forgets what belongs to the places; the day that shows asks for its own again.
  useEffect(() => {
    if (isOnTop && isFresh && tab !== overview) notifier.loadBindInfoForDay(tab);
  }, [notifier, isOnTop, isFresh, tab]);

  if (!state || !trip || (state.loading && !trip.tripUid))
    return (
      <>
        <PageNav title="加载中~" />
        <TripSkeleton />
      </>
    );
  if (state.showOfflineNoCache)
    return (
      <>
        <PageNav title="行程详情" />
        <OfflineNoCacheView reason={state.errorMessage} onRefresh={() => notifier.init(state.tripUid)} />
      </>
    );

  const page: TripPage = {
    trip,
    state,
    tab: Math.min(tab, trip.dayList.length - 1),
    openTab,
    isMapSuspended: visits > 0,
    suspendMap: visit => {
      setVisits(count => count + 1);
      return visit.finally(() => setVisits(count => count - 1));
    },
  };
  const turn = (step: number) => {
    const next = page.tab + step;
    if (next >= overview && next < trip.dayList.length) openTab(next);
  };
  return (
    <TripPageContext value={page}>
      <PageNav title={trip.name || '行程详情'} showMore onMore={() => showMoreSheet(page)} />
      <JourneyTabBar
        days={trip.dayList.map(({ dayDate = '' }, i) => ({
          first: longWeekday(dayDate),
          second: (page.tab === i && monthAndDay(dayDate)) || dayLabel(i),
        }))}
        tab={page.tab}
        openTab={openTab}
        followsTab
      />
      <SwipeBetween className={styles.body} onNext={() => turn(1)} onPrevious={() => turn(-1)}>
        <TabScroller tab={page.tab} isJumping={jump > 0} scroller={scroller}>
          <TripMapArea />
          {page.tab === overview ? (
            <OverviewTab />
          ) : (
            <DayTab key={page.tab} dayIndex={page.tab} jump={jump} scroller={scroller} />
          )}
        </TabScroller>
      </SwipeBetween>
      {state.isNetworkPoor && <NetworkPoorTopHintBar />}
      <TripFooter />
    </TripPageContext>
  );
}
