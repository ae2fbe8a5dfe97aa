import { CardSkeletons } from '../../../widgets/card_skeletons';
import { Skeleton } from '../../../widgets/skeleton';
import styles from './city_skeleton.module.css';

/** A city's page before it is loaded. */
export const CitySkeleton = () => (
  <div className={styles.city}>
    <Skeleton height="5.18rem" radius="0" />
    <div className={styles.intro}>
      <Skeleton width="2rem" height="0.4rem" />
      <Skeleton width="100%" height="0.26rem" />
      <Skeleton width="100%" height="1.6rem" radius="var(--radius-m)" />
    </div>
    <CardSkeletons />
  </div>
);
