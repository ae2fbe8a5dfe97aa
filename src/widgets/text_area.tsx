import { textLength } from '../utils/text_length';
import styles from './text_area.module.css';
import { useLimitedInput } from './text_input';

interface Props {
  text: string;
  /** The most characters that it takes; without it there is no end. */
  limit?: number;
  /** What is told of the text's length, where others count it in another way. */
  length?: number;
  placeholder: string;
  rows: number;
  onChange: (text: string) => void;
}

/** Several lines to be written, which tell how many characters there are when there may not be more. */
export const TextArea = ({ text, limit, length = textLength(text), placeholder, rows, onChange }: Props) => (
  <div className={styles.area}>
    <textarea
      aria-label={placeholder}
      placeholder={placeholder}
      rows={rows}
      value={text}
      {...useLimitedInput(text, limit, onChange)}
    />
    {limit !== undefined && (
      <span>
        {length}/{limit}
      </span>
    )}
  </div>
);
