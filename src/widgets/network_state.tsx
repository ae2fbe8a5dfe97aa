import styles from './network_state.module.css';
import { StateView } from './state_view';

/** In place of a page whose content could not be loaded and is not stored on the device either. */
export const OfflineNoCacheView = ({ onRefresh }: { onRefresh: () => void }) => (
  <StateView image="/images/net_err.svg" text="亲～您的网络不给力喔！" action="刷新一下" onAction={onRefresh} />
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
