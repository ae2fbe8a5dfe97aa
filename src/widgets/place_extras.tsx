import { BookOpen, Headphones } from 'lucide-react';
import { nav } from '../navigation/navigator';
import { ExplainPlayIcon } from './explain_row';
import { ListRow } from './list_row';
import styles from './place_extras.module.css';

/** What one should know of a place. Several tips are numbered. */
export const PlaceTips = ({ tips, className = '' }: { tips: readonly string[]; className?: string }) =>
  tips.length > 0 && (
    <ul className={`${styles.tips} ${className}`}>
      {tips.map((tip, i) => (
        <li key={i}>
          {tips.length > 1 && `${i + 1}.`}
          {tip}
        </li>
      ))}
    </ul>
  );

interface Article {
  readonly uid: string;
  readonly name: string;
}
export function openArticle({ uid }: Pick<Article, 'uid'>) {
  const articleUid = uid.trim();
  if (articleUid) nav.push('/roadbook/article', { articleUid });
}

interface ArticlesProps {
  articles: readonly Article[];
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

interface HearingProps<E> {
  explains: readonly E[];
  isPlaying: (explain: E) => boolean;
  onTap: (explain: E) => void;
}

/** What can be heard about a place. */
export const HearingRows = <E extends { name: string }>({ explains, isPlaying, onTap }: HearingProps<E>) =>
  explains.length > 0 && (
    <ul className={styles.rows}>
      {explains.map((explain, i) => (
        <ListRow
          key={i}
          icon={<Headphones size={16} />}
          title={<span className={isPlaying(explain) ? styles.playing : ''}>{explain.name}</span>}
          trailing={<ExplainPlayIcon isPlaying={isPlaying(explain)} />}
          onTap={() => onTap(explain)}
          hasArrow={false}
          isOneLine
        />
      ))}
    </ul>
  );
