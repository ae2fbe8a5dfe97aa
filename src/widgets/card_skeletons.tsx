import styles from './card_skeletons.module.css';
import { Skeleton } from './skeleton';

/** Three cards with a picture at the left, in the place of those that load. */
export const CardSkeletons = ({ isTall = false }: { isTall?: boolean }) => (
  <div className={styles.skeletons}>
    {[1, 2, 3].map(card => (
      <div key={card} className={styles.skeleton}>
        <Skeleton
          width={isTall ? '2.2rem' : '2.16rem'}
          height={isTall ? '2.96rem' : '2.16rem'}
          radius="var(--radius-m)"
        />
        <div className={styles.bars}>
          <Skeleton width="100%" height="0.28rem" />
          <Skeleton width="2.6rem" height="0.28rem" />
          <Skeleton width="1.8rem" height="0.2rem" />
          <Skeleton width="1.4rem" height="0.2rem" />
        </div>
      </div>
    ))}
  </div>
);
