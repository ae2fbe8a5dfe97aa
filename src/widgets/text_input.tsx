import { type ChangeEvent, type CompositionEvent, type Ref, useRef, useState } from 'react';
import { charactersOf, limitingFormatter } from '../utils/text_length';
import { type Field, formatField } from './formatted_input';
import styles from './text_input.module.css';

interface Props {
  ref?: Ref<HTMLInputElement>;
  text: string;
  /** The largest number of characters. Without it there is no limit. */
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

/** Properties of a field with a limit. If its first text is longer than the limit, that text is not cut. */
export function useLimitedInput(
  text: string,
  limit: number | undefined,
  onChange: (text: string) => void,
  split = charactersOf,
) {
  const [most] = useState(() => Math.max(limit ?? Number.POSITIVE_INFINITY, split(text).length));
  /** The text before an input method began to compose. The limit is applied only afterwards, so that no word breaks. */
  const before = useRef<string>(undefined);
  const finish = (field: Field) => {
    const known = before.current ?? text;
    before.current = undefined;
    onChange(formatField(field, { text: known, start: 0, end: 0 }, limitingFormatter(most, split)));
  };
  return {
    onCompositionStart: () => {
      before.current = text;
    },
    onChange: ({ currentTarget, nativeEvent }: ChangeEvent<Field>) => {
      if ((nativeEvent as InputEvent).isComposing) onChange(currentTarget.value);
      else finish(currentTarget);
    },
    onCompositionEnd: ({ currentTarget }: CompositionEvent<Field>) => finish(currentTarget),
  };
}
