/*
 * Lists up to three articles of the trip as numbered rows, with a button that leads to all of
 * them. The articles come from a provider of their own, looked up by tripUid, while the news mark
 * on the button comes from the page's state.
 */
import { nav } from '../../../../../navigation/navigator';
import { useValue } from '../../../../../utils/notifier';
import { ListRow } from '../../../../../widgets/list_row';
import { openArticle } from '../../../../../widgets/place_extras';
import { MoreButton, SectionCard } from '../../../../../widgets/section_card';
import { itineraryDetailProvider } from '../../../trip/data/itinerary_detail_notifier';
import { tripArticleListProvider } from '../../../trip/data/trip_articles';
import { useTripPage } from '../trip_page';
import styles from './trip_articles.module.css';

/** What there is to read for the trip: the first three articles. */
export function TripArticles() {
  const { trip, state } = useTripPage();
  const { value: articleList = [] } = useValue(tripArticleListProvider(trip.tripUid));
  // A missing value was replaced by an empty list above, so the section also stays out while there
  // is no value yet.
  if (!articleList.length) return null;
  const openAll = () => {
    // The button's hasNews is the opposite of itineraryArticleBrowsed, so opening the full list is
    // what reports the articles as browsed.
    itineraryDetailProvider().markItineraryArticleBrowsed();
    nav.push('/itinerary/article', { tripUid: trip.tripUid });
  };
  return (
    <SectionCard
      title="旅行攻略"
      trailing={<MoreButton label="更多攻略" hasNews={!state.itineraryArticleBrowsed} onTap={openAll} />}
    >
      <ul className={styles.list}>
        {articleList.slice(0, 3).map((article, i) => (
          <ListRow
            key={article.uid}
            icon={<span className={styles.number}>{i + 1}</span>}
            title={article.name}
            isOneLine
            onTap={() => openArticle(article)}
          />
        ))}
      </ul>
    </SectionCard>
  );
}
