/*
 * A search form that holds no text of its own: what is typed goes out through onChange and has to
 * come back as keyword. Submitting, by the keyboard's key or by the button, hands over no text, so
 * the parent searches for the keyword it already holds.
 */
import { CircleX, Search } from 'lucide-react';
import type { Ref } from 'react';
import { hideKeyboard } from '../platform/keyboard';
import { IconButton } from './button';
import styles from './search_box.module.css';

interface Props {
  ref?: Ref<HTMLInputElement>;
  keyword: string;
  placeholder: string;
  onChange: (keyword: string) => void;
  /**
   * The box empties nothing itself; the field stays filled until the caller passes an empty
   * keyword.
   */
  onClear: () => void;
  onSubmit: () => void;
}

/** What to search for; nothing is searched while the user types. */
export function SearchBox({ ref, keyword, placeholder, onChange, onClear, onSubmit }: Props) {
  return (
    <search>
      <form
        className={styles.form}
        onSubmit={event => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault();
          hideKeyboard(); // it would cover what is found
          onSubmit();
        }}
      >
        <label className={styles.box}>
          <Search size={18} strokeWidth={2} className={styles.find} />
          <input
            ref={ref}
            className={styles.field}
            value={keyword}
            placeholder={placeholder}
            enterKeyHint="search"
            autoComplete="off"
            onChange={event => onChange(event.currentTarget.value)}
          />
          {keyword && (
            <IconButton label="清空" onClick={onClear}>
              <CircleX size={18} fill="var(--text-off)" stroke="var(--text-inverse)" />
            </IconButton>
          )}
        </label>
        <button type="submit" className={styles.submit}>
          搜索
        </button>
      </form>
    </search>
  );
}
