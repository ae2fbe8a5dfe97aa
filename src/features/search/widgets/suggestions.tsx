import { Flame, Trash2 } from 'lucide-react';
import { IconButton } from '../../../widgets/button';
import { SectionTitle } from '../../../widgets/section_title';
import { Chips } from './chips';
import styles from './suggestions.module.css';

interface Props {
  history: readonly string[];
  hotKeywords: readonly string[];
  onPick: (keyword: string) => void;
  onClearHistory: () => void;
}

/** Keywords that can be searched with a tap: the user's earlier ones, and popular ones. */
export function Suggestions({ history, hotKeywords, onPick, onClearHistory }: Props) {
  const chip = (keyword: string) => ({ label: keyword, onTap: () => onPick(keyword) });
  return (
    <>
      {history.length > 0 && (
        <section className={styles.section}>
          <SectionTitle
            trailing={
              <IconButton label="清空历史搜索" className={styles.clear} onClick={onClearHistory}>
                <Trash2 size={18} strokeWidth={1.8} />
              </IconButton>
            }
          >
            历史搜索
          </SectionTitle>
          <Chips chips={history.map(chip)} />
        </section>
      )}
      {hotKeywords.length > 0 && (
        <section className={styles.section}>
          <SectionTitle>热门推荐</SectionTitle>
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
