import { CircleX, Search } from 'lucide-react';
import type { Ref } from 'react';
import { IconButton } from '../../../widgets/button';
import styles from './search_box.module.css';

interface Props {
  ref: Ref<HTMLInputElement>;
  keyword: string;
  onChange: (keyword: string) => void;
  onClear: () => void;
  onSubmit: () => void;
}

export function SearchBox({ ref, keyword, onChange, onClear, onSubmit }: Props) {
  return (
    <search>
      <form
        className={styles.form}
        onSubmit={event => {
          event.preventDefault();
          onSubmit();
        }}
      >
        <label className={styles.box}>
          <Search size={18} strokeWidth={2} className={styles.find} />
          <input
            ref={ref}
            className={styles.field}
            value={keyword}
            placeholder="目的地/酒店/景点/关键词"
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
