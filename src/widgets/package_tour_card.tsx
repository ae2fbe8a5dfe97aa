import { integerOf, isNumber, textOf } from '../utils/json';
import { priceText } from '../utils/price_text';
import { tourThumbnail } from '../utils/thumbnail_url';
import { NetworkImageBox } from './cached_image';
import { CardRow, PictureLabel } from './card_row';
import { inPhrases } from './line_breaks';
import styles from './package_tour_card.module.css';
import { Tag, Tags } from './tag';

interface Props {
  name: string;
  coverImage?: string;
  /** A number of nights, or a text that says it. */
  nightNumber?: unknown;
  /** Names separated by ",". */
  place?: string;
  groupDateLabel: readonly string[];
  groupRouteLabel: readonly string[];
  /** In hundredths of a yuan. */
  sellPrice?: number;
  startDateList: readonly string[];
  onTap: () => void;
}

/** A small-group tour in a list. */
export function PackageTourCard({ name, coverImage, sellPrice, startDateList, onTap, ...tour }: Props) {
  const facts = [nightsText(tour.nightNumber), (tour.place ?? '').split(',').join('+')].filter(Boolean);
  return (
    <button type="button" className={styles.card} onClick={onTap}>
      <CardRow
        picture={
          <NetworkImageBox imageUrl={coverAddress(coverImage)} className={styles.cover}>
            <PictureLabel className={styles.badge}>自驾团</PictureLabel>
          </NetworkImageBox>
        }
      >
        <strong className={styles.name} data-lines="2">
          {name}
        </strong>
        <span className={styles.facts}>
          {facts.map(fact => (
            <span key={fact}>{inPhrases(fact)}</span>
          ))}
        </span>
        <Tags>
          {tour.groupDateLabel.map(label => (
            <Tag key={label} tone="red" isOutlined isPill>
              {label}
            </Tag>
          ))}
          {tour.groupRouteLabel.map(label => (
            <Tag key={label} isOutlined isPill>
              {label}
            </Tag>
          ))}
        </Tags>
        {sellPrice !== undefined && (
          <span className={styles.price}>
            ￥<strong>{priceText(sellPrice)}</strong>
          </span>
        )}
      </CardRow>
      <GroupStartDateList startDateList={startDateList} />
    </button>
  );
}

/** The dates on which groups start; many of them scroll sideways. */
function GroupStartDateList({ startDateList }: { startDateList: readonly string[] }) {
  if (!startDateList.length) return null;
  return (
    <span className={styles.dates}>
      <span className={styles.datesLabel} data-text-scale="fixed">
        出发日期
      </span>
      <span className={styles.datesRow}>
        {startDateList.map((date, i) => (
          <span key={i}>{date}</span>
        ))}
      </span>
    </span>
  );
}

export function nightsText(nights: unknown): string {
  return isNumber(nights) ? `${integerOf(nights)}晚` : (textOf(nights) ?? '');
}

/** The cover 400 pixels wide, unless the server has sent a small one. */
export const coverAddress = (url = '') =>
  url.includes('thumbnail') && !url.endsWith('/webp') ? url : tourThumbnail(url);
