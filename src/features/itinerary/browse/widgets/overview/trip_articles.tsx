import { ChevronRight } from 'lucide-react';
import { nav } from '../../../../../navigation/navigator';
import { useValue } from '../../../../../utils/notifier';
import { Button } from '../../../../../widgets/button';
import { ListRow } from '../../../../../widgets/list_row';
import { NewsDot } from '../../../../../widgets/news_dot';
import { SectionTitle } from '../../../../../widgets/section_title';
import { itineraryDetailProvider } from '../../../trip/data/itinerary_detail_notifier';
import { tripArticleListProvider } from '../../../trip/data/trip_articles';
import { openArticle } from '../trip_links';
import { useTripPage } from '../trip_page';
import styles from './trip_articles.module.css';

/** What there is to read for the trip: the first three articles. */
export function TripArticles() {
  const { trip, state } = useTripPage();
  const { articleList } = useValue(tripArticleListProvider(trip.tripUid));
  if (!articleList.length) return null;
  const openAll = () => {
    itineraryDetailProvider().markItineraryArticleBrowsed();
    nav.push('/itinerary/article', { tripUid: trip.tripUid });
  };
  return (
    <section className={styles.card}>
      <SectionTitle
        trailing={
          <Button look="plain" size="s" className={styles.more} onClick={openAll}>
            {!state.itineraryArticleBrowsed && <NewsDot />}
            更多攻略
            <ChevronRight size={14} />
          </Button>
        }
      >
        旅行攻略
      </SectionTitle>
      <ul>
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
    </section>
  );
}
