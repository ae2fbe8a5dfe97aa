import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { rpx } from '../utils/rpx';
import { type Drag, followDrag } from './follow_drag';

/** Reports the sideways drags over the element that gets the answered reference, once they have ended. */
export function useSidewaysDrag(onEnd: (drag: Drag) => void) {
  const element = useRef<HTMLDivElement>(null);
  const ended = useEffectEvent(onEnd);
  useEffect(() => {
    if (element.current) return followDrag(element.current, 'sideways', { onEnd: drag => ended(drag) });
  }, []);
  return element;
}

interface Props {
  children: ReactNode;
  className?: string;
  /** The finger moved to the left. */
  onNext: () => void;
  onPrevious: () => void;
}

/** A page of tabs that a sideways swipe changes, while its content scrolls up and down. */
export function SwipeBetween({ children, className, onNext, onPrevious }: Props) {
  const element = useSidewaysDrag(({ x, speedX }) => {
    if (speedX < -500 || x < -rpx(90)) onNext();
    else if (speedX > 500 || x > rpx(90)) onPrevious();
  });
  return (
    <div ref={element} className={className}>
      {children}
    </div>
  );
}
