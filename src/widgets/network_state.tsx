import { refusalIn } from '../network/api_exception';
import styles from './network_state.module.css';
import { StateView } from './state_view';

interface Props {
  /** Why nothing came. If the server gave the user no reason, the network is to blame. */
  error?: unknown;
  reason?: string;
  /** The words without a reason. */
  text?: string;
  onRefresh: () => void;
}

/** Replaces a page whose content cannot be loaded and is not stored on the device. */
export const OfflineNoCacheView = ({
  error,
  reason = refusalIn(error),
  text = '亲～您的网络不给力喔！',
  onRefresh,
}: Props) => (
  <StateView
    image={reason && '/images/search_empty.svg'}
    text={reason ?? text}
    action="刷新一下"
    onAction={onRefresh}
  />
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
