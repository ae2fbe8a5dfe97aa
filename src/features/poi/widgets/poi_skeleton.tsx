import { Skeleton } from '../../../widgets/skeleton';
import styles from './poi_skeleton.module.css';

/** The shape of a place's page while it loads. */
export const PoiSkeleton = () => (
  <div className={styles.page} aria-busy="true">
    <Skeleton height="6.16rem" radius={0} />
    <div className={styles.card}>
      <Skeleton width="2.6rem" height="0.4rem" />
      <Skeleton width="2rem" height="0.28rem" />
      <Skeleton width="3.4rem" height="0.36rem" />
      <Skeleton width="3.6rem" height="0.28rem" />
    </div>
    {[3, 4].map(lines => (
      <div key={lines} className={styles.section}>
        <Skeleton width="1.6rem" height="0.32rem" />
        {Array.from({ length: lines }, (_, i) => (
          <Skeleton key={i} width={i < lines - 1 ? '100%' : '3.6rem'} height="0.28rem" />
        ))}
      </div>
    ))}
  </div>
);
