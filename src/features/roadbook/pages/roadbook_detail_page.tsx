import { useRef } from 'react';
import type { RoadbookArgs } from '../../../navigation/route_types';
import { dayMark, JourneyTabBar, overview } from '../../../widgets/journey_tabs';
import { NetworkPoorTopHintBar, OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { StateView } from '../../../widgets/state_view';
import { SwipeBetween } from '../../../widgets/swipe_between';
import { TabScroller } from '../../../widgets/tab_scroller';
import { useJourneyTab } from '../../../widgets/use_journey_tab';
import { ensureLoggedIn } from '../../auth/widgets/log_in_first';
import { daysOf } from '../data/reader_days';
import type { RoadbookDetailState } from '../data/roadbook_detail';
import { DayTab } from '../widgets/day/day_tab';
import { OverviewTab } from '../widgets/reader/overview_tab';
import { type Reader, ReaderContext, scrollToAnchor } from '../widgets/reader/reader';
import { showMoreSheet } from '../widgets/reader/reader_actions';
import { ReaderFooter } from '../widgets/reader/reader_footer';
import { ReaderSkeleton } from '../widgets/reader/reader_skeleton';
import { missingBook, useOwnBook } from '../widgets/reader/use_own_book';
import styles from './roadbook_detail_page.module.css';

/** The page of a roadbook, to read it and to use it on the way. */
export default function RoadbookDetailPage({ bookUid }: RoadbookArgs) {
  const { state, load } = useOwnBook(bookUid);
  if (state?.detail.bookUid) return <BookReader state={state} />;
  if (state?.status === 'failed')
    return (
      <>
        <PageNav title="路书详情" />
        <OfflineNoCacheView error={state.error} onRefresh={load} />
      </>
    );
  // If there is no roadbook, a message can only mean that the login has ended.
  const message = bookUid ? state?.errorMessage : missingBook;
  const retry = async () => {
    if (bookUid) await ensureLoggedIn();
    load();
  };
  return (
    <>
      <PageNav title={message ? '路书详情' : '加载中~'} />
      {message ? (
        <StateView image="/images/search_empty.svg" text={message} action="重试" onAction={retry} />
      ) : (
        <ReaderSkeleton />
      )}
    </>
  );
}

function BookReader({ state }: { state: RoadbookDetailState }) {
  const { detail, travelModeEnabled, isNetworkPoor } = state;
  const { tab, jump, openTab } = useJourneyTab(travelModeEnabled ? detail.dayInfoList : undefined);
  const scroller = useRef<HTMLDivElement>(null);
  const days = daysOf(detail);
  const reader: Reader = {
    state,
    days,
    tab,
    openTab,
    scrollToAnchor: anchor => scroller.current && scrollToAnchor(scroller.current, anchor),
  };
  const isWithdrawn = detail.state === withdrawn;
  const turn = (step: number) => {
    const next = tab + step;
    if (next >= overview && next < days.length && !isWithdrawn) openTab(next);
  };
  return (
    <ReaderContext value={reader}>
      <PageNav title={detail.name || '路书详情'} showMore onMore={() => showMoreSheet(reader)} />
      <JourneyTabBar
        days={days.map(({ dayWeek }, i) => ({ first: dayWeek, second: dayMark(i) }))}
        tab={tab}
        openTab={openTab}
      />
      <SwipeBetween className={styles.body} onNext={() => turn(1)} onPrevious={() => turn(-1)}>
        {isWithdrawn ? (
          <Withdrawn />
        ) : (
          <TabScroller tab={tab} isJumping={jump > 0} scroller={scroller}>
            {tab === overview ? <OverviewTab /> : <DayTab key={tab} dayIndex={tab} jump={jump} />}
          </TabScroller>
        )}
      </SwipeBetween>
      {isNetworkPoor && <NetworkPoorTopHintBar />}
      {!isWithdrawn && <ReaderFooter />}
    </ReaderContext>
  );
}

/** The value of `state` for a roadbook that can no longer be read. */
const withdrawn = 3;
/** Shown instead of such a roadbook. */
const Withdrawn = () => (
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
);
