import { useState } from 'react';
import { limitedInput, textLength } from '../utils/text_length';
import styles from './text_area.module.css';

interface Props {
  text: string;
  /** The most characters that it takes; without it there is no end. */
  limit?: number;
  placeholder: string;
  rows: number;
  onChange: (text: string) => void;
}

/** Several lines to be written, which tell how many characters there are when there may not be more. */
export function TextArea({ text, limit, placeholder, rows, onChange }: Props) {
  const [most] = useState(() => Math.max(limit ?? Infinity, textLength(text))); // nothing is cut that was there before
  return (
    <div className={styles.area}>
      <textarea
        aria-label={placeholder}
        placeholder={placeholder}
        rows={rows}
        value={text}
        {...limitedInput(most, onChange)}
      />
      {limit !== undefined && (
        <span>
          {textLength(text)}/{limit}
        </span>
      )}
    </div>
  );
}
