import { Plus, Replace, X } from 'lucide-react';
import { IconButton } from '../../../../widgets/button';
import type { ItineraryPoiSearchItem } from '../../trip/data/editor_lists';
import { placeName } from '../data/place_texts';
import styles from './place_card.module.css';
import { openPlace } from './place_links';
import { PlacePicture } from './place_picture';
import { PlaceWords } from './place_rows';

interface Props {
  row: ItineraryPoiSearchItem;
  isReplacing: boolean;
  /** Adds this place to the trip. */
  onApply: (row: ItineraryPoiSearchItem) => void;
  onClose: () => void;
}

/** The place that was tapped on the map. */
export const PlaceCard = ({ row, isReplacing, onApply, onClose }: Props) => (
  <section className={styles.card} data-over-map="bar" aria-label={placeName(row)}>
    <button type="button" className={styles.place} onClick={() => openPlace(row)}>
      <PlacePicture coverImage={row.coverImage} className={styles.picture} />
      <span className={styles.words}>
        <PlaceWords row={row} />
      </span>
    </button>
    <button
      type="button"
      className={styles.apply}
      aria-label={isReplacing ? '替换' : '加入路线'}
      onClick={() => onApply(row)}
    >
      {isReplacing ? <Replace size={22} /> : <Plus size={24} />}
    </button>
    <IconButton label="关闭" className={styles.close} onClick={onClose}>
      <X size={16} />
    </IconButton>
  </section>
);
