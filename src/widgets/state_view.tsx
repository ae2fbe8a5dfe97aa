import type { ReactNode } from 'react';
import { Button } from './button';
import { inPhrases } from './line_breaks';
import { Spinner } from './spinner';
import styles from './state_view.module.css';

interface StateProps {
  image?: string;
  text: ReactNode;
  /** What the user can do about it. */
  action?: string;
  onAction?: () => void;
}

/** In place of content that is missing or could not be loaded. It fills its place. */
export const StateView = ({ image, text, action, onAction }: StateProps) => (
  <div className={styles.state} data-state-view>
    {image && <img src={image} alt="" className={styles.image} />}
    <p>{inPhrases(text)}</p>
    {action && (
      <Button size="l" className={styles.action} onClick={onAction}>
        {action}
      </Button>
    )}
  </div>
);

/** In place of content that has no shape yet; where the shape is known, `Skeleton` shows it. */
export const LoadingView = () => (
  <div className={`${styles.state} ${styles.loading}`}>
    <Spinner />
  </div>
);

interface ListEndProps {
  /** Whether the next page is on its way. */
  isLoading?: boolean;
  /** Whether there is one. */
  hasMore?: boolean;
  text?: string;
}

/** The last row of a list that loads page by page. */
export const ListEnd = ({ isLoading = false, hasMore = false, text = '没有更多了～' }: ListEndProps) => (
  <div className={styles.end}>
    {isLoading && <Spinner size={18} />}
    {isLoading ? '加载中...' : !hasMore && text}
  </div>
);
