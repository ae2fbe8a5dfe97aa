/*
 * A row of buttons with an icon above a label, and a placeholder that uses the same row and item
 * classes, so both are laid out alike.
 */
import type { ReactNode } from 'react';
import styles from './service_row.module.css';
import { Skeleton } from './skeleton';

export interface Service {
  /**
   * Also the React key, so it must differ within a row.
   */
  label: string;
  icon: ReactNode;
  /**
   * If it is left out or empty, no badge is drawn.
   */
  badge?: string;
  open: () => void;
}

/** Ways to the operator's services, which share the width. */
export const ServiceRow = ({ services, className = '' }: { services: readonly Service[]; className?: string }) => (
  <div className={`${styles.services} ${className}`} data-text-scale="fixed">
    {services.map(({ label, icon, badge, open }) => (
      <button key={label} type="button" className={styles.service} onClick={open}>
        <span className={styles.icon}>
          {icon}
          {badge && <span className={styles.badge}>{badge}</span>}
        </span>
        {label}
      </button>
    ))}
  </div>
);

/**
 * If count differs from the number of services that follow, the columns change their width when
 * they appear.
 */
export const ServiceRowSkeleton = ({ count }: { count: number }) => (
  <div className={styles.services}>
    {Array.from({ length: count }, (_, i) => (
      <div key={i} className={styles.service}>
        <Skeleton width="0.84rem" height="0.84rem" radius="50%" />
        <Skeleton width="0.64rem" height="0.2rem" />
      </div>
    ))}
  </div>
);
