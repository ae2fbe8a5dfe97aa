import type { CSSProperties } from 'react';
import styles from './skeleton.module.css';

interface Props {
  width?: CSSProperties['width'];
  height?: CSSProperties['height'];
  radius?: CSSProperties['borderRadius'];
  className?: string;
}

/** A shimmering block in the place of content that loads. */
export const Skeleton = ({ width, height, radius = 'var(--radius-s)', className = '' }: Props) => (
  <div className={`${styles.block} ${className}`} style={{ width, height, borderRadius: radius }} aria-hidden="true" />
);
