import { Skeleton } from '../../../widgets/skeleton';
import styles from './list_skeletons.module.css';

/** Shown while the user's trips load for the first time. */
export const MyTripsSkeleton = () => (
  <div className={styles.list}>
    <div className={styles.ways}>
      <Skeleton height="2.1rem" radius="var(--radius-l)" />
      <Skeleton height="2.1rem" radius="var(--radius-l)" />
      <Skeleton height="0.88rem" radius="var(--radius-m)" className={styles.web} />
    </div>
    {[1, 2, 3, 4].map(card => (
      <Card key={card} coverWidth="1.82rem" coverHeight="2.1rem" hasButtons={card % 2 === 1} />
    ))}
  </div>
);

/** Shown while the liked trips load for the first time. */
export const LikedTripsSkeleton = () => (
  <div className={styles.list}>
    {[1, 2, 3, 4, 5].map(card => (
      <Card key={card} coverWidth="2.16rem" coverHeight="2.16rem" />
    ))}
  </div>
);

interface CardProps {
  coverWidth: string;
  coverHeight: string;
  hasButtons?: boolean;
}

const Card = ({ coverWidth, coverHeight, hasButtons }: CardProps) => (
  <div className={styles.card}>
    <div className={styles.top}>
      <Skeleton width={coverWidth} height={coverHeight} radius="var(--radius-m)" />
      <div className={styles.bars}>
        <Skeleton width="100%" height="0.32rem" />
        <Skeleton width="60%" height="0.32rem" />
        <Skeleton width="45%" height="0.24rem" />
      </div>
    </div>
    {hasButtons && (
      <div className={styles.buttons}>
        <Skeleton width="1.2rem" height="0.56rem" radius="1rem" />
        <Skeleton width="1.2rem" height="0.56rem" radius="1rem" />
      </div>
    )}
  </div>
);
