import type { ReactNode } from 'react';
import styles from './map_button_column.module.css';

interface Props {
  /** Gives its height above the map. */
  className?: string | undefined;
  children: ReactNode;
}

/** What is tapped at the right edge of a map, one below the other. It makes way for the disc of the audio player. */
export const MapButtonColumn = ({ className = '', children }: Props) => (
  <div className={`${styles.column} ${className}`} data-over-map="column">
    {children}
  </div>
);
