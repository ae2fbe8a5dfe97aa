import type { CSSProperties } from 'react';
import styles from './skeleton.module.css';

interface Props {
  width?: CSSProperties['width'];
  height?: CSSProperties['height'];
  radius?: CSSProperties['borderRadius'];
  className?: string;
  /** Does not shimmer: for pictures, which load only once the user comes near them. */
  isStill?: boolean;
}

/** A shimmering block in the place of content that loads. */
export const Skeleton = ({ width, height, radius = 'var(--radius-s)', className = '', isStill }: Props) => (
  <div
    className={`${isStill ? styles.still : styles.block} ${className}`}
    style={{ width, height, borderRadius: radius }}
    aria-hidden="true"
  />
);
