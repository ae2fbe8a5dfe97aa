import { JourneySkeleton } from '../../../../widgets/journey_skeleton';
import { Skeleton } from '../../../../widgets/skeleton';
import pictures from './cover_pictures.module.css';
import styles from './reader_skeleton.module.css';

/** The shape of a roadbook's overview while it loads. */
export const ReaderSkeleton = () => (
  <JourneySkeleton>
    <div className={pictures.pictures}>
      {Array.from({ length: 9 }, (_, i) => (
        <Skeleton key={i} className={pictures.picture} radius={0} />
      ))}
    </div>
    <div className={styles.panel}>
      <Skeleton width="5.6rem" height="0.44rem" />
      <Skeleton width="4rem" height="0.36rem" />
      <Skeleton height="3rem" radius="var(--radius-l)" />
      <Skeleton height="1.4rem" radius="var(--radius-l)" />
    </div>
  </JourneySkeleton>
);
