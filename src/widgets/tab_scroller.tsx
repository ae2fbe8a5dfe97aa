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
  tab: number;
  /** The tab shall scroll to a place of its own. */
  isJumping: boolean;
  scroller: RefObject<HTMLDivElement | null>;
  children: ReactNode;
}

const AtTopContext = createContext(false);

/** The column that all tabs share: each is found again where it was left. */
export function TabScroller({ tab, isJumping, scroller, children }: Props) {
  const [places] = useState(() => new Map<number, number>());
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

/** What a tab that opens at its top shows only after scrolling: it is drawn once the first screen stands. */
export function BelowFirstScreen({ children }: { children: ReactNode }) {
  const isAtTop = use(AtTopContext);
  return useDeferredValue(true, !isAtTop) && children;
}
