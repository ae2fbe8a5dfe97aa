import { useMemo, useRef, useState } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { RouteErrorPage } from '../../../../navigation/route_error';
import type { TripDetailBrowseArgs } from '../../../../navigation/route_types';
import { isNetworkMessage } from '../../../../network/network_error_util';
import { bareDate, longWeekday, weekdayOf } from '../../../../utils/date_texts';
import { dayMark, JourneyTabBar, overview } from '../../../../widgets/journey_tabs';
import { NetworkPoorTopHintBar, OfflineNoCacheView } from '../../../../widgets/network_state';
import { PageNav } from '../../../../widgets/page_nav';
import { SwipeBetween } from '../../../../widgets/swipe_between';
import { TabScroller } from '../../../../widgets/tab_scroller';
import { useToday } from '../../../../widgets/use_today';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { shownTrip } from '../data/shown_trip';
import { TripMapArea } from '../map/trip_map_area';
import { DayTab } from '../widgets/day/day_tab';
import { showMoreSheet } from '../widgets/more_sheet';
import { OverviewTab } from '../widgets/overview/overview_tab';
import { TripFooter } from '../widgets/trip_footer';
import { type TripPage, TripPageContext, useTripPage } from '../widgets/trip_page';
import { TripSkeleton } from '../widgets/trip_skeleton';
import { useLostRemarks } from '../widgets/use_lost_remarks';
import { useOwnTrip } from '../widgets/use_own_trip';
import { useSupplements } from '../widgets/use_supplements';
import { useTripTab } from '../widgets/use_trip_tab';
import styles from './trip_detail_browse_page.module.css';

/** The page of a trip, to read it and to use it on the way. */
export default function TripDetailBrowsePage(args: TripDetailBrowseArgs) {
  return args.tripUid ? <TripReader {...args} /> : <RouteErrorPage />;
}

function TripReader({ tripUid, isCollaborativeTrip = false }: TripDetailBrowseArgs) {
  const notifier = itineraryDetailProvider();
  const state = useOwnTrip(tripUid);
  useErrorToasts(notifier, ({ errorMessage = '' }) => (isNetworkMessage(errorMessage) ? undefined : errorMessage));
  const map = useMapSuspension();
  useLostRemarks(state);
  const detail = state?.detail;
  const today = useToday();
  const trip = useMemo(
    () => detail && shownTrip(detail, isCollaborativeTrip, today),
    [detail, isCollaborativeTrip, today],
  );
  const { tab, name, jump, openTab } = useTripTab(trip, state?.travelModeEnabled ?? false);
  useSupplements(tripUid, state, tab);

  if (!state || !trip?.tripUid)
    return state?.status === 'failed' ? (
      <>
        <PageNav title="行程详情" />
        <OfflineNoCacheView error={state.error} onRefresh={() => notifier.init(state.tripUid)} />
      </>
    ) : (
      <>
        <PageNav title="加载中~" />
        <TripSkeleton />
      </>
    );
  const page: TripPage = { trip, state, tab: Math.min(tab, trip.dayList.length - 1), openTab, ...map };
  return (
    <TripPageContext value={page}>
      <PageNav title={trip.name || '行程详情'} showMore onMore={() => showMoreSheet(page)} />
      <Tabs name={name} jump={jump} />
      {state.isNetworkPoor && <NetworkPoorTopHintBar />}
      <TripFooter />
    </TripPageContext>
  );
}

/** Removes the page's map while another page with a map is open above. */
function useMapSuspension(): Pick<TripPage, 'isMapSuspended' | 'suspendMap'> {
  const [visits, setVisits] = useState(0);
  return {
    isMapSuspended: visits > 0,
    suspendMap: visit => {
      setVisits(count => count + 1);
      return visit.finally(() => setVisits(count => count - 1));
    },
  };
}

/** The overview and the days, with the map that they share. */
function Tabs({ name, jump }: { name: string; jump: number }) {
  const { trip, tab, openTab } = useTripPage();
  const scroller = useRef<HTMLDivElement>(null);
  const turn = (step: number) => {
    const next = tab + step;
    if (next >= overview && next < trip.dayList.length) openTab(next);
  };
  return (
    <>
      <JourneyTabBar
        days={trip.dayList.map(({ dayDate = '' }, i) => ({
          first: longWeekday(weekdayOf(dayDate)),
          second: (tab === i && bareDate(dayDate)) || dayMark(i),
        }))}
        tab={tab}
        openTab={openTab}
      />
      <SwipeBetween className={styles.body} onNext={() => turn(1)} onPrevious={() => turn(-1)}>
        <TabScroller tab={name} isJumping={jump > 0} scroller={scroller}>
          <TripMapArea />
          {tab === overview ? <OverviewTab /> : <DayTab key={name} dayIndex={tab} jump={jump} scroller={scroller} />}
        </TabScroller>
      </SwipeBetween>
    </>
  );
}
