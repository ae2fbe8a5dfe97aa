import { type ReactNode, useRef } from 'react';
import styles from './swipe_cell.module.css';

interface Props {
  children: ReactNode;
  /** The text on the red button behind the row. */
  label: string;
  /** Called after a tap on the button. If it answers false, the row closes. */
  onAction: () => Promise<boolean>;
}

/** The one row that is open. */
let open: HTMLElement | undefined;
const close = (cell: HTMLElement | null | undefined) => cell?.scrollTo({ left: 0, behavior: 'smooth' });

/** A row that slides to the left to show a button. While it is open, a tap on it only closes it. */
export function SwipeCell({ children, label, onAction }: Props) {
  const cell = useRef<HTMLDivElement>(null);
  const follow = () => {
    const isOpen = (cell.current?.scrollLeft ?? 0) > 0;
    if (isOpen && open !== cell.current) {
      close(open);
      open = cell.current ?? undefined;
    } else if (!isOpen && open === cell.current) open = undefined;
  };
  return (
    <div ref={cell} className={styles.cell} data-swipe-cell onScroll={follow}>
      <div
        className={styles.row}
        onClickCapture={event => {
          if (open !== cell.current) return;
          event.stopPropagation();
          close(cell.current);
        }}
      >
        {children}
      </div>
      <button
        type="button"
        className={styles.action}
        onClick={async () => {
          if (!(await onAction())) close(cell.current);
        }}
      >
        {label}
      </button>
    </div>
  );
}
