import { type PointerEvent, type ReactNode, useRef } from 'react';

/** So many pixels a finger may move while it taps. */
const tremble = 16;

export interface Drag {
  /** Pixels from where the finger came down. */
  x: number;
  y: number;
  /** Sideways speed at the end, in pixels per second. */
  speed: number;
}

/**
 * Properties for an element that follows sideways drags, while the browser keeps scrolling its content up and down.
 * Drags that a sideways scroller within it takes are not reported.
 */
export function useSidewaysDrag(onEnd: (drag: Drag) => void) {
  const points = useRef<{ x: number; y: number; time: number }[]>([]);
  const add = (event: PointerEvent) => {
    points.current.push({ x: event.clientX, y: event.clientY, time: event.timeStamp });
  };
  return {
    style: { touchAction: 'pan-y' },
    onPointerDown: (event: PointerEvent) => {
      points.current = [];
      if (event.isPrimary && event.pointerType !== 'mouse') add(event);
    },
    onPointerMove: (event: PointerEvent) => {
      if (points.current.length) add(event);
    },
    onPointerCancel: () => {
      points.current = [];
    },
    onPointerUp: (event: PointerEvent) => {
      const [start] = points.current;
      if (!start) return;
      add(event);
      const recent = points.current.find(point => event.timeStamp - point.time < 100) ?? start;
      points.current = [];
      const seconds = (event.timeStamp - recent.time) / 1000;
      const speed = seconds > 0 ? (event.clientX - recent.x) / seconds : 0;
      const x = event.clientX - start.x;
      if (Math.abs(x) > tremble) onEnd({ x, y: event.clientY - start.y, speed });
    },
  };
}

interface Props {
  children: ReactNode;
  className?: string;
  /** The finger moved to the left. */
  onNext: () => void;
  onPrevious: () => void;
}

/** A page of tabs that a sideways swipe changes. */
export function SwipeBetween({ children, className, onNext, onPrevious }: Props) {
  const drag = useSidewaysDrag(({ x, speed }) => {
    const far = (90 / 750) * Math.min(innerWidth, 430);
    if (speed < -500 || x < -far) onNext();
    else if (speed > 500 || x > far) onPrevious();
  });
  return (
    <div className={className} {...drag}>
      {children}
    </div>
  );
}
