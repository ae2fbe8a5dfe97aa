import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { Skeleton } from '../../../widgets/skeleton';
import { filled } from '../data/tour_texts';
import styles from './tour_pictures.module.css';

/** The long pictures that tell about the tour, one under the other without a gap. */
export const TourPictures = ({ pictures }: { pictures: readonly string[] }) => (
  <div className={styles.pictures}>
    {filled(pictures).map((picture, i) => (
      <AppCachedNetworkImage key={i} imageUrl={picture} placeholder={<Skeleton height="5rem" radius={0} isStill />} />
    ))}
  </div>
);
