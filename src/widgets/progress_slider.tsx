import { type CSSProperties, useEffect, useEffectEvent, useRef } from 'react';
import styles from './progress_slider.module.css';

interface Props {
  /** Milliseconds; a length of 0 is unknown, and nothing can be dragged. */
  position: number;
  duration: number;
  /** Called with every move of the finger. */
  onDrag: (position: number) => void;
  onRelease?: (position: number) => void;
}

/** How far a sound or video has played. It takes the colour of the text around it. */
export function ProgressSlider({ position, duration, onDrag, onRelease }: Props) {
  const length = Math.trunc(duration) || 1;
  const value = Math.min(Math.max(0, Math.trunc(position)), length);
  const input = useRef<HTMLInputElement>(null);
  const isMoved = useRef(false);
  const release = useEffectEvent(() => {
    if (isMoved.current) onRelease?.(input.current?.valueAsNumber ?? 0);
    isMoved.current = false;
  });
  useEffect(() => {
    // React's "onChange" comes for every move. The browser's own "change" event comes when the thumb is released, but
    // not if it is back at its old place. So this listens for the finger, too.
    const listening = new AbortController();
    for (const event of ['change', 'pointerup', 'pointercancel'])
      input.current?.addEventListener(event, () => release(), { signal: listening.signal });
    return () => listening.abort();
  }, []);
  return (
    <input
      ref={input}
      type="range"
      aria-label="播放进度"
      className={styles.slider}
      style={{ '--played': value / length } as CSSProperties}
      min={0}
      max={length}
      value={value}
      disabled={!duration}
      onChange={event => {
        isMoved.current = true;
        onDrag(event.target.valueAsNumber);
      }}
    />
  );
}
