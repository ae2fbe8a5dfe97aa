import { ChevronRight, MapPin } from 'lucide-react';
import { PictureLabel } from '../../../../widgets/card_row';
import { RoundCheck } from '../../../../widgets/round_check';
import { Tag } from '../../../../widgets/tag';
import type { ItineraryPoiSearchItem } from '../../trip/data/editor_lists';
import { locationText, placeName, stayText, typeLabel } from '../data/place_texts';
import { openPlace } from './place_links';
import { PlacePicture } from './place_picture';
import styles from './place_rows.module.css';

interface PlaceRowProps {
  row: ItineraryPoiSearchItem;
  /** The order in which the places were picked, from 1. 0 for a place that is not picked. */
  number: number;
  /** Only one place can be picked, so no numbers are shown. */
  isOnly: boolean;
  onPick: () => void;
}

/** A place that can be picked. A tap on its text opens its page. */
export const PlaceRow = ({ row, number, isOnly, onPick }: PlaceRowProps) => (
  <li className={styles.card}>
    <button
      type="button"
      className={styles.pick}
      aria-label={`选择${placeName(row)}`}
      aria-pressed={number > 0}
      onClick={onPick}
    >
      <RoundCheck isChecked={number > 0}>{isOnly ? undefined : number || ''}</RoundCheck>
      <PlacePicture coverImage={row.coverImage} className={styles.picture}>
        {typeLabel(row) && <PictureLabel>{typeLabel(row)}</PictureLabel>}
      </PlacePicture>
    </button>
    <button type="button" className={styles.words} onClick={() => openPlace(row)}>
      <PlaceWords row={row} />
    </button>
  </li>
);

/** The name of a place, how long to stay, and where it lies. */
export function PlaceWords({ row }: { row: ItineraryPoiSearchItem }) {
  const location = locationText(row);
  return (
    <>
      <strong className={styles.name} data-lines="2">
        {placeName(row)}
      </strong>
      {stayText(row) && (
        <span className={styles.stay} data-lines="1">
          {stayText(row)}
        </span>
      )}
      {location && (
        <span className={styles.location}>
          <MapPin size={13} />
          <span data-lines="1">{location}</span>
        </span>
      )}
    </>
  );
}

/** A city whose places can be listed. */
export const CityRow = ({ row, onTap }: { row: ItineraryPoiSearchItem; onTap: () => void }) => (
  <li>
    <button type="button" className={`${styles.card} ${styles.city}`} onClick={onTap}>
      <PlacePicture coverImage={row.coverImage} className={styles.cityPicture} />
      <span className={styles.words}>
        <span className={styles.title}>
          <strong className={styles.name} data-lines="2">
            {row.cityName || row.cnName || '未知城市'}
          </strong>
          <Tag isPill>{row.placeCount}个地点</Tag>
        </span>
        <span className={styles.sketch} data-lines="2">
          {row.sketch}
        </span>
      </span>
      <ChevronRight size={18} className={styles.arrow} />
    </button>
  </li>
);
