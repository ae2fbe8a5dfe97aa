import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import styles from './tab_scroller.module.css';

interface Props {
  tab: number;
  scroller: RefObject<HTMLDivElement | null>;
  children: ReactNode;
}

/** The column that all tabs share: each is found again where it was left. */
export function TabScroller({ tab, scroller, children }: Props) {
  const [places] = useState(() => new Map<number, number>());
  useLayoutEffect(() => {
    (scroller.current as HTMLElement).scrollTop = places.get(tab) ?? 0;
  }, [scroller, places, tab]);
  return (
    <div
      ref={scroller}
      className={styles.scroller}
      onScroll={({ currentTarget }) => places.set(tab, currentTarget.scrollTop)}
    >
      {children}
    </div>
  );
}
