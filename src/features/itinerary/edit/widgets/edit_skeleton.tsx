/*
 * Draws grey blocks in the places of the editor's panel, day tabs, day content and footer, and
 * marks the page as busy for screen readers. It needs no trip data, and the back button already
 * works, so the user can leave during a slow load. The button row shares its styles with the real
 * top buttons, which keeps the back button in the same spot when the editor takes over.
 */
import { FooterBar } from '../../../../widgets/button';
import { BackNavItem } from '../../../../widgets/page_nav';
import { Skeleton } from '../../../../widgets/skeleton';
import styles from './edit_skeleton.module.css';
import buttons from './top_buttons.module.css';

/**
 * The index can serve as the key because the blocks hold no state and keep their order.
 */
const blocks = (count: number, width: string, height: string, radius?: string) =>
  Array.from({ length: count }, (_, i) => <Skeleton key={i} width={width} height={height} radius={radius} />);

/** The shape of the editor while the trip loads. */
export const EditSkeleton = ({ onBack }: { onBack: () => void }) => (
  <div className={styles.page} aria-busy="true">
    <div className={styles.map} />
    <div className={buttons.row}>
      <div className={buttons.back}>
        <BackNavItem onTap={onBack} />
      </div>
    </div>
    <div className={styles.sheet}>
      <div className={styles.panel}>
        <Skeleton width="4.6rem" height="0.4rem" />
        <Skeleton width="3.2rem" height="0.3rem" />
      </div>
      <div className={styles.tabs}>{blocks(6, '1.12rem', '1.56rem', 'var(--radius-m)')}</div>
      <div className={styles.day}>{blocks(3, '100%', '2.4rem', 'var(--radius-l)')}</div>
    </div>
    <FooterBar>{blocks(2, '100%', '0.76rem', '1rem')}</FooterBar>
  </div>
);
