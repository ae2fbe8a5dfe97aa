import { Button } from '../../../widgets/button';
import { Tag, Tags } from '../../../widgets/tag';
import type { DestinationPoiDetail } from '../data/poi_models';
import { multilineText, tagTexts } from '../data/poi_texts';
import { HotelStar } from './hotel_star';
import { copy } from './poi_links';
import styles from './poi_summary.module.css';

/** The names of a place, its tags and a short description. */
export function PoiSummary({ poi }: { poi: DestinationPoiDetail }) {
  const { cnName, enName, type, hotelStar, sketch } = poi;
  return (
    <section className={styles.summary}>
      <h2>{cnName}</h2>
      {enName && (
        <p className={styles.english}>
          {enName}
          <Button look="plain" size="s" className={styles.copy} onClick={() => copy(enName)}>
            复制
          </Button>
        </p>
      )}
      <Tags>
        <HotelStar type={type} hotelStar={hotelStar} />
        {tagTexts(poi).map((tag, i) => (
          <Tag key={i} isOutlined>
            {tag}
          </Tag>
        ))}
      </Tags>
      {sketch && <p className={styles.sketch}>{multilineText(sketch)}</p>}
    </section>
  );
}
