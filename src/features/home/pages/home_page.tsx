/*
 * Builds the home tab from its sections and a list of recommendations that can be switched between
 * kinds. Consent decides what is mounted: sections or their skeletons. Each section reads its own
 * data, so the page itself holds only the chosen kind, the busy state and the two elements needed
 * for scrolling.
 */
import { useRef, useState } from 'react';
import { animateScroll, scrollTopOf } from '../../../utils/animated_scroll';
import { useValue } from '../../../utils/notifier';
import { useBusy } from '../../../utils/use_busy';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { NetworkPoorHintBar } from '../../../widgets/network_state';
import { ScrollArea } from '../../../widgets/scroll_area';
import { agreementStatusProvider } from '../../agreement/data/agreement_status';
import { homeHotTripProvider, homeNetworkPoor, refreshHome } from '../data/home_sections';
import { useAgreementQuestion } from '../widgets/agreement_question';
import { ChatGroupSection, ChatGroupSkeleton } from '../widgets/chat_group_section';
import { EntranceSection, EntranceSkeleton } from '../widgets/entrance_section';
import { ExploreSection, ExploreSkeleton } from '../widgets/explore_section';
import { HomeSearchBar } from '../widgets/home_search_bar';
import { PageLoadingOverlay } from '../widgets/page_loading_overlay';
import { RecommendHeader, type RecommendKind } from '../widgets/recommend_header';
import { RecommendList } from '../widgets/recommend_list';
import styles from './home_page.module.css';

/** The first tab. Without the user's consent to the privacy terms, it shows only an outline and loads nothing. */
export default function HomePage() {
  const { agreed } = useValue(agreementStatusProvider());
  useAgreementQuestion();
  const [kind, setKind] = useState<RecommendKind>('tours');
  const [isReplacing, whileReplacing] = useBusy();
  const scroller = useRef<HTMLDivElement>(null);
  const listStart = useRef<HTMLDivElement>(null);

  // Waits for the next frame, so that a newly chosen list can be rendered before the position is
  // measured.
  const scrollToList = () =>
    requestAnimationFrame(() => {
      // Read inside the frame, not before. Without consent the marker of the list's start is not
      // rendered, and nothing scrolls.
      const [area, start] = [scroller.current, listStart.current];
      if (area && start) animateScroll(area, { top: scrollTopOf(start, area) }, { milliseconds: 300 });
    });
  // Choosing the current kind again does nothing, not even scroll.
  const select = (next: RecommendKind) => {
    if (next === kind) return;
    setKind(next);
    scrollToList();
  };
  // Ignores further taps while a refresh runs. Only the trips are loaded again, not the other
  // sections.
  const replaceTrips = async () => {
    if (isReplacing) return;
    scrollToList();
    await whileReplacing(homeHotTripProvider().refresh());
  };

  // Skeletons are needed here, not just hidden sections: mounting the chat group section, for one,
  // creates its notifier, which sends a request at once. For the same reason pulling down has no
  // handler without consent.
  return (
    <div className={styles.page}>
      <div className={styles.content}>
        <ScrollArea
          ref={scroller}
          className={agreed ? styles.scroller : `${styles.scroller} ${styles.still}`}
          onRefresh={agreed ? refreshHome : undefined}
        >
          <HomeSearchBar />
          {agreed ? <EntranceSection /> : <EntranceSkeleton />}
          {agreed ? <ChatGroupSection /> : <ChatGroupSkeleton />}
          {agreed ? <ExploreSection /> : <ExploreSkeleton />}
          <RecommendHeader kind={kind} onSelect={select} onReplace={replaceTrips} />
          {agreed && <div ref={listStart} className={styles.listStart} />}
          {agreed ? <RecommendList kind={kind} /> : <CardSkeletons />}
        </ScrollArea>
        {isReplacing && <PageLoadingOverlay />}
      </div>
      {agreed && <PoorNetworkBar />}
    </div>
  );
}

/**
 * A component of its own, so that a change of the network state renders this bar again and not the
 * whole page.
 */
const PoorNetworkBar = () => useValue(homeNetworkPoor) && <NetworkPoorHintBar />;
