import { nav } from '../../../navigation/navigator';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { toast } from '../../../utils/toast';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { MoreButton } from '../../../widgets/section_card';
import { ExplainRows } from '../../audio_player/widgets/explain_rows';
import type { DestinationPoiArticle, DestinationPoiDetail } from '../data/poi_models';
import styles from './poi_reading.module.css';
import { PoiSection } from './poi_section';

/** What there is to read about a place. */
export const PoiArticles = ({ articles }: { articles: readonly DestinationPoiArticle[] }) => (
  <PoiSection title="攻略">
    <ul className={styles.articles}>
      {articles.map(({ uid, name, coverImage }, i) => (
        <li key={i}>
          <button
            type="button"
            className={styles.article}
            onClick={() => uid.trim() && nav.push('/roadbook/article', { articleUid: uid.trim() })}
          >
            <NetworkImageBox imageUrl={thumbnailUrl(coverImage, 300)} className={styles.cover} />
            <span className={styles.title} data-lines="2">
              {name}
            </span>
          </button>
        </li>
      ))}
    </ul>
  </PoiSection>
);

/** The first explanations of a place; the others play after them. */
export function PoiExplains({ poi: { poiUid, countryUid, explainList } }: { poi: DestinationPoiDetail }) {
  const openAll = () => {
    if (countryUid) nav.push('/destination/explain', { countryUid });
    else toast.text('暂无目的地信息');
  };
  return (
    <PoiSection title="语音讲解" trailing={<MoreButton label="更多" onTap={openAll} />}>
      <ExplainRows
        source={{ sourceType: 'poiExplain', idPrefix: `poi_${poiUid}`, title: '景点讲解' }}
        explains={explainList}
        limit={3}
      />
    </PoiSection>
  );
}
