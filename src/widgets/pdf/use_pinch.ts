import { type RefObject, useEffect, useState } from 'react';

const [least, most, double] = [1, 4, 2.5];

/** Lets two fingers or a double tap enlarge the only child of a scrolling frame. Answers by how much it is enlarged. */
export function usePinch(frame: RefObject<HTMLElement | null>): number {
  const [zoom, setZoom] = useState(least);
  useEffect(() => {
    const element = frame.current as HTMLElement;
    const content = element.firstElementChild as HTMLElement;
    const listening = new AbortController();
    const { signal } = listening;
    let now = least;
    let start: { distance: number; zoom: number } | undefined;
    let lastTap = 0;

    /** What lies at that point of the screen stays there. */
    const enlarge = (next: number, x: number, y: number) => {
      const { left, top } = element.getBoundingClientRect();
      const zoom = Math.min(Math.max(next, least), most);
      const grown = zoom / now;
      now = zoom;
      const [scrollLeft, scrollTop] = [element.scrollLeft + x - left, element.scrollTop + y - top];
      content.style.width = `${now * 100}%`;
      element.scrollTo({ left: scrollLeft * grown - x + left, top: scrollTop * grown - y + top });
    };
    const pinch = (event: TouchEvent) => {
      const [a, b] = event.touches;
      if (!a || !b) return;
      event.preventDefault();
      const distance = Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY);
      start ??= { distance, zoom: now };
      const zoom = (start.zoom * distance) / start.distance;
      enlarge(zoom, (a.clientX + b.clientX) / 2, (a.clientY + b.clientY) / 2);
    };
    const end = () => {
      if (!start) return;
      start = undefined;
      setZoom(now);
    };
    const tap = ({ clientX: x, clientY: y, timeStamp }: MouseEvent) => {
      const isSecond = timeStamp - lastTap < 300;
      lastTap = isSecond ? 0 : timeStamp;
      if (!isSecond) return;
      enlarge(now > least ? least : double, x, y);
      setZoom(now);
    };
    element.addEventListener('touchmove', pinch, { passive: false, signal });
    element.addEventListener('touchend', end, { signal });
    element.addEventListener('touchcancel', end, { signal });
    element.addEventListener('click', tap, { signal });
    return () => listening.abort();
  }, [frame]);
  return zoom;
}
