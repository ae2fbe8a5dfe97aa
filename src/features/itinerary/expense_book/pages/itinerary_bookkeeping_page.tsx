import { useEffect } from 'react';
import { whileBlocked } from '../../../../navigation/block_taps';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { useClose } from '../../../../navigation/page_hooks';
import type { ItineraryBookkeepingArgs } from '../../../../navigation/route_types';
import { useValue } from '../../../../utils/notifier';
import type { Drag } from '../../../../widgets/follow_drag';
import { PageNav } from '../../../../widgets/page_nav';
import { SwipeBetween } from '../../../../widgets/swipe_between';
import { TabRow } from '../../../../widgets/tab_row';
import { type BookkeepingTab, itineraryBookkeepingProvider } from '../data/bookkeeping_notifier';
import { BillEntry } from '../widgets/bill_entry';
import { Bills } from '../widgets/bills';
import { shareBook } from '../widgets/book_actions';
import styles from './itinerary_bookkeeping_page.module.css';

const tabs: { value: BookkeepingTab; label: string }[] = [
  { value: 'add', label: '记账' },
  { value: 'bills', label: '账单' },
];

/** The expense book of a trip or a roadbook. */
export default function ItineraryBookkeepingPage(source: ItineraryBookkeepingArgs) {
  const close = useClose<'/itinerary/bookkeeping'>();
  const notifier = itineraryBookkeepingProvider(source);
  const activeTab = useValue(notifier, state => state.activeTab) ?? source.initialTab;
  useErrorToasts(notifier);
  useEffect(() => {
    // The user has come back while a bill is still being saved.
    if (notifier.state.submitting) whileBlocked(withLoadingToast(notifier.submitForm(), '保存中'));
    else notifier.load();
  }, [notifier]);
  const swipeTo = (tab: BookkeepingTab) => activeTab !== tab && notifier.switchTab(tab, { isSwipe: true });
  return (
    <>
      <PageNav title="记账" onBack={() => close()} showShare onShare={() => shareBook(notifier)}>
        <TabRow tabs={tabs} selected={activeTab} onSelect={tab => notifier.switchTab(tab)} />
      </PageNav>
      <SwipeBetween
        className={styles.body}
        wayOf={wayOf}
        onNext={() => swipeTo('bills')}
        onPrevious={() => swipeTo('add')}
      >
        {activeTab === 'add' ? <BillEntry notifier={notifier} /> : <Bills notifier={notifier} />}
      </SwipeBetween>
    </>
  );
}

/** The direction of a swipe: 1, -1, or 0 if it is too short and slow, or not clearly sideways. */
function wayOf({ x, y, speedX }: Drag): number {
  const isFar = Math.abs(x) >= 56 && Math.abs(x) > 1.4 * Math.abs(y);
  const isFast = Math.abs(speedX) >= 650 && Math.abs(x) > 1.2 * Math.abs(y);
  return isFar || isFast ? -Math.sign(x) : 0;
}
