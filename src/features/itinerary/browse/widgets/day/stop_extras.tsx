import { BookOpen } from 'lucide-react';
import { ListRow } from '../../../../../widgets/list_row';
import type { TripPoiArticle } from '../../../trip/data/trip_models';
import { openArticle } from '../trip_links';
import styles from './stop_extras.module.css';

/** What one should know of a place. Several tips are numbered. */
export const StopTips = ({ tips }: { tips: readonly string[] }) =>
  tips.length > 0 && (
    <ul className={styles.tips}>
      {tips.map((tip, i) => (
        <li key={i}>
          {tips.length > 1 && `${i + 1}.`}
          {tip}
        </li>
      ))}
    </ul>
  );

interface ArticlesProps {
  articles: readonly TripPoiArticle[];
  className?: string;
}

/** What can be read about a place or a city. */
export const ArticleRows = ({ articles, className = styles.rows }: ArticlesProps) =>
  articles.length > 0 && (
    <ul className={className}>
      {articles.map((article, i) => (
        <ListRow
          key={i}
          icon={<BookOpen size={16} />}
          title={article.name}
          isOneLine
          onTap={() => openArticle(article)}
        />
      ))}
    </ul>
  );
