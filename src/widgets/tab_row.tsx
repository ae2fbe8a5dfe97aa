import { type ReactNode, useEffect, useRef } from 'react';
import styles from './tab_row.module.css';

interface Props<T> {
  tabs: readonly { value: T; label: ReactNode }[];
  selected: T;
  onSelect: (value: T) => void;
  /** They are the page's title: large words that begin at the left. */
  isTitle?: boolean;
  className?: string;
}

/** Tabs that share the width evenly; those that find no room scroll sideways. */
export function TabRow<T extends string | number>({ tabs, selected, onSelect, isTitle, className = '' }: Props<T>) {
  const row = useRef<HTMLDivElement>(null);
  const index = tabs.findIndex(({ value }) => value === selected);
  useEffect(() => {
    const tab = row.current?.children[index] as HTMLElement | undefined;
    if (tab) row.current?.scrollTo({ left: tab.offsetLeft - (row.current.clientWidth - tab.clientWidth) / 2 });
  }, [index]);
  return (
    <div ref={row} className={`${styles.row} ${isTitle ? styles.title : ''} ${className}`} role="tablist">
      {tabs.map(({ value, label }) => (
        <button
          key={value}
          type="button"
          role="tab"
          aria-selected={value === selected}
          className={styles.tab}
          onClick={() => onSelect(value)}
        >
          <span data-lines="1">{label}</span>
        </button>
      ))}
    </div>
  );
}
