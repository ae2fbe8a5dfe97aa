import { RotateCw } from 'lucide-react';
import { type ComponentProps, type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { useBusy } from '../utils/use_busy';
import { followDrag } from './follow_drag';
import styles from './scroll_area.module.css';

interface Props extends ComponentProps<'div'> {
  /** Called when the area is pulled down at its top; the indicator turns until it completes. */
  onRefresh?: () => Promise<unknown>;
  /** Loads the next page. Called once per gesture near the end, and again if the content has grown since. */
  onNearEnd?: () => void;
  /** How near, in pixels. */
  nearEnd?: number;
}

/** A refresh starts if the finger has pulled at least so many pixels. */
const enough = 128;

/** Content that scrolls, with pull to refresh and loading of further pages. Properties go to the scrolling element. */
export function ScrollArea({ onRefresh, onNearEnd, nearEnd = 100, className = '', children, ...area }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const isRefreshing = usePullToRefresh(frame, onRefresh);
  const fingerDown = useRef(0);
  /** How high the content was when this gesture last asked for more. */
  const askedAt = useRef(0);
  const askForMore = ({ scrollTop, clientHeight, scrollHeight }: HTMLElement) => {
    if (scrollTop + clientHeight < scrollHeight - nearEnd || scrollHeight <= askedAt.current) return;
    askedAt.current = scrollHeight;
    onNearEnd?.();
  };
  const endGesture = () => {
    askedAt.current = 0;
  };

  return (
    <div ref={frame} className={`${styles.frame} ${isRefreshing ? styles.refreshing : ''}`}>
      <div
        {...area}
        className={`${styles.area} ${className}`}
        onScroll={event => {
          area.onScroll?.(event);
          if (event.target === event.currentTarget) askForMore(event.currentTarget);
        }}
        onScrollEnd={endGesture} // a wheel has no touches
        // An area too short to scroll, or already at its end, sends no scroll events when it is pushed up.
        onTouchStart={event => {
          fingerDown.current = event.touches[0]?.clientY ?? 0;
          endGesture();
        }}
        onTouchEnd={event => {
          if (fingerDown.current - (event.changedTouches[0]?.clientY ?? 0) > 20) askForMore(event.currentTarget);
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

/** Refreshes when the frame's content is pulled down from its top. The frame's style draws it by --pull, up to 1.4. */
function usePullToRefresh(frame: RefObject<HTMLElement | null>, onRefresh: Props['onRefresh']): boolean {
  const [isRefreshing, whileRefreshing] = useBusy();
  const isReady = useEffectEvent(() => Boolean(onRefresh) && !isRefreshing);
  const refresh = useEffectEvent(() => whileRefreshing(onRefresh?.()));
  useEffect(() => {
    const element = frame.current as HTMLElement;
    const show = (pixels: number) =>
      element.style.setProperty('--pull', String(Math.min(Math.max(0, pixels / enough), 1.4)));
    return followDrag(element, 'down', {
      isReady: () => isReady(),
      onMove: ({ y }) => show(y),
      onEnd: ({ y }) => {
        show(0);
        if (y >= enough) refresh();
      },
    });
  }, [frame]);
  return isRefreshing;
}
