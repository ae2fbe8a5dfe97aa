import { type ComponentProps, useEffect, useImperativeHandle, useRef } from 'react';
import type { FieldValue, InputFormatter } from '../utils/text_length';

interface Props extends Omit<ComponentProps<'input'>, 'onChange' | 'value'> {
  value: string;
  formatter: InputFormatter;
  onChange: (text: string) => void;
}

export type Field = HTMLInputElement | HTMLTextAreaElement;

export const readField = ({ value, selectionStart, selectionEnd }: Field): FieldValue => ({
  text: value,
  start: selectionStart ?? value.length,
  end: selectionEnd ?? value.length,
});

/** Writes the formatted text into the field and answers it. */
export function formatField(field: Field, before: FieldValue, formatter: InputFormatter): string {
  const after = readField(field);
  const { text, start, end } = formatter(before, after);
  if (text !== after.text) {
    field.value = text;
    field.setSelectionRange(start, end);
  }
  return text;
}

/**
 * An input field with a formatter that decides what an edit may change. An edit cannot be stopped while a keyboard
 * composes text, so the field is corrected afterwards.
 */
export function FormattedInput({ formatter, onChange, ref, ...input }: Props) {
  const field = useRef<HTMLInputElement>(null);
  const before = useRef<FieldValue>({ text: '', start: 0, end: 0 });
  useImperativeHandle(ref, () => field.current as HTMLInputElement);
  useEffect(() => {
    // React's own onBeforeInput does not come for every edit.
    const element = field.current;
    const remember = () => {
      if (element) before.current = readField(element);
    };
    element?.addEventListener('beforeinput', remember);
    return () => element?.removeEventListener('beforeinput', remember);
  }, []);

  return (
    <input
      {...input}
      ref={field}
      onChange={({ currentTarget }) => onChange(formatField(currentTarget, before.current, formatter))}
    />
  );
}
