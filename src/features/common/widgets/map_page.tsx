import { Info } from 'lucide-react';
import type { ReactNode, Ref } from 'react';
import { PageNav } from '../../../widgets/page_nav';
import styles from './map_page.module.css';

interface Props {
  title: string;
  /** A word of advice over the top of the map. */
  hint: string;
  /** The map, and what lies over it. */
  children: ReactNode;
  /** The part under the page bar. */
  ref?: Ref<HTMLDivElement>;
}

export const MapPage = ({ title, hint, children, ref }: Props) => (
  <>
    <PageNav title={title} />
    <div className={styles.body} ref={ref}>
      {children}
      <p className={styles.hint}>
        <Info size={18} />
        {hint}
      </p>
    </div>
  </>
);
