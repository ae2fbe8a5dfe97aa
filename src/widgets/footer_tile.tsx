import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';
import { ButtonRow, FooterBar } from './button';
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

interface FooterProps {
  /** `FooterTile`s, or nothing. */
  tiles: ReactNode;
  /** The buttons. */
  children: ReactNode;
}

/** A page's footer with tiles beside its buttons. */
export const TileFooter = ({ tiles, children }: FooterProps) => (
  <FooterBar className={styles.bar}>
    {tiles && <div className={styles.tiles}>{tiles}</div>}
    <ButtonRow className={styles.buttons}>{children}</ButtonRow>
  </FooterBar>
);
