import { type Ref, useState } from 'react';
import { limitedInput, textLength } from '../utils/text_length';
import styles from './text_input.module.css';

interface Props {
  ref?: Ref<HTMLInputElement>;
  text: string;
  /** The most characters that it takes; without it there is no end. */
  limit?: number;
  placeholder: string;
  /** The keyboard for whole numbers, or for others. */
  inputMode?: 'numeric' | 'decimal';
  className?: string;
  onChange: (text: string) => void;
}

/** One line to be written. */
export const TextInput = ({ ref, text, limit, placeholder, inputMode, className = '', onChange }: Props) => (
  <input
    ref={ref}
    className={`${styles.input} ${className}`}
    aria-label={placeholder}
    placeholder={placeholder}
    inputMode={inputMode}
    enterKeyHint="done"
    value={text}
    {...useLimitedInput(text, limit, onChange)}
  />
);

/** Properties of a field that takes so many characters, but cuts nothing of what it held before. */
export function useLimitedInput(text: string, limit: number | undefined, onChange: (text: string) => void) {
  const [most] = useState(() => (limit === undefined ? Infinity : Math.max(limit, textLength(text))));
  return limitedInput(most, onChange);
}
