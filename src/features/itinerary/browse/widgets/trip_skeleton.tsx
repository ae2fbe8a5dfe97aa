import { FooterBar } from '../../../../widgets/button';
import { LoadingTabBar } from '../../../../widgets/journey_tabs';
import { Skeleton } from '../../../../widgets/skeleton';
import styles from './trip_skeleton.module.css';

const blocks = (count: number, width: string, height: string, radius?: string) =>
  Array.from({ length: count }, (_, i) => <Skeleton key={i} width={width} height={height} radius={radius} />);

/** The shape of the trip's overview while it loads. */
export const TripSkeleton = () => (
  <div className={styles.page} aria-busy="true">
    <LoadingTabBar />
    <div className={styles.body}>
      <Skeleton height="min(9.14rem, 80vh)" radius={0} />
      <div className={styles.panel}>
        <Skeleton width="1.2rem" height="0.34rem" />
        <Skeleton width="5rem" height="0.5rem" />
        <Skeleton width="4rem" height="0.3rem" />
        <Skeleton width="3.2rem" height="0.3rem" />
        <div className={styles.row}>{blocks(3, '100%', '1.14rem')}</div>
        <div className={styles.row}>{blocks(1, '100%', '3rem')}</div>
      </div>
    </div>
    <FooterBar className={styles.footer}>{blocks(2, '100%', '0.76rem', '1rem')}</FooterBar>
  </div>
);
