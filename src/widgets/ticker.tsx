import { type CSSProperties, type ReactNode, useEffect, useRef, useState } from 'react';
import { repeatWhileSeen } from '../utils/repeat_while_seen';
import styles from './ticker.module.css';

interface Props {
  rows: readonly ReactNode[];
  /** How many of them show (default 3). */
  size?: number;
  className?: string;
  /** The opacity of a row at that place of the window, while the rows move (default 1). */
  opacityAt?: (place: number) => number;
}

/**
 * Shows a few rows at a time. If there are more, they move up by one every 2.5 s, again and again. --row is the height
 * of a row, --gap the space between rows, --curve the curve of the movement. A new `key` starts it again.
 */
export function Ticker({ rows, size = 3, className = '', opacityAt }: Props) {
  const [steps, setSteps] = useState(0);
  const view = useRef<HTMLDivElement>(null);
  const isMoving = rows.length > size;
  useEffect(() => {
    if (!isMoving) return;
    return repeatWhileSeen(view.current as HTMLElement, () => setSteps(done => done + 1), 2500);
  }, [isMoving]);

  // While it moves, also the row that leaves and the one that comes next.
  const [first, count] = isMoving ? [-1, size + 2] : [0, rows.length];
  return (
    <div
      ref={view}
      className={`${styles.window} ${className}`}
      style={{ '--rows': Math.min(rows.length, size) } as CSSProperties}
    >
      {Array.from({ length: count }, (_, i) => {
        const place = first + i;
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
