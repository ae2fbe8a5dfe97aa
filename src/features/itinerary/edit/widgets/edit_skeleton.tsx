import { FooterBar } from '../../../../widgets/button';
import { Skeleton } from '../../../../widgets/skeleton';
import styles from './edit_skeleton.module.css';

const blocks = (count: number, width: string, height: string, radius?: string) =>
  Array.from({ length: count }, (_, i) => <Skeleton key={i} width={width} height={height} radius={radius} />);

/** The shape of the editor while the trip loads. */
export const EditSkeleton = () => (
  <div className={styles.page} aria-busy="true">
    <div className={styles.map} />
    <div className={styles.sheet}>
      <Skeleton width="4.6rem" height="0.4rem" />
      <Skeleton width="3.2rem" height="0.3rem" />
      <div className={styles.tabs}>{blocks(5, '1.12rem', '1.56rem', 'var(--radius-m)')}</div>
      {blocks(2, '100%', '2.2rem', 'var(--radius-l)')}
    </div>
    <FooterBar>{blocks(2, '100%', '0.76rem', '1rem')}</FooterBar>
  </div>
);
