import { type CSSProperties, type ReactNode, useEffect, useState } from 'react';
import styles from './ticker.module.css';

interface Props {
  rows: readonly ReactNode[];
  className?: string;
  /** How a row at that place of the window is seen (default 1), while the rows move. */
  opacityAt?: (place: number) => number;
}

const windowSize = 3;

/**
 * Rows of which three show; more than three move up by one every 2.5 s, without an end. The height of a row and the
 * gap between two are --row and --gap, the curve of the movement is --curve. A new `key` starts it anew.
 */
export function Ticker({ rows, className = '', opacityAt }: Props) {
  const [steps, setSteps] = useState(0);
  const isMoving = rows.length > windowSize;
  useEffect(() => {
    if (!isMoving) return;
    const timer = setInterval(() => setSteps(done => done + 1), 2500);
    return () => clearInterval(timer);
  }, [isMoving]);

  // While it moves, also the row that leaves and the one that comes next.
  const places = isMoving ? [-1, 0, 1, 2, 3] : [...rows.keys()];
  return (
    <div className={`${styles.window} ${className}`} style={{ '--rows': Math.min(rows.length, 3) } as CSSProperties}>
      {places.map(place => {
        const row = steps + place;
        const opacity = isMoving ? opacityAt?.(place) : undefined;
        return (
          row >= 0 && (
            <div key={row} className={styles.row} style={{ '--place': place, opacity } as CSSProperties}>
              {rows[row % rows.length]}
            </div>
          )
        );
      })}
    </div>
  );
}
