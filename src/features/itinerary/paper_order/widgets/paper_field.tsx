import { useId } from 'react';
import type { InputFormatter } from '../../../../utils/phone_input_util';
import { limitedInput, textLength } from '../../../../utils/text_length';
import { FormattedInput } from '../../../../widgets/formatted_input';
import styles from './paper_field.module.css';

interface Props {
  label: string;
  placeholder: string;
  text: string;
  /** The most characters that it takes. */
  limit: number;
  /** For digits: decides what stays of an edit. */
  formatter?: InputFormatter;
  /** It grows with its text. */
  isLong?: boolean;
  onChange: (text: string) => void;
}

/** A row of the order to be written, which tells how much room there is. */
export function PaperField({ label, placeholder, text, limit, formatter, isLong, onChange }: Props) {
  const id = useId();
  const common = { id, placeholder, value: text };
  return (
    <div className={styles.field}>
      <label htmlFor={id}>{label}</label>
      {formatter ? (
        <FormattedInput {...common} inputMode="tel" maxLength={limit} formatter={formatter} onChange={onChange} />
      ) : isLong ? (
        <textarea {...common} rows={1} {...limitedInput(limit, onChange)} />
      ) : (
        <input {...common} enterKeyHint="done" {...limitedInput(limit, onChange)} />
      )}
      <small>
        {textLength(text)}/{limit}
      </small>
    </div>
  );
}
