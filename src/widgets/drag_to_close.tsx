import { type ReactNode, type TouchEvent, useRef } from 'react';
import styles from './drag_to_close.module.css';

interface Props {
  children: ReactNode;
  className?: string;
  onClose: () => void;
}

/** A panel at the lower edge that a finger can pull down to close it. */
export function DragToClose({ children, className, onClose }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  const start = useRef({ y: 0, time: 0, isDragged: false });

  const begin = (event: TouchEvent) => {
    const isScrolled = scrolledAbove(event.target as Element, panel.current);
    start.current = { y: event.touches[0]?.clientY ?? 0, time: event.timeStamp, isDragged: !isScrolled };
  };
  const distance = (event: TouchEvent) =>
    start.current.isDragged ? Math.max(0, (event.changedTouches[0]?.clientY ?? 0) - start.current.y) : 0;
  const move = (event: TouchEvent) => {
    panel.current?.style.setProperty('--drag', `${distance(event)}px`);
  };
  const end = (event: TouchEvent) => {
    const speed = distance(event) / (event.timeStamp - start.current.time);
    const height = panel.current?.offsetHeight ?? 0;
    // When it closes, it leaves from where the finger let go.
    if (distance(event) > height / 2 || (distance(event) > 24 && speed > 0.7)) onClose();
    else panel.current?.style.removeProperty('--drag');
  };

  return (
    <div className={styles.frame}>
      <div
        ref={panel}
        className={`${styles.panel} ${className ?? ''}`}
        onTouchStart={begin}
        onTouchMove={move}
        onTouchEnd={end}
        onTouchCancel={end}
      >
        {children}
      </div>
    </div>
  );
}

/** Whether something under the finger is scrolled, so that pulling down first scrolls it back. */
function scrolledAbove(from: Element | null, panel: Element | null): boolean {
  for (let element = from; element && element !== panel; element = element.parentElement)
    if (element.scrollTop > 0) return true;
  return false;
}
