import { useState } from 'react';
import styles from './number_field.module.css';

interface Props {
  label: string;
  unit: string;
  value: number;
  /** It takes one digit behind the point. */
  hasFraction?: boolean;
  onChange: (value: number) => void;
}

/** A field for a number. If the user does not change the number, it keeps all its digits. */
export function NumberField({ label, unit, value, hasFraction = false, onChange }: Props) {
  const shown = value > 0 ? (hasFraction ? value.toFixed(1) : `${value}`) : '0';
  const [typed, setTyped] = useState({ text: shown, value });
  const isNumber = (text: string) => (hasFraction ? /^(\d+(\.\d?)?)?$/ : /^\d*$/).test(text);

  const write = (text: string, isComposing: boolean) => {
    if (isNumber(text)) {
      setTyped({ text, value: Number(text) });
      onChange(Number(text));
    } else if (isComposing) setTyped({ text, value }); // do not touch a word that is still being composed
  };
  const tidy = () => {
    const text = typed.text.replace(/^0+(?=\d)|\.$/g, '');
    setTyped({ text: value && isNumber(text) ? text : shown, value });
  };
  return (
    <label className={styles.field}>
      {label}
      <input
        inputMode={hasFraction ? 'decimal' : 'numeric'}
        enterKeyHint="done"
        maxLength={7}
        value={typed.value === value ? typed.text : shown}
        onChange={({ target, nativeEvent }) => write(target.value, (nativeEvent as InputEvent).isComposing)}
        onCompositionEnd={tidy}
        onBlur={tidy}
      />
      <span>{unit}</span>
    </label>
  );
}
