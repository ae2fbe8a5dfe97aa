import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { rpx } from '../utils/rpx';
import { type Drag, followDrag } from './follow_drag';

interface Props {
  children: ReactNode;
  className?: string;
  /** The finger moved to the left. */
  onNext: () => void;
  onPrevious: () => void;
  /** Where a drag leads: -1 back, 1 on, 0 nowhere. */
  wayOf?: (drag: Drag) => number;
}

const usualWay = ({ x, speedX }: Drag) => {
  if (speedX < -500 || x < -rpx(90)) return 1;
  return speedX > 500 || x > rpx(90) ? -1 : 0;
};

/** A page of tabs that a sideways swipe changes, while its content scrolls up and down. */
export function SwipeBetween({ children, className, onNext, onPrevious, wayOf = usualWay }: Props) {
  const element = useRef<HTMLDivElement>(null);
  const turn = useEffectEvent((drag: Drag) => {
    const way = wayOf(drag);
    if (way > 0) onNext();
    else if (way < 0) onPrevious();
  });
  useEffect(() => followDrag(element.current as HTMLElement, 'sideways', { onEnd: drag => turn(drag) }), []);
  return (
    <div ref={element} className={className}>
      {children}
    </div>
  );
}
