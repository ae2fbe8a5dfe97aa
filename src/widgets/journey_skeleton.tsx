import type { ReactNode } from 'react';
import { FooterBar } from './button';
import styles from './journey_skeleton.module.css';
import { LoadingTabBar } from './journey_tabs';
import { Skeleton } from './skeleton';

/** The page of a trip or a roadbook while it loads, around the shape of its overview. */
export const JourneySkeleton = ({ children }: { children: ReactNode }) => (
  <div className={styles.page} aria-busy="true">
    <LoadingTabBar />
    <div className={styles.body}>{children}</div>
    <FooterBar className={styles.footer}>
      <Skeleton height="0.76rem" radius="1rem" />
      <Skeleton height="0.76rem" radius="1rem" />
    </FooterBar>
  </div>
);
