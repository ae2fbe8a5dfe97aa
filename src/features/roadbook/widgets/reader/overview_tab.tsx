import { BelowFirstScreen } from '../../../../widgets/tab_scroller';
import { ItineraryBookkeepingPreview } from '../../../itinerary/expense_book/widgets/itinerary_bookkeeping_preview';
import { CoverPictures } from './cover_pictures';
import styles from './overview_tab.module.css';
import { useReader } from './reader';
import { openBookkeeping } from './reader_actions';

/** The whole journey at a glance. */
export function OverviewTab() {
  const reader = useReader();
  return (
    <>
      <CoverPictures />
      <BelowFirstScreen>
        <div className={styles.sections}>
          <ItineraryBookkeepingPreview
            preview={reader.state.detail.bookkeepingPreview}
            onOpen={() => openBookkeeping(reader, 'bills')}
            onAdd={() => openBookkeeping(reader, 'add')}
          />
        </div>
      </BelowFirstScreen>
    </>
  );
}
