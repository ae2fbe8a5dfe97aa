import { Spinner } from '../../../widgets/spinner';
import styles from './page_loading_overlay.module.css';

/** Covers the page and takes its taps while something is fetched anew. */
export const PageLoadingOverlay = () => (
  <div className={styles.shade}>
    <div className={styles.box}>
      <Spinner size={28} />
      请稍候
    </div>
  </div>
);
