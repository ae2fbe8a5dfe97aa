import { type ComponentProps, useEffect, useImperativeHandle, useRef } from 'react';
import type { FieldValue, InputFormatter } from '../utils/phone_input_util';

interface Props extends Omit<ComponentProps<'input'>, 'onChange' | 'value'> {
  value: string;
  formatter: InputFormatter;
  onChange: (text: string) => void;
}

const read = ({ value, selectionStart, selectionEnd }: HTMLInputElement): FieldValue => ({
  text: value,
  start: selectionStart ?? value.length,
  end: selectionEnd ?? value.length,
});

/**
 * An input field in which a formatter decides what stays of each edit. Keyboards that compose text cannot be
 * refused beforehand, so the field is put right after the edit.
 */
export function FormattedInput({ formatter, onChange, ref, ...input }: Props) {
  const field = useRef<HTMLInputElement>(null);
  const before = useRef<FieldValue>({ text: '', start: 0, end: 0 });
  useImperativeHandle(ref, () => field.current as HTMLInputElement);
  useEffect(() => {
    // React's own onBeforeInput does not come for every edit.
    const element = field.current;
    const remember = () => {
      if (element) before.current = read(element);
    };
    element?.addEventListener('beforeinput', remember);
    return () => element?.removeEventListener('beforeinput', remember);
  }, []);

  const format = (element: HTMLInputElement) => {
    const after = read(element);
    const { text, start, end } = formatter(before.current, after);
    if (text !== after.text) {
      element.value = text;
      element.setSelectionRange(start, end);
    }
    onChange(text);
  };

  return <input {...input} ref={field} onChange={event => format(event.currentTarget)} />;
}
