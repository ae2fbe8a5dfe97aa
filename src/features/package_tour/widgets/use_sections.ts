import { useEffect, useRef, useState } from 'react';
import { useWhenOnTop } from '../../../navigation/page_hooks';
import { animateScroll, scrollTopOf } from '../../../utils/animated_scroll';
import { sectionAt, type TourSection } from '../data/tour_texts';

/**
 * Tells which section of the page is being read, and scrolls to a section. Pictures that load late move everything
 * below them. So all places are measured again each time, and a chosen section is kept in place until the user scrolls.
 */
export function useSections() {
  const scroller = useRef<HTMLDivElement>(null);
  const bar = useRef<HTMLDivElement>(null);
  const parts = useRef(new Map<TourSection, HTMLElement>());
  const held = useRef<{ section: TourSection; isReached: boolean }>(undefined);
  const [section, setSection] = useState<TourSection>('简介');
  const [isBarAtTop, setBarAtTop] = useState(false);

  const topOf = (element: Element) => scrollTopOf(element, scroller.current as Element);
  const barHeight = () => bar.current?.offsetHeight ?? 0;
  const placeOf = (name: TourSection) => topOf(parts.current.get(name) as Element) - barHeight();
  const scrollTo = (top: number) => animateScroll(scroller.current as Element, { top }, { milliseconds: 300 });

  const follow = () => {
    if (!scroller.current || !bar.current) return;
    const { scrollTop: offset, scrollHeight, clientHeight } = scroller.current;
    const tops = Object.fromEntries([...parts.current].map(([name, element]) => [name, topOf(element)]));
    setSection(sectionAt({ offset, end: scrollHeight - clientHeight, barHeight: barHeight(), tops }));
    setBarAtTop(topOf(bar.current) <= offset);
  };
  useWhenOnTop(follow);

  const hold = () => {
    if (held.current?.isReached) scroller.current?.scrollTo(0, placeOf(held.current.section));
  };
  useEffect(() => {
    const observer = new ResizeObserver(hold);
    for (const part of parts.current.values()) observer.observe(part);
    return () => observer.disconnect();
  }, []);
  const release = () => {
    held.current = undefined;
  };

  return {
    section,
    isBarAtTop,
    show: async (name: TourSection) => {
      const wanted = { section: name, isReached: false };
      held.current = wanted;
      await scrollTo(placeOf(name));
      wanted.isReached = true;
      hold();
    },
    showTop: () => {
      release();
      scrollTo(0);
    },
    scroller: { ref: scroller, onScroll: follow, onTouchStart: release, onWheel: release },
    bar,
    part: (name: TourSection) => (element: HTMLElement | null) => {
      if (element) parts.current.set(name, element);
    },
  };
}
