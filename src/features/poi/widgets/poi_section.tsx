import type { ReactNode, Ref } from 'react';
import { SectionTitle } from '../../../widgets/section_title';
import styles from './poi_section.module.css';

interface Props {
  title: string;
  /** Shown at the right end of the title. */
  trailing?: ReactNode;
  /** The content reaches to the edges of the screen. */
  isWide?: boolean;
  ref?: Ref<HTMLElement>;
  children: ReactNode;
}

/** One subject of a place's page, as wide as the screen. */
export const PoiSection = ({ title, trailing, isWide, ref, children }: Props) => (
  <section ref={ref} className={`${styles.section} ${isWide ? styles.wide : ''}`}>
    <SectionTitle trailing={trailing}>{title}</SectionTitle>
    {children}
  </section>
);
