import { textLength } from '../utils/text_length';
import styles from './text_area.module.css';
import { useLimitedInput } from './text_input';

interface Props {
  text: string;
  /** The largest number of characters. Without it there is no limit. */
  limit?: number;
  /** The length to show, if the server counts characters in another way. */
  length?: number;
  placeholder: string;
  rows: number;
  onChange: (text: string) => void;
}

/** A field for several lines. If there is a limit, it shows the number of characters. */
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
