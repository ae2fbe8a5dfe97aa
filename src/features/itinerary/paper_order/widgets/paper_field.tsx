import { useId } from 'react';
import { type InputFormatter, textLength } from '../../../../utils/text_length';
import { FormattedInput } from '../../../../widgets/formatted_input';
import { useLimitedInput } from '../../../../widgets/text_input';
import styles from './paper_field.module.css';

interface Props {
  label: string;
  placeholder: string;
  text: string;
  /** The most characters that it takes. */
  limit: number;
  /** For digits only: decides which characters remain after an edit. */
  formatter?: InputFormatter;
  /** The field grows with its text. */
  isLong?: boolean;
  onChange: (text: string) => void;
}

/** A text field of the order form. It shows how many characters are still allowed. */
export function PaperField({ label, placeholder, text, limit, formatter, isLong, onChange }: Props) {
  const id = useId();
  const common = { id, placeholder, value: text };
  const limited = useLimitedInput(text, limit, onChange);
  return (
    <div className={styles.field}>
      <label htmlFor={id}>{label}</label>
      {formatter ? (
        <FormattedInput {...common} inputMode="tel" maxLength={limit} formatter={formatter} onChange={onChange} />
      ) : isLong ? (
        <div className={styles.long} data-text={text}>
          <textarea {...common} rows={1} {...limited} />
        </div>
      ) : (
        <input {...common} enterKeyHint="done" {...limited} />
      )}
      <small>
        {textLength(text)}/{limit}
      </small>
    </div>
  );
}
