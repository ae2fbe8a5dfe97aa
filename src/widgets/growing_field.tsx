import type { ComponentProps } from 'react';
import styles from './growing_field.module.css';

interface Props extends Omit<ComponentProps<'textarea'>, 'onChange'> {
  text: string;
  placeholder: string;
  onChange: (text: string) => void;
}

/** A field for messages that grows with the text up to three lines. */
export const GrowingField = ({ text, placeholder, onChange, ...field }: Props) => (
  <div className={`${styles.box} ${styles.field}`} data-text={text}>
    <textarea
      {...field}
      aria-label={placeholder}
      placeholder={placeholder}
      rows={1}
      value={text}
      onChange={event => onChange(event.currentTarget.value)}
    />
  </div>
);
