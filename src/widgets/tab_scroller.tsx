import {
  createContext,
  type ReactNode,
  type RefObject,
  use,
  useDeferredValue,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from 'react';
import styles from './tab_scroller.module.css';

interface Props {
  /** Names the tab that shows. */
  tab: number | string;
  /** The tab will scroll to a certain place by itself. */
  isJumping: boolean;
  scroller: RefObject<HTMLDivElement | null>;
  children: ReactNode;
}

const AtTopContext = createContext(false);

/** The scrolling column that all tabs share. Each tab comes back at its last scroll position. */
export function TabScroller({ tab, isJumping, scroller, children }: Props) {
  const [places] = useState(() => new Map<number | string, number>());
  const openTab = useEffectEvent(() => {
    (scroller.current as HTMLElement).scrollTop = isJumping ? 0 : (places.get(tab) ?? 0);
  });
  useLayoutEffect(() => openTab(), [tab]);
  return (
    <div
      ref={scroller}
      className={styles.scroller}
      onScroll={({ currentTarget }) => places.set(tab, currentTarget.scrollTop)}
    >
      <AtTopContext value={!places.get(tab) && !isJumping}>{children}</AtTopContext>
    </div>
  );
}

/** Content below the first screen. If the tab opens at its top, this content is drawn a moment later. */
export function BelowFirstScreen({ children }: { children: ReactNode }) {
  const isAtTop = use(AtTopContext);
  return useDeferredValue(true, !isAtTop) && children;
}
