/*
 * Draws a round button as a record and, while it is mounted, reserves room for it through a CSS
 * variable on the root element. The component holds no playback state: its parent decides when it
 * exists, and a tap only calls onTap.
 */
import { useEffect } from 'react';
import styles from './floating_entry.module.css';

/** The disc at the right edge that shows that something plays, and opens the player. */
export function FloatingEntry({ onTap }: { onTap: () => void }) {
  // Custom properties are inherited, so setting this one on the root element makes it readable on
  // every page, outside this component's own subtree. The empty dependency list ties it to
  // mounting and unmounting; without the cleanup, the space would stay reserved after the disc is
  // gone.
  useEffect(() => {
    const { style } = document.documentElement;
    style.setProperty('--player-width', '1.3rem'); // controls over maps keep this space free on the right
    return () => {
      style.removeProperty('--player-width');
    };
  }, []);
  return (
    <button type="button" className={styles.entry} aria-label="打开播放器" onClick={onTap}>
      <svg viewBox="0 0 82 82" className={styles.record} aria-hidden="true">
        <defs>
          <linearGradient id="record-sky" x2="0" y2="1">
            <stop stopColor="#6db3ff" />
            <stop offset="1" stopColor="#d9efff" />
          </linearGradient>
          <clipPath id="record-label">
            <circle cx="41" cy="41" r="21" />
          </clipPath>
        </defs>
        <circle cx="41" cy="41" r="41" fill="#26364f" />
        <g fill="none" stroke="#fff" strokeOpacity=".16">
          <circle cx="41" cy="41" r="36" />
          <circle cx="41" cy="41" r="31" />
          <circle cx="41" cy="41" r="26" />
        </g>
        <path d="M41 41L16 8.500A41 41 0 0 1 35 .5zM41 41l25 32.500A41 41 0 0 1 47 81.500z" fill="#fff" opacity=".2" />
        <g clipPath="url(#record-label)">
          <path d="M20 20h42v42H20z" fill="url(#record-sky)" />
          <circle cx="50" cy="31" r="4.500" fill="#ffd66b" />
          <path d="M16 58l15-22 10 13 7-8 16 20z" fill="#3c90ff" />
          <path d="M16 64l18-14 12 8 18-9v16z" fill="#2467c9" />
        </g>
        <circle cx="41" cy="41" r="3.500" fill="#fff" />
      </svg>
    </button>
  );
}
