import { Flame, Trash2 } from 'lucide-react';
import { Chips } from './chips';
import styles from './suggestions.module.css';

interface Props {
  history: readonly string[];
  hotKeywords: readonly string[];
  onPick: (keyword: string) => void;
  onClearHistory: () => void;
}

/** Keywords to search with a tap: the user's own earlier ones, and hot ones. */
export function Suggestions({ history, hotKeywords, onPick, onClearHistory }: Props) {
  const chip = (keyword: string) => ({ label: keyword, onTap: () => onPick(keyword) });
  return (
    <>
      {history.length > 0 && (
        <section className={styles.section}>
          <h2 className={styles.title}>历史搜索</h2>
          <button type="button" className={styles.clear} aria-label="清空历史搜索" onClick={onClearHistory}>
            <Trash2 size={18} strokeWidth={1.8} />
          </button>
          <Chips chips={history.map(chip)} />
        </section>
      )}
      {hotKeywords.length > 0 && (
        <section className={styles.section}>
          <h2 className={styles.title}>热门推荐</h2>
          <Chips
            chips={hotKeywords.map((keyword, index) => ({
              ...chip(keyword),
              icon: index === 0 && <Flame size={15} color="var(--accent)" fill="var(--accent)" />,
            }))}
          />
        </section>
      )}
    </>
  );
}
