import { nav } from '../../../navigation/navigator';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { CardRow } from '../../../widgets/card_row';
import { Tag, Tags } from '../../../widgets/tag';
import type { DestinationPoiBrief } from '../data/poi_models';
import { distanceTag } from '../data/poi_texts';
import { PoiSection } from './poi_section';
import styles from './related_pois.module.css';

interface Props {
  title: string;
  pois: readonly DestinationPoiBrief[];
  tripUid?: string;
}

/** Places to consider besides this one. */
export const RelatedPois = ({ title, pois, tripUid }: Props) => (
  <PoiSection title={title}>
    <ul className={styles.pois}>
      {pois.map((poi, i) => {
        const { poiUid, coverImage, cnName, tags, intro } = poi;
        const distance = distanceTag(poi);
        return (
          <li key={i}>
            <button
              type="button"
              className={styles.poi}
              onClick={() => poiUid && nav.push('/poi/detail', { poiUid, tripUid })}
            >
              <CardRow
                picture={<NetworkImageBox imageUrl={thumbnailUrl(coverImage, 200)} className={styles.picture} />}
              >
                <strong className={styles.name} data-lines="1">
                  {cnName}
                </strong>
                <Tags>
                  {distance && <Tag tone="orange">{distance}</Tag>}
                  {tags.map((tag, i) => (
                    <Tag key={i} isOutlined>
                      {tag}
                    </Tag>
                  ))}
                </Tags>
                {intro && (
                  <span className={styles.intro} data-lines="1">
                    {intro}
                  </span>
                )}
              </CardRow>
            </button>
          </li>
        );
      })}
    </ul>
  </PoiSection>
);
