import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { rpx } from '../utils/rpx';
import { type Drag, followDrag } from './follow_drag';

interface Props {
  children: ReactNode;
  className?: string;
  /** The finger moved to the left. */
  onNext: () => void;
  onPrevious: () => void;
}

/** A page of tabs that a sideways swipe changes, while its content scrolls up and down. */
export function SwipeBetween({ children, className, onNext, onPrevious }: Props) {
  const element = useRef<HTMLDivElement>(null);
  const turn = useEffectEvent(({ x, speedX }: Drag) => {
    if (speedX < -500 || x < -rpx(90)) onNext();
    else if (speedX > 500 || x > rpx(90)) onPrevious();
  });
  useEffect(() => followDrag(element.current as HTMLElement, 'sideways', { onEnd: drag => turn(drag) }), []);
  return (
    <div ref={element} className={className}>
      {children}
    </div>
  );
}
