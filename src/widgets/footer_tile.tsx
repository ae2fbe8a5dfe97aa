import type { LucideIcon } from 'lucide-react';
import styles from './footer_tile.module.css';
import { AppTextScaleScope } from './text_scale_scope';

interface Props {
  icon: LucideIcon;
  label: string;
  color?: 'blue' | 'green';
  onClick: () => void;
}

/** An icon with its name below, beside the large buttons of a footer. */
export const FooterTile = ({ icon: Icon, label, color = 'blue', onClick }: Props) => (
  <AppTextScaleScope>
    <button type="button" className={`${styles.tile} ${styles[color]}`} onClick={onClick}>
      <span className={styles.icon}>
        <Icon size={17} strokeWidth={2} />
      </span>
      {label}
    </button>
  </AppTextScaleScope>
);
