import { Star } from 'lucide-react';
import { Tag } from '../../../widgets/tag';
import styles from './hotel_star.module.css';

interface Props {
  /** Of the place; only a stay (2) has stars. */
  type: number | undefined;
  hotelStar: string | undefined;
}

/** The class of a hotel. */
export const HotelStar = ({ type, hotelStar }: Props) =>
  type === 2 &&
  hotelStar && (
    <Tag isOutlined>
      {hotelStar}
      <Star size={11} fill="currentColor" className={styles.star} />
    </Tag>
  );
