import styles from './network_state.module.css';

/** In place of a page whose content could not be loaded and is not stored on the device either. */
export const OfflineNoCacheView = ({ onRefresh }: { onRefresh: () => void }) => (
  <div className={styles.noCache}>
    <img src="/images/net_err.svg" alt="" width={160} height={160} />
    <p>亲～您的网络不给力喔！</p>
    <button type="button" className={styles.refresh} onClick={onRefresh}>
      刷新一下
    </button>
  </div>
);

/** Tells that a page shows its stored copy; stands at the lower end of the tabs. */
export const NetworkPoorHintBar = () => <Hint className={styles.bottomHint} />;
/** The same over the top of detail pages. */
export const NetworkPoorTopHintBar = () => <Hint className={styles.topHint} />;

const Hint = ({ className }: { className?: string }) => (
  <div className={`${styles.hint} ${className}`} role="status">
    当前网络环境不佳！
  </div>
);
