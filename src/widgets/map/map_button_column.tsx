import type { ReactNode } from 'react';
import styles from './map_button_column.module.css';

interface Props {
  /** Gives its height above the map. */
  className?: string | undefined;
  children: ReactNode;
}

/** Buttons below each other at the right edge of a map. The column moves if the disc of the audio player is there. */
export const MapButtonColumn = ({ className = '', children }: Props) => (
  <div className={`${styles.column} ${className}`} data-over-map="column">
    {children}
  </div>
);
