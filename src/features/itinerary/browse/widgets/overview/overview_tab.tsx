/*
 * Stacks the sections of the overview in reading order. They read the trip from the page
 * themselves, except the bookkeeping preview, which gets its data and two callbacks as props. That
 * preview and what follows it go through BelowFirstScreen.
 */
import { BelowFirstScreen } from '../../../../../widgets/tab_scroller';
import { ItineraryBookkeepingPreview } from '../../../expense_book/widgets/itinerary_bookkeeping_preview';
import { openBookkeeping } from '../trip_actions';
import { useTripPage } from '../trip_page';
import { AuthorNote } from './author_note';
import { DayList } from './day_list';
import styles from './overview_tab.module.css';
import { TripArticles } from './trip_articles';
import { TripExplains } from './trip_explains';
import { TripPhotos } from './trip_photos';
import { TripSummary } from './trip_summary';

/** The whole trip at a glance. Sections without content are left out. */
export function OverviewTab() {
  // Kept whole, because openBookkeeping takes the page. It may open the book at 'add' although
  // 'bills' is asked for, namely when the book is not the user's.
  const page = useTripPage();
  return (
    <div className={styles.overview}>
      <TripSummary />
      <AuthorNote />
      <TripPhotos />
      <BelowFirstScreen>
        <ItineraryBookkeepingPreview
          preview={page.trip.bookkeepingPreview}
          onOpen={() => openBookkeeping(page, 'bills')}
          onAdd={() => openBookkeeping(page, 'add')}
        />
        <TripArticles />
        <TripExplains />
        <DayList />
      </BelowFirstScreen>
    </div>
  );
}
