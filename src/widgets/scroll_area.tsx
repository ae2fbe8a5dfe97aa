import { RotateCw } from 'lucide-react';
import { type ComponentProps, useEffect, useEffectEvent, useRef, useState } from 'react';
import styles from './scroll_area.module.css';

interface Props extends ComponentProps<'div'> {
  /** Called when the area is pulled down at its top; the indicator turns until it completes. */
  onRefresh?: () => Promise<unknown>;
  /** Called, maybe often, while the user scrolls near the end: load the next page unless one loads already. */
  onNearEnd?: () => void;
  /** How near, in pixels. */
  nearEnd?: number;
}

/** Content that scrolls, with pull to refresh and loading of further pages. Properties go to the scrolling element. */
export function ScrollArea({ onRefresh, onNearEnd, nearEnd = 100, className = '', children, ...area }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const [isRefreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    try {
      await onRefresh?.();
    } finally {
      setRefreshing(false);
    }
  };
  const askForMore = (area: HTMLElement) => {
    if (area.scrollTop + area.clientHeight >= area.scrollHeight - nearEnd) onNearEnd?.();
  };
  usePull(frame, {
    canPull: () => Boolean(onRefresh) && !isRefreshing,
    onPull: refresh,
    // An area too short to scroll, or already at its end, sends no scroll events.
    onPush: askForMore,
  });

  return (
    <div ref={frame} className={`${styles.frame} ${isRefreshing ? styles.refreshing : ''}`}>
      <div
        {...area}
        className={`${styles.area} ${className}`}
        onScroll={event => {
          area.onScroll?.(event);
          if (event.target === event.currentTarget) askForMore(event.currentTarget);
        }}
      >
        {children}
      </div>
      {onRefresh && (
        <div className={styles.indicator} role="status" aria-label={isRefreshing ? '正在刷新' : undefined}>
          <RotateCw size={20} />
        </div>
      )}
    </div>
  );
}

interface Pull {
  canPull: () => boolean;
  /** The finger let go after pulling the content down far enough. */
  onPull: () => void;
  /** The finger let go after pushing the content up. */
  onPush: (area: HTMLElement) => void;
}

const enough = 64;

/** Follows a finger that pulls the frame's first child down at its top; --pull goes from 0 to 1 and a little beyond. */
function usePull(frame: { current: HTMLElement | null }, { canPull, onPull, onPush }: Pull) {
  const mayPull = useEffectEvent(canPull);
  const pulled = useEffectEvent(onPull);
  const pushed = useEffectEvent(onPush);

  useEffect(() => {
    const element = frame.current as HTMLElement;
    const area = element.firstElementChild as HTMLElement;
    let start: Touch | undefined;
    let pull = 0;
    let isPulling = false;
    const show = (to: number) => {
      pull = to;
      element.style.setProperty('--pull', String(to));
    };
    const begin = (event: TouchEvent) => {
      start = event.touches.length === 1 ? event.touches[0] : undefined;
      isPulling = false;
    };
    const move = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (!start || !touch) return;
      const down = touch.clientY - start.clientY;
      const isDownwards = down > Math.abs(touch.clientX - start.clientX);
      // Once the browser scrolls, the rest of the gesture is its own.
      isPulling ||= event.cancelable && isDownwards && area.scrollTop <= 0 && mayPull();
      if (!isPulling) return;
      event.preventDefault();
      show(Math.min(Math.max(0, down) / 2 / enough, 1.4));
    };
    const end = (event: TouchEvent) => {
      const up = start ? start.clientY - (event.changedTouches[0]?.clientY ?? 0) : 0;
      if (isPulling && pull >= 1) pulled();
      else if (up > 20) pushed(area);
      start = undefined;
      show(0);
    };
    const cancel = () => {
      start = undefined;
      show(0);
    };
    const listening = new AbortController();
    const { signal } = listening;
    area.addEventListener('touchstart', begin, { passive: true, signal });
    area.addEventListener('touchmove', move, { passive: false, signal });
    area.addEventListener('touchend', end, { signal });
    area.addEventListener('touchcancel', cancel, { signal });
    return () => listening.abort();
  }, [frame]);
}
