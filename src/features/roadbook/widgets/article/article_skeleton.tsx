import { Skeleton } from '../../../../widgets/skeleton';
import styles from './article_skeleton.module.css';

/** An article that loads, in its own shape. */
export const ArticleSkeleton = () => (
  <div className={styles.article}>
    <Skeleton height="4.1rem" radius={0} />
    <Skeleton width="5.6rem" height="0.4rem" />
    <Skeleton width="2.6rem" height="0.28rem" />
    {['100%', '94%', '98%', '62%'].map(width => (
      <Skeleton key={width} width={width} height="0.3rem" />
    ))}
    <Skeleton height="2.4rem" />
    <Skeleton width="88%" height="0.3rem" />
    <Skeleton width="96%" height="0.3rem" />
  </div>
);
