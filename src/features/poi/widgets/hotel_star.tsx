import { Star } from 'lucide-react';
import { Tag } from '../../../widgets/tag';
import { placeType } from '../data/place_types';
import styles from './hotel_star.module.css';

interface Props {
  /** The type of the place. Only places to stay (2) have stars. */
  type: number | undefined;
  hotelStar: string | undefined;
}

/** The class of a hotel. */
export const HotelStar = ({ type, hotelStar }: Props) =>
  type === placeType.stay &&
  hotelStar && (
    <Tag isOutlined>
      {hotelStar}
      <Star size={11} fill="currentColor" className={styles.star} />
    </Tag>
  );
