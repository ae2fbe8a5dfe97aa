import { Flame } from 'lucide-react';
import type { ReactNode } from 'react';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { CardRow, PictureLabel } from '../../../widgets/card_row';
import { Tags } from '../../../widgets/tag';
import styles from './place_card.module.css';

interface Props {
  cnName: string;
  enName?: string;
  thumbnailUrl: string;
  sketch?: string;
  /** The place's number in the list, shown on the picture. */
  number?: number;
  /** The popularity. 0 is not shown. */
  heat?: number;
  /** `Tag`s. */
  tags: ReactNode;
  onTap: () => void;
}

/** A city or a place in a destination's lists. */
export const PlaceCard = ({ cnName, enName, thumbnailUrl, sketch, number, heat = 0, tags, onTap }: Props) => (
  <li>
    <button type="button" className={styles.card} onClick={onTap}>
      <CardRow
        picture={
          <NetworkImageBox imageUrl={thumbnailUrl} className={styles.cover}>
            {number && <PictureLabel className={styles.number}>{number}</PictureLabel>}
          </NetworkImageBox>
        }
      >
        <span className={styles.title}>
          <strong data-lines="2">{cnName}</strong>
          {heat > 0 && (
            <span className={styles.heat}>
              <Flame size={12} fill="currentColor" />
              {heat}
            </span>
          )}
        </span>
        {enName && (
          <span className={styles.enName} data-lines="1">
            {enName}
          </span>
        )}
        <Tags>{tags}</Tags>
        {sketch && (
          <span className={styles.sketch} data-lines="2">
            {sketch}
          </span>
        )}
      </CardRow>
    </button>
  </li>
);
