import type { ReactNode } from 'react';
import { useBackGuard, useIsOnTop } from '../../../navigation/page_hooks';
import styles from './page_layer.module.css';

interface Props {
  /** Called by the back button and, with `isDismissible`, by a tap beside the content. */
  onBack: () => void;
  isDismissible?: boolean;
  children: ReactNode;
}

/** Dims the destination's page under its bar. The app's other tabs stay within reach. */
export function PageLayer({ onBack, isDismissible = false, children }: Props) {
  useBackGuard(useIsOnTop(), onBack);
  return (
    <div className={styles.layer} data-careful>
      <div className={styles.shade} onClick={isDismissible ? onBack : undefined} aria-hidden="true" />
      {children}
    </div>
  );
}
