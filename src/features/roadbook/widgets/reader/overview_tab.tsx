/*
 * Puts together the overview tab from parts that mostly read the open roadbook through useReader
 * themselves. Pictures and summary come first, outside BelowFirstScreen, and the remaining
 * sections inside it.
 */
import { overview } from '../../../../widgets/journey_tabs';
import { SectionCard } from '../../../../widgets/section_card';
import { BelowFirstScreen } from '../../../../widgets/tab_scroller';
import { ItineraryBookkeepingPreview } from '../../../itinerary/expense_book/widgets/itinerary_bookkeeping_preview';
import { RouteMap } from '../route_map';
import { BookDays } from './book_days';
import { BookSummary } from './book_summary';
import { CoverPictures } from './cover_pictures';
import { Notices } from './notices';
import styles from './overview_tab.module.css';
import { useReader } from './reader';
import { openBookkeeping } from './reader_actions';

/** The whole journey at a glance. */
export function OverviewTab() {
  // The whole reader is kept, not just its state, because openBookkeeping takes it as an argument.
  const reader = useReader();
  // RouteMap gets the overview index here, where a day's tab passes its own dayIndex.
  return (
    <>
      <CoverPictures />
      <BookSummary />
      <BelowFirstScreen>
        <div className={styles.sections}>
          <Notices />
          <SectionCard title="路线概览">
            <RouteMap index={overview} />
          </SectionCard>
          <ItineraryBookkeepingPreview
            preview={reader.state.detail.bookkeepingPreview}
            onOpen={() => openBookkeeping(reader, 'bills')}
            onAdd={() => openBookkeeping(reader, 'add')}
          />
          <BookDays />
        </div>
      </BelowFirstScreen>
    </>
  );
}
