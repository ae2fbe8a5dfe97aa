import { ArrowUpToLine } from 'lucide-react';
import { useRef, useState } from 'react';
import { useWhenOnTop } from '../../../navigation/page_hooks';
import { animateScroll, scrollTopOf } from '../../../utils/animated_scroll';
import { SectionTitle } from '../../../widgets/section_title';
import { TabRow } from '../../../widgets/tab_row';
import type { PackageTourDetail } from '../data/package_tour_models';
import { sectionAt, type TourSection, tourSections } from '../data/tour_texts';
import styles from './tour_content.module.css';
import { TourDates } from './tour_dates';
import { TourDays } from './tour_days';
import { TourHead } from './tour_head';
import { TourPictures } from './tour_pictures';
import { TourCosts, TourNotes } from './tour_terms';

const tabs = tourSections.map(section => ({ value: section, label: section }));

/** The tour from top to bottom. The bar over its sections stays in sight and tells which one is read. */
export function TourContent({ tour }: { tour: PackageTourDetail }) {
  const scroller = useRef<HTMLDivElement>(null);
  const bar = useRef<HTMLDivElement>(null);
  const parts = useRef(new Map<TourSection, HTMLElement>());
  const [section, setSection] = useState<TourSection>('简介');
  const [isBarAtTop, setBarAtTop] = useState(false);

  // Everything is measured anew each time, for pictures arrive late.
  const topOf = (element: Element) => scrollTopOf(element, scroller.current as Element);
  const follow = () => {
    if (!scroller.current || !bar.current) return;
    const { scrollTop: offset, scrollHeight, clientHeight } = scroller.current;
    const tops = Object.fromEntries([...parts.current].map(([name, element]) => [name, topOf(element)]));
    setSection(sectionAt({ offset, end: scrollHeight - clientHeight, barHeight: bar.current.offsetHeight, tops }));
    setBarAtTop(topOf(bar.current) <= offset);
  };
  useWhenOnTop(follow);

  const scrollTo = (top: number) => animateScroll(scroller.current as Element, { top }, { milliseconds: 300 });
  const showSection = (name: TourSection) => {
    const element = parts.current.get(name);
    if (element && bar.current) scrollTo(topOf(element) - bar.current.offsetHeight);
  };
  const part = (name: TourSection) => ({
    className: styles.part,
    ref: (element: HTMLElement) => {
      parts.current.set(name, element);
    },
  });

  return (
    <div className={styles.page}>
      <div ref={scroller} className={styles.scroller} onScroll={follow}>
        <TourHead tour={tour} />
        <section className={`${styles.part} ${styles.apart}`}>
          <TourDates tour={tour} />
        </section>
        <section className={`${styles.part} ${styles.apart}`}>
          <SectionTitle>行程概览</SectionTitle>
        </section>
        <div ref={bar} className={styles.bar}>
          <TabRow tabs={tabs} selected={section} onSelect={showSection} />
        </div>
        <section {...part('简介')}>
          <TourPictures pictures={tour.detailPageList} />
        </section>
        <section {...part('行程')}>
          <TourDays days={tour.dayList} />
        </section>
        <section {...part('费用')}>
          <TourCosts tour={tour} />
        </section>
        <section {...part('须知')}>
          <TourNotes tour={tour} />
        </section>
      </div>
      {isBarAtTop && (
        <button type="button" className={styles.toTop} data-text-scale="fixed" onClick={() => scrollTo(0)}>
          <ArrowUpToLine size={18} />
          回顶部
        </button>
      )}
    </div>
  );
}
