import { JourneySkeleton } from '../../../../widgets/journey_skeleton';
import { Skeleton } from '../../../../widgets/skeleton';
import styles from './trip_skeleton.module.css';

/** The shape of the trip's overview while it loads. */
export const TripSkeleton = () => (
  <JourneySkeleton>
    <Skeleton height="min(9.14rem, 80vh)" radius={0} />
    <div className={styles.panel}>
      <Skeleton width="1.2rem" height="0.34rem" />
      <Skeleton width="5rem" height="0.5rem" />
      <Skeleton width="4rem" height="0.3rem" />
      <Skeleton width="3.2rem" height="0.3rem" />
      <div className={styles.row}>
        <Skeleton width="100%" height="1.14rem" />
        <Skeleton width="100%" height="1.14rem" />
        <Skeleton width="100%" height="1.14rem" />
      </div>
      <Skeleton height="3rem" />
    </div>
  </JourneySkeleton>
);
