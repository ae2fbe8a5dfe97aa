import { Skeleton } from '../../../widgets/skeleton';
import styles from './tour_skeleton.module.css';

/** The shape of a tour's page while it loads. */
export const TourSkeleton = () => (
  <div className={styles.page} aria-busy="true">
    <Skeleton height="4.96rem" radius={0} />
    <div className={styles.pictures}>
      {[1, 2, 3, 4].map(picture => (
        <Skeleton key={picture} radius={0} />
      ))}
    </div>
    <div className={styles.section}>
      <Skeleton width="2rem" height="0.5rem" />
      <Skeleton width="4.6rem" height="0.36rem" />
      <Skeleton width="3.6rem" height="0.36rem" />
    </div>
    <div className={styles.section}>
      <Skeleton width="1.8rem" height="0.36rem" />
      <Skeleton height="1.24rem" radius="var(--radius-m)" />
      <Skeleton height="1.24rem" radius="var(--radius-m)" />
    </div>
  </div>
);
