import { useEffect, useEffectEvent, useRef } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useOwnState } from '../../../navigation/own_state';
import type { RoadbookArgs } from '../../../navigation/route_types';
import { toast } from '../../../utils/toast';
import { dayLabel, JourneyTabBar, overview } from '../../../widgets/journey_tabs';
import { NetworkPoorTopHintBar, OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { StateView } from '../../../widgets/state_view';
import { SwipeBetween } from '../../../widgets/swipe_between';
import { TabScroller } from '../../../widgets/tab_scroller';
import { useJourneyTab } from '../../../widgets/use_journey_tab';
import { ensureLoggedIn } from '../../auth/widgets/log_in_first';
import { isNetworkMessage } from '../../itinerary/browse/data/shown_trip';
import { daysOf, presentPlace } from '../data/reader_days';
import { type RoadbookDetailState, roadbookDetailProvider } from '../data/roadbook_detail';
import { DayTab } from '../widgets/day/day_tab';
import { OverviewTab } from '../widgets/reader/overview_tab';
import { poiAnchor, type Reader, ReaderContext, scrollToAnchor } from '../widgets/reader/reader';
import { showMoreSheet } from '../widgets/reader/reader_actions';
import { ReaderFooter } from '../widgets/reader/reader_footer';
import { ReaderSkeleton } from '../widgets/reader/reader_skeleton';
import styles from './roadbook_detail_page.module.css';

const noBook = '路书信息缺失';
/** It may no longer be read. */
const isWithdrawn = ({ detail }: RoadbookDetailState) => detail.state === 3;

/** A roadbook to be read, and to be followed on the way. */
export default function RoadbookDetailPage({ bookUid }: RoadbookArgs) {
  const notifier = roadbookDetailProvider();
  const isOwn = (state: RoadbookDetailState) => bookUid !== '' && state.bookUid === bookUid;
  const load = () => (bookUid ? notifier.init(bookUid) : toast.text(noBook));
  /** Without a roadbook only an ended login leaves a message. */
  const retry = async () => {
    if (bookUid) await ensureLoggedIn();
    load();
  };
  const state = useOwnState(notifier, { isOwn, isForgotten: ({ bookUid }) => !bookUid, load });
  useErrorToasts(notifier, news => {
    const { errorMessage = '', showOfflineNoCache } = news;
    return isOwn(news) && !showOfflineNoCache && !isNetworkMessage(errorMessage) ? errorMessage : undefined;
  });

  const { tab, jump, openTab } = useJourneyTab(state?.autoJumpDayIndex);
  const scroller = useRef<HTMLDivElement>(null);
  const goTo = (anchor: string) => scroller.current && scrollToAnchor(scroller.current, anchor);

  const days = state ? daysOf(state.detail) : [];
  const showPresentPlace = useEffectEvent(() => {
    const places = days[tab]?.dayPoiList ?? [];
    const now = new Date();
    const index = presentPlace(places, now.getHours() * 60 + now.getMinutes()) ?? -1;
    const place = places[index];
    if (place) goTo(poiAnchor(place, index));
  });
  useEffect(() => {
    if (jump) showPresentPlace();
  }, [jump]);

  // Each load brings the weather as the designer saved it.
  const hasDetail = Boolean(state?.detail.bookUid);
  const isLoaded = hasDetail && !state?.loading;
  useEffect(() => {
    if (isLoaded && tab !== overview) notifier.refreshDayWeather(tab);
  }, [notifier, isLoaded, tab]);

  if (state?.showOfflineNoCache)
    return (
      <>
        <PageNav title="路书详情" />
        <OfflineNoCacheView reason={state.errorMessage} onRefresh={load} />
      </>
    );
  if (!bookUid || (state?.errorMessage && !hasDetail))
    return (
      <>
        <PageNav title="路书详情" />
        <StateView text={state?.errorMessage ?? noBook} action="重试" onAction={retry} />
      </>
    );
  if (!state || !hasDetail)
    return (
      <>
        <PageNav title="加载中~" />
        <ReaderSkeleton />
      </>
    );

  const reader: Reader = { state, days, tab, openTab, scrollToAnchor: goTo };
  const turn = (step: number) => {
    const next = tab + step;
    if (next >= overview && next < days.length && !isWithdrawn(state)) openTab(next);
  };
  return (
    <ReaderContext value={reader}>
      <PageNav title={state.detail.name || '路书详情'} showMore onMore={() => showMoreSheet(reader)} />
      <JourneyTabBar
        days={days.map(({ dayWeek }, i) => ({ first: dayWeek, second: dayLabel(i) }))}
        tab={tab}
        openTab={openTab}
      />
      <SwipeBetween className={styles.body} onNext={() => turn(1)} onPrevious={() => turn(-1)}>
        {isWithdrawn(state) ? (
          <StateView
            image="/images/book_road.svg"
            text={
              <>
                您的路书暂时无法查看
                <br />
                如有疑问，请联系您的旅行定制师
              </>
            }
          />
        ) : (
          <TabScroller tab={tab} isJumping={jump > 0} scroller={scroller}>
            {tab === overview ? <OverviewTab /> : <DayTab key={tab} dayIndex={tab} />}
          </TabScroller>
        )}
      </SwipeBetween>
      {isNetworkMessage(state.errorMessage ?? '') && <NetworkPoorTopHintBar />}
      {!isWithdrawn(state) && <ReaderFooter />}
    </ReaderContext>
  );
}
