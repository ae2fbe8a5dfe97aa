import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';
import styles from './map_toggle_button.module.css';

interface Props {
  icon: LucideIcon;
  isActive?: boolean;
  onTap: () => void;
  children: ReactNode;
}

/** A button on a map: an icon above its name. */
export const MapToggleButton = ({ icon: Icon, isActive = false, onTap, children }: Props) => (
  <button type="button" className={styles.button} aria-pressed={isActive} onClick={onTap}>
    <Icon strokeWidth={1.8} />
    {children}
  </button>
);
