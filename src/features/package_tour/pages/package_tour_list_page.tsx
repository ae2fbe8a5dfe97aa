/*
 * Shows the tours of one category as a scrolling list below a row of category tabs. The page keeps
 * no list state itself: tabs, pulling and scrolling call the shared notifier, and its new state
 * comes back through useValue. Opening the page calls init, which loads the first page again even
 * if tours are still there from an earlier visit.
 */
import { useEffect, useRef } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useValue } from '../../../utils/notifier';
import { ButtonFace } from '../../../widgets/button';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { ListEnd, StateView } from '../../../widgets/state_view';
import { TabRow } from '../../../widgets/tab_row';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';
import { allTypes, type PackageTourListNotifier, packageTourListProvider } from '../data/package_tour_list';
import { consultIntention } from '../data/tour_texts';
import { TourCards } from '../widgets/tour_cards';
import styles from './package_tour_list_page.module.css';

/** The small self-drive tours that users can join, by category. */
export default function PackageTourListPage() {
  const tours = packageTourListProvider();
  const { loading, currentType, categories } = useValue(tours);
  useErrorToasts(tours);
  useEffect(() => {
    tours.init();
  }, [tours]);

  const scroller = useRef<HTMLDivElement>(null);
  // The scroll position goes back to the top before the type changes, so the new category doesn't
  // start in the middle. This also happens on a tap on the present tab, where the notifier may
  // load nothing.
  const switchType = (type: number) => {
    scroller.current?.scrollTo(0, 0);
    tours.switchType(type);
  };
  // The tab values are shifted by allTypes: 全部 at position 0 gets -1, and the first category at
  // position 1 gets 0, its index in categories.
  return (
    <>
      <PageNav title="自驾小团" />
      <TabRow
        className={styles.categories}
        tabs={['全部', ...categories].map((label, i) => ({ value: i + allTypes, label }))}
        selected={currentType}
        onSelect={switchType}
      />
      <div className={styles.body} aria-busy={loading}>
        <ScrollArea
          ref={scroller}
          className={styles.content}
          nearEnd={200}
          onRefresh={() => tours.refresh()}
          onNearEnd={() => tours.getMore()}
        >
          <Tours tours={tours} />
        </ScrollArea>
        <button type="button" className={styles.contact} onClick={() => askAdvisor(consultIntention(''))}>
          <img src="/images/advisor.svg" alt="" />
          <ButtonFace data-text-scale="fixed">联系客服</ButtonFace>
        </button>
      </div>
    </>
  );
}

/**
 * The order of the checks matters. At the start total is -1 while the first page loads, so the
 * skeletons must be tested before the failure view.
 */
function Tours({ tours }: { tours: PackageTourListNotifier }) {
  const { loading, gettingMore, total, list, error } = useValue(tours);
  if (!list.length && loading) return <CardSkeletons isTall />;
  // A total below 0 without loading means that the chosen category has no answer to show. If a
  // reload of the same category fails, list and total stay, and so do the cards.
  if (total < 0) return <OfflineNoCacheView error={error} onRefresh={() => tours.refresh()} />;
  if (!list.length) return <StateView image="/images/no_trips.svg" text="暂无自驾小团" />;
  // With 10 tours of 23 the end of the list announces more, with 23 of 23 it doesn't.
  return (
    <>
      <TourCards tours={list} className={styles.tours} />
      <ListEnd isLoading={gettingMore} hasMore={list.length < total} />
    </>
  );
}
