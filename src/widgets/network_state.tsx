import { isUnanswered, refusalIn } from '../network/api_exception';
import styles from './network_state.module.css';
import { StateView } from './state_view';

interface Props {
  /** Why nothing came. If the server gave the user a reason, the view tells it. */
  error: unknown;
  /** The words without such a reason. */
  text?: string;
  action?: string;
  onRefresh: () => void;
}

/** Replaces a page whose content cannot be loaded and is not stored on the device. */
export function OfflineNoCacheView({ error, text, action = '刷新一下', onRefresh }: Props) {
  const words = refusalIn(error) ?? text;
  const isAnswered = error !== undefined && !isUnanswered(error);
  return (
    <StateView
      image={words && isAnswered ? '/images/search_empty.svg' : '/images/net_err.svg'}
      text={words ?? '亲～您的网络不给力喔！'}
      action={action}
      onAction={onRefresh}
    />
  );
}

/** Tells that a page shows its stored copy; stands at the lower end of the tabs. */
export const NetworkPoorHintBar = () => <Hint className={styles.bottomHint} />;
/** The same over the top of detail pages. */
export const NetworkPoorTopHintBar = () => <Hint className={styles.topHint} />;

const Hint = ({ className }: { className?: string }) => (
  <div className={`${styles.hint} ${className}`} role="status">
    当前网络环境不佳！
  </div>
);
