/*
 * Lays out a loaded tour in one scrolling column: head, departures and the overview title first,
 * then the tab bar and the four parts it leads to. useSections links them: it receives the
 * scroller, the bar and the parts, and gives back the section to highlight and the functions that
 * the tabs and the top button call. The parts must stand in the order of tourSections, because
 * sectionAt takes the last of them that has reached the bar.
 */
import { ArrowUpToLine } from 'lucide-react';
import { SectionTitle } from '../../../widgets/section_title';
import { TabRow } from '../../../widgets/tab_row';
import type { PackageTourDetail } from '../data/package_tour_models';
import { tourSections } from '../data/tour_texts';
import styles from './tour_content.module.css';
import { TourDates } from './tour_dates';
import { TourDays } from './tour_days';
import { TourHead } from './tour_head';
import { TourPictures } from './tour_pictures';
import { TourCosts, TourNotes } from './tour_terms';
import { useSections } from './use_sections';

/**
 * Value and label are the same text, so what a tab passes to show is the same key that part() gets
 * below.
 */
const tabs = tourSections.map(section => ({ value: section, label: section }));

/** The whole tour. The bar with its sections stays visible and highlights the section that is being read. */
export function TourContent({ tour }: { tour: PackageTourDetail }) {
  // The button to the top exists only while isBarAtTop is true, and it stands beside the scrolling
  // element, not inside it.
  const { section, isBarAtTop, show, showTop, scroller, bar, part } = useSections();
  return (
    <div className={styles.page}>
      <div {...scroller} className={styles.scroller}>
        <TourHead tour={tour} />
        <section className={`${styles.part} ${styles.apart}`}>
          <TourDates tour={tour} />
        </section>
        <section className={`${styles.part} ${styles.apart}`}>
          <SectionTitle>行程概览</SectionTitle>
        </section>
        <div ref={bar} className={styles.bar}>
          <TabRow tabs={tabs} selected={section} onSelect={show} />
        </div>
        <section ref={part('简介')} className={styles.part}>
          <TourPictures pictures={tour.detailPageList} />
        </section>
        <section ref={part('行程')} className={styles.part}>
          <TourDays days={tour.dayList} />
        </section>
        <section ref={part('费用')} className={styles.part}>
          <TourCosts tour={tour} />
        </section>
        <section ref={part('须知')} className={styles.part}>
          <TourNotes tour={tour} />
        </section>
      </div>
      {isBarAtTop && (
        <button type="button" className={styles.toTop} data-text-scale="fixed" onClick={showTop}>
          <ArrowUpToLine size={18} />
          回顶部
        </button>
      )}
    </div>
  );
}
