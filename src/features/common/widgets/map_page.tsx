import { Info } from 'lucide-react';
import type { ReactNode } from 'react';
import { PageNav } from '../../../widgets/page_nav';
import styles from './map_page.module.css';

interface Props {
  title: string;
  /** A hint above the map. */
  hint: string;
  /** The map, and everything that lies over it. */
  children: ReactNode;
}

export const MapPage = ({ title, hint, children }: Props) => (
  <>
    <PageNav title={title} />
    <div className={styles.body}>
      {children}
      <p className={styles.hint} data-over-map="bar">
        <Info size={18} />
        {hint}
      </p>
    </div>
  </>
);
