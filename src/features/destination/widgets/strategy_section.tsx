import { ChevronRight, Lightbulb } from 'lucide-react';
import { AppCachedNetworkImage, NetworkImageBox } from '../../../widgets/cached_image';
import { ListRow } from '../../../widgets/list_row';
import type { DestinationStrategy } from '../data/strategy_models';
import { openArticle, openCity } from './destination_links';
import styles from './strategy_section.module.css';

/** What to know about a destination or one of its cities, and articles about it. */
export const StrategySection = ({ section, isCity }: { section: DestinationStrategy; isCity: boolean }) => {
  const { uid, tipList, articleList } = section;
  return (
    <section className={styles.section}>
      {isCity ? (
        <button type="button" className={styles.header} onClick={() => openCity(uid)}>
          <Heading {...section} />
          <ChevronRight size={20} className={styles.arrow} />
        </button>
      ) : (
        <div className={styles.header}>
          <Heading {...section} />
        </div>
      )}
      {tipList.length > 0 && (
        <div className={styles.tips}>
          <h3>
            <Lightbulb size={18} />
            必读贴士
          </h3>
          <ol>
            {tipList.map((tip, i) => (
              <li key={i}>
                {i + 1}. {tip}
              </li>
            ))}
          </ol>
        </div>
      )}
      {articleList.length > 0 && (
        <ol className={styles.articles}>
          {articleList.map(({ uid, name, thumbnailUrl }, i) => (
            <ListRow
              key={uid || i}
              icon={articleList.length > 1 && <span className={styles.number}>{i + 1}</span>}
              title={name}
              isOneLine
              hasArrow={false}
              trailing={<NetworkImageBox imageUrl={thumbnailUrl} className={styles.picture} />}
              onTap={() => openArticle(uid)}
            />
          ))}
        </ol>
      )}
    </section>
  );
};

const Heading = ({ thumbnailUrl, cnName, enName, sketch }: DestinationStrategy) => (
  <>
    {thumbnailUrl && <AppCachedNetworkImage imageUrl={thumbnailUrl} className={styles.cover} />}
    <span className={styles.names}>
      <span className={styles.title}>
        <strong>{cnName}</strong>
        {enName}
      </span>
      {sketch}
    </span>
  </>
);
